/** What increment gold comes from; the first stands for all. */
export const changeTypes = [
  { value: '', name: '全部类型' },
  { value: '1', name: '自购' },
  { value: '2', name: '商家' },
  { value: '3', name: '分享消费者' },
  { value: '4', name: '分享商家' },
  { value: '5', name: '合伙人' },
  { value: '6', name: '合伙人内分享' },
  { value: '7', name: '省代理' },
  { value: '8', name: '分享省' },
  { value: '9', name: '市代理' },
  { value: '10', name: '分享市' },
  { value: '11', name: '区代理' },
  { value: '12', name: '分享区' },
  { value: '15', name: '后台充值' },
]
