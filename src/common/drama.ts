export function isDrama() {}
