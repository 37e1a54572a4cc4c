import { endpoint } from './endpoint'

/** The business school. */
export const schoolEndpoints = {
  getBu_index: endpoint('/qn-business-school/api/index/index'),
}
