import type { ProofField } from '@/common/endpoints/bounty'

/** Whether a task asks for a field. The server names them in a list, or in a text. */
export const asksFor = (option: ProofField[] | string, field: ProofField) => JSON.stringify(option ?? '').includes(field)
