import { $config } from '@/common/config'
import { jumpTo } from '@/common/navigate'
import homeIcon from '@/icons/home.svg?raw'
import type { GoodsTool } from './tools'

export const homeTool: GoodsTool = { name: '首页', icon: homeIcon, run: () => jumpTo($config.homeUrl, 'tab') }
