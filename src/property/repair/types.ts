import type { Figure } from '@/common/records'

/** What can be broken: the user's own house, or what all share. */
export const repairTypes = [{ name: '房屋报修', value: '2' }, { name: '公共报修', value: '1' }]
export const repairTypeText = (type: Figure) => repairTypes.find(({ value }) => value === String(type))?.name ?? '--'
