import { endpoint } from './endpoint'

/** The business school: articles and videos. */
export const schoolEndpoints = {
  getBu_index: endpoint('/qn-business-school/api/index/index'),
  getBu_articleList: endpoint('/qn-business-school/api/article/list'),
  getBu_search: endpoint('/qn-business-school/api/article/search'),
  getBu_articleDetail: endpoint('/qn-business-school/api/article/detail'),
  postBu_praise: endpoint('/qn-business-school/api/article/praise'),
  postBu_share: endpoint('/qn-business-school/api/article/share'),
}
