import type { DesignerElement, PageTemplate } from '@/common/endpoints/design'
import { $http, reasonOf } from '@/common/http'
import type { Figure } from '@/common/records'
import { loadFirstBlocks } from '../load'
import { readSettings } from '../settings'

/** A template as the designed pages draw it. */
export interface DesignedPage {
  background: string
  /** Pictures behind the content, one below the other. */
  pictures: string[]
  elements: DesignerElement[]
}

export const blankPage: DesignedPage = { background: '', pictures: [], elements: [] }

const pageShape = {
  content_style: {
    bg_color: '',
    bg_image: { key: 0, bg_image_arr: [{ bg_image: { url: '' } }] },
  },
}

export function readTemplate({ global, elements }: PageTemplate): DesignedPage {
  const { bg_color, bg_image } = readSettings(global?.data, pageShape).content_style
  return {
    background: bg_color,
    pictures: bg_image.key === 1 ? bg_image.bg_image_arr.map(({ bg_image: { url } }) => url).filter(Boolean) : [],
    elements: elements.filter(({ key }) => typeof key === 'string'),
  }
}

export interface TemplateQuery {
  /** 16 the home, 17 the personal centre, 18 a tab of the home's category menu, 8 a custom page. */
  page_type: 16 | 17 | 18 | 8
  template_id?: Figure
  version?: string
  province?: string
  city?: string
  area?: string
}

/** What has become of a template: the page, or why there is none. */
export interface Template {
  page?: DesignedPage
  /** The server's reason for giving none; `true` where its answer is lost. */
  failed?: string | true
}

export async function loadTemplate(query: TemplateQuery, warning: false | 'network' = false): Promise<Template> {
  const answer = await $http.get('getMpTemplate', { is_audit: 0, template_id: '', ...query }, { warning, read: true })
  if (!answer) return { failed: true }
  if (answer.code !== 200) return { failed: reasonOf(answer) }
  if (!answer.data) return { failed: '页面没有内容' }
  const page = readTemplate(answer.data)
  await loadFirstBlocks(page.elements)
  return { page }
}

/** A place on the page's list that stays the same for as long as the element does. */
export const placeOf = ({ id, data }: DesignerElement, index: number) => `${index} ${id} ${data}`
