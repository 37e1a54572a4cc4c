const off: unknown[] = ['0', 'false', 2, '2']

/** Whether a switch of the server is on. It comes as 0, 1, "0" or "1", now and then as true or false; some are switched off by 2. */
export const isOn = (value: unknown) => Boolean(value) && !off.includes(value)
