import { reply, userHandlers } from '../operator'
import { goodsPicture } from '../pictures'

const days = (size: number) => Array.from({ length: size }, (_, at) => ({ date: `2027-01-${String(28 - at).padStart(2, '0')}`, total_num: at + 1, total_amount: `${at + 2}.50` }))

export const trial = userHandlers({
  getSanTf_voucherStatistics: () => ({ voucher: '328.50', total_voucher: '560.00', fashionista_voucher: '80.00' }),
  getSanTf_voucherBonusList: ({ page }) => ({ list: page(days(24)) }),
  getSanTf_voucherFashionistaList: ({ page, text }) => ({ list: page(text('month') === '2027-01' ? days(3) : []) }),
  getSanTf_voucherConvertList: ({ page }) => ({ list: page(days(5)) }),
  getAt_orderDetails: ({ text }) => ({
    order_no: text('order_no'), order_status: 6, status_name: '服务完成', reject_status: 2, reject_status_name: '订单合格', reject_reason: '窗户没擦',
    address_name: '林小满', address_mobile: '13800000000', address: '浙江省杭州市西湖区', detail_address: '文三路 1 号', goods_img: goodsPicture('broom'), goods_title: '日常保洁 3 小时',
    goods_price: '129.00', goods_num: 1, unit: '次', real_price: '129.00', created_at: '2027-01-01 10:00:00', pay_status: 1, pay_type: 3, pay_time: '2027-01-01 10:01:00', is_evaluate: 1,
    star_level: 5, content: '很干净', img_url: `${goodsPicture('broom')},${goodsPicture('sponge')}`, anonymous: 1, staff_nickname: '王师傅', reserve_time: '2027-01-02 09:00', give_point: 12,
  }),
})

export const trialRepairs = userHandlers({
  postPro_applyRepairs: () => reply('报修成功'),
  getPro_repairsList: () => ({ list: [{ id: 1, work_no: 'W1', status_name: '待派单', repairs_mobile: '13800000000', type: 2, plot_name: '幸福里', created_at: '2027-01-01' }] }),
})
