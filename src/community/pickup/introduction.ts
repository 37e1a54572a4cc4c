import checkIcon from '@/icons/check.svg?raw'
import clockIcon from '@/icons/clock.svg?raw'
import cartIcon from '@/icons/cart.svg?raw'
import gridIcon from '@/icons/grid.svg?raw'
import peopleIcon from '@/icons/people.svg?raw'
import serviceIcon from '@/icons/service.svg?raw'
import starIcon from '@/icons/star-line.svg?raw'
import walletIcon from '@/icons/wallet.svg?raw'

/** What speaks for running a pick-up point. */
export const advantages = [
  { icon: checkIcon, name: '品质优', text: '资质齐全,层层把关,全程溯源' },
  { icon: gridIcon, name: '品类全', text: '万种商品,三餐、日常,样样齐全' },
  { icon: cartIcon, name: '价格省', text: '工厂直供，源头直采,无中间商' },
  { icon: clockIcon, name: '到货快', text: '当日23点前下单，次日到货' },
]

export const support = [
  { icon: walletIcon, name: '无门槛提现' },
  { icon: peopleIcon, name: '体系化培训' },
  { icon: starIcon, name: '个性化运营' },
  { icon: serviceIcon, name: '专业化售后' },
]

export const questions = [
  { name: '开自提点需要什么条件？', text: '遵纪守法，有不影响食品安全的存货空间，会使用智能手机，就可以申请。' },
  { name: '需要交押金吗？', text: '不需要。不收押金，提现不收手续费，也没有服务费。' },
  { name: '新开的自提点怎么提高订单量？', text: '有专人一对一指导，App 的商学院里也有赚钱教程。' },
]
