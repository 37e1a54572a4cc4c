/** Where a stored goods stands; the place in this list is its state. */
export const storageStates = [
  { name: '仓库中', value: 0 },
  { name: '出售中', value: 1 },
  { name: '已出售', value: 2 },
  { name: '邮寄', value: 3 },
]
