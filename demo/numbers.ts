/**
 * Rounds amounts to two decimals, 12.346 to 12.35; an empty list sums to 0.
 */
export const cents = (amount: number) => Math.round(amount * 100) / 100

export const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0)
