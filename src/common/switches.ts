/** Whether a switch of the server is on. It comes as 0, 1, "0" or "1", now and then as true or false. */
export const isOn = (value: unknown) => Boolean(value) && value !== '0' && value !== 'false'
