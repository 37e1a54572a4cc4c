import { jumpTo } from '@/common/navigate'

export const setTradingPassword = () => jumpTo('/pages/set/setPwd?type=2')
