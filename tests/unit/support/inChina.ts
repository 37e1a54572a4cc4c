/** The moment at which clocks in China show it: "2024-05-04T18:30". */
export const inChina = (time: string) => Date.parse(`${time}+08:00`)
