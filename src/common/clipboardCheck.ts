export function getTaoke() {}
