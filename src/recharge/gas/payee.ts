/** The name of a payee company in a text like "3301-杭州新奥燃气|0571"; a text that holds none as it is. */
export const payeeName = (text: string) => /.*-([^|]+)\|/.exec(text)?.[1] ?? text
