import { endpoint } from './endpoint'

/** The people a user has invited. */
export const fansEndpoints = {
  postFa_index: endpoint('/user/fans/index'),
  getFa_fansList: endpoint('/user/fans/fans-list'),
  getFa_screenWhere: endpoint('/user/fans/screen-where'),
}
