import type { Notice, RepairDetail } from '@/common/endpoints/property'
import { soon } from '../later'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { applicationFor, carports, estateOf, estates, houseOf, houses, roomsOf, spaceName } from '../propertyHomes'
import { timeText } from '../wallet'

const notice = (post_title: string, hoursAgo: number, text: string): Notice => ({ post_title, created_at: Math.floor(Date.now() / 1000) - hoursAgo * 3600, post_content: `<p>尊敬的业主：</p><p>${text}</p><p>感谢您的理解与配合。</p><p style="text-align:right">物业服务中心</p>` })
const notices = [
  notice('关于电梯年度检修的通知', 5, '本周四 9:00 至 12:00 对 3 栋电梯进行年度检修，请走楼梯或使用相邻单元电梯。'),
  notice('元宵灯会邀请您参加', 50, '周六 18:30 中心花园猜灯谜、吃汤圆，孩子们可以领取一盏手工灯笼。'),
  notice('停水通知', 120, '因管网改造，明日 22:00 至次日 5:00 停水，请提前储水。'),
  ...Array.from({ length: 9 }, (_, at) => notice(`第${9 - at}期小区工作简报`, 300 + at * 700, '本月完成绿化修剪、消防检查和外墙清洗。')),
]

const repairs = slice('estateRepairs', (): RepairDetail[] => [
  {
    ...houseOf(132121), id: 1, work_no: 'W20270001', status_name: '已派单', repairs_mobile: '13800000000', type: 2, created_at: timeText(20), content: '厨房水龙头关不紧，一直在滴水，需要更换阀芯。',
    image: [], maintain_time: `${timeText(-20).slice(0, 10)} 10:00`, maintain_name: '李师傅', maintain_mobile: '13700005678',
  },
])

export const estateHandlers = handlers({
  getPro_plotList: ({ text, page }) => ({ list: page(estates.filter(({ plot_name }) => plot_name.includes(text('plot_name')))) }),
  getPro_houseList: ({ text }) => ({ list: roomsOf(text('plot_id')) }),
  getPro_plotPost: ({ page }) => ({ lists: page(notices) }),
})

export const property = userHandlers({
  getPro_getConfig: ({ state }) => ({ limit_bind_status: Number(state.switches.oneHouse ?? 0) }),
  getPro_applyList: ({ state, text, page }) => ({ list: page(houses(state).filter(({ status }) => !text('status') || text('status') === String(status))) }),
  getPro_applyInfo: ({ state, number }) => {
    const house = houses(state).find(({ id }) => id === number('record_id'))
    if (!house) throw refuse('房产不存在')
    return house
  },
  postPro_applyBind: ({ state, number }) => {
    const list = houses(state)
    if (list.some(({ owner_id, status }) => owner_id === number('owner_id') && Number(status) !== 3)) throw refuse('您已申请绑定该房产')
    if (state.switches.oneHouse && list.some(({ status }) => Number(status) !== 3)) throw refuse('每位用户只能绑定一套房产')
    const house = applicationFor(Math.max(0, ...list.map(({ id }) => id)) + 1, number('owner_id'), number('role'))
    list.unshift(house)
    soon(state, 8, agreed => house.status = agreed ? 2 : 3)
    return reply('提交成功，请等待审核')
  },
  postPro_unList: ({ state, number }) => {
    const list = houses(state)
    list.splice(0, Infinity, ...list.filter(({ id }) => id !== number('id')))
    return reply('解绑成功')
  },

  postPro_applyRepairs: ({ state, text, number, params }) => {
    const id = repairs(state).length + 1
    const repair: RepairDetail = {
      ...houseOf(text('owner_id')), id, work_no: `W2027${String(id).padStart(4, '0')}`, status_name: '待派单', repairs_mobile: text('repairs_mobile'), type: number('type'),
      created_at: timeText(), content: text('content'), image: params.image as string[],
    }
    repairs(state).unshift(repair)
    soon(state, 8, (agreed) => {
      repair.status_name = agreed ? '已派单' : '已驳回'
      if (agreed) Object.assign(repair, { maintain_time: `${timeText(-24).slice(0, 10)} 10:00`, maintain_name: '李师傅', maintain_mobile: '13700005678' })
    })
    return reply('报修成功')
  },
  getPro_repairsList: ({ state, page }) => ({ list: page(repairs(state)) }),
  getPro_repairsDetails: ({ state, number }) => {
    const repair = repairs(state).find(({ id }) => id === number('id'))
    if (!repair) throw refuse('工单不存在')
    return repair
  },

  getPro_ownerCarport: ({ state, page }) => ({ lists: page(carports(state)) }),
  getPro_carportList: ({ state, text, page }) => ({
    lists: page(Array.from({ length: 80 }, (_, at) => ({ id: Number(text('plot_id')) * 1000 + at + 1, carport_num: spaceName(at + 1) }))
      .filter(({ carport_num }) => carport_num.includes(text('carport_num')))
      .map(space => ({ ...space, is_bind: space.id % 7 < 3 || carports(state).some(({ carport_id }) => carport_id === space.id) ? 1 : 0 }))),
  }),
  postPro_applyCarport: ({ state, text, number }) => {
    const list = carports(state)
    const space = number('carport_id')
    const old = list.find(({ id }) => id === number('id'))
    if (list.some(one => one !== old && one.carport_id === space)) throw refuse('您已申请绑定该车位')
    const carport = old ?? { id: Math.max(0, ...list.map(({ id }) => id)) + 1 } as typeof list[number]
    Object.assign(carport, { plot_id: number('plot_id'), plot_name: estateOf(text('plot_id')).plot_name, carport_id: space, carport_name: spaceName(space % 1000), car_num: text('car_num'), status: 0 })
    if (!old) list.unshift(carport)
    soon(state, 8, agreed => Object.assign(carport, agreed ? { status: 1 } : { status: 2, refuse_reason: '车牌与登记业主不符' }))
    return reply('提交成功，请等待审核')
  },
  postPro_unCarport: ({ state, number }) => {
    const list = carports(state)
    list.splice(0, Infinity, ...list.filter(({ id }) => id !== number('id')))
    return reply('解绑成功')
  },

  getPro_disList: ({ page }) => ({ list: page(estates.slice(0, 3).map((estate, at) => ({ ...estate, bind_total: [136, 88, 21][at], unbind_total: [56, 104, 171][at], rebate_total: ['326.80', '112.50', ''][at] }))) }),
  getPro_disUnBindOwnerList: ({ text, page }) => ({
    list: page(roomsOf(text('plot_id')).filter((_, at) => at % 8 === 3).map(({ id }, at) => ({ ...houseOf(id), acreage: 89, mobile: at === 2 ? '' : people[at % people.length].mobile }))),
  }),
})
