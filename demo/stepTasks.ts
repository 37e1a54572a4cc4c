import type { StepTask } from '@/common/endpoints/errand'
import { goodsPicture } from './pictures'

export const stepKind = '步骤任务'

/** What the user has published before. */
export const earlierTasks: StepTask[] = [
  {
    cat_id: 1, task_title: '关注书店小程序', task_desc: '关注后收藏任意一本书', task_logo: goodsPicture('books'), task_fee: 1.5, task_num: 10,
    // Left over from when the step had another type.
    steps: [{ task_step: '扫码关注，收藏一本书后截图', task_image: goodsPicture('books'), task_type: 0 }],
  },
  {
    cat_id: 1, task_title: '试喝新品写感受', task_desc: '到店试喝，写二十字以上的感受', task_logo: goodsPicture('hot-beverage'), task_fee: 6, task_num: 5,
    steps: [{ task_step: '到店出示本页，试喝后写下感受', task_image: '', task_type: 0 }],
  },
]
