import type { Figure } from '@/common/records'
import type { Code } from '@/common/tidy'

/** What a goods page shows of a goods, in the words of most malls. A mall with words of its own hands over a record in these. */
export interface SoldGoods {
  main_img?: string
  banner_img?: string[]
  video_url?: string
  video_img_url?: string
  video_head_img?: string
  ship_address?: string
  express_value?: string
  /** 1: there are several SKUs, some of them with a picture. */
  is_multi_spec?: Code
  sku_list?: { spec_img?: string }[]
  /** 1: there are parameters. */
  is_param?: Code
  param_value?: { title: string, content: string }[]
  evaluate?: { evaluate_num?: Figure, evaluate_list?: { avatar: string, nickname: string, content: string }[] } | null
  /** The description as HTML. */
  detail?: string
}
