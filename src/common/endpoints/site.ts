import { endpoint } from './endpoint'

/** The guest session, the operator's settings and texts, and feedback. */
export const siteEndpoints = {
  getCo_Sid: endpoint('/api/get-sid'),
  getCo_DefaultConfig: endpoint('/platform/platform/default-config'),
  postCo_Restrict: endpoint('/platform/platform/login-restrict'),
  getCo_Agreement: endpoint('/platform/platform/agreement'),
  postCo_Feedback: endpoint('/platform/platform/feedback'),
}
