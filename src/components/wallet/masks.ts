/** "林小满" → "*小满" */
export const maskName = (name: string) => `*${name.slice(1)}`

/** "13812345678" → "138****5678", "lin@mail.cn" → "l*****@mail.cn" */
export function maskAccount(account: string) {
  const at = account.indexOf('@')
  return at < 0 ? `${account.slice(0, 3)}****${account.slice(7)}` : `${account[0]}*****${account.slice(at)}`
}
