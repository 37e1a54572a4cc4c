import type { DesignerLink, Figure, Time } from '../records'
import { chosen } from './endpoint'
import type { Code } from '../tidy'

/** An article or a video, as lists show it. */
export interface SchoolItem {
  id: Figure
  /** Its category. */
  cid: Figure
  /** 1 article, 2 video. */
  type: Code
  /** 0: open to everybody; else to a level, and `level_id` names its entry in `grade_control`. */
  lock: Figure
  level_id?: Figure
  image: string
  title: string
  /** Who has learned, shared and liked it. */
  read: Figure
  share: Figure
  praise: Figure
  /** 1: the user likes it. */
  is_praise?: Code
  release_time: Time
}

/** What opens locked items. */
export interface Grade {
  id: Figure
  name: string
  content: string
}

export interface SchoolCategory {
  id: Figure
  name: string
  image: string
}

export interface SchoolSection {
  id: Figure
  name: string
  title: string
  /** 1: there is more in the category `cid`. */
  jump_status: Code
  cid: Figure
  /** 1 a shelf, 2 rows, 3 small rows. */
  style: Figure
  article: SchoolItem[]
}

export interface SchoolHome {
  title: string
  /** 1: the banner is shown. */
  roll_status: Code
  roll_content: { image: string, link: DesignerLink }[]
  category: SchoolCategory[]
  module: SchoolSection[]
  grade_control: Grade[]
}

/** An article has `content`, a video has `url`. */
export interface Lesson extends Pick<SchoolItem, 'title' | 'read' | 'share' | 'praise' | 'is_praise' | 'release_time' | 'image'> {
  publisher?: string
  publisher_avatar?: string
  /** HTML. */
  content?: string
  /** MP4. */
  url?: string
  /** Where others can read it. */
  share_url?: string
}

/** The business school. */
export const schoolEndpoints = {
  getBu_index: chosen<SchoolHome>('/qn-business-school/api/index/index'),
  /** The items of a category `cid`, or those that a `keyword` finds. */
  getBu_articleList: chosen<{ list: SchoolItem[], category: SchoolCategory[], grade_control: Grade[] }>(
    '/qn-business-school/api/article/list',
  ),
  getBu_articleDetail: chosen<Lesson>('/qn-business-school/api/article/detail'),
  /** Likes it, or no longer. */
  postBu_articlePraise: chosen<Pick<Lesson, 'is_praise' | 'praise'>>('/qn-business-school/api/article/praise'),
}
