import type { BusinessCard, MapUserProfile } from '@/common/endpoints/map'
import { $http } from '@/common/http'
import { send } from '@/common/send'
import { store } from '@/common/store'

/** What the user shows of himself on the map. The server keeps only what is sent: every change sends the whole record. */
export function saveProfile({ signature = '', bg_image = '', sex = '', age = '', province = '', city = '', tags = '', address = '' }: MapUserProfile) {
  return send('postMa_UserSave', { signature, bg_image, sex, age, animals: '', province, city, tags, address }, { toast: false })
}

/** The user's own card; `undefined`: it isn't known, and nothing may be saved over it. */
export async function loadCard(): Promise<BusinessCard | undefined> {
  const answer = await $http.post('postMa_BusinessDetail', { uid: store.get('userInfo')?.no }, { read: true })
  return answer?.code === 200 ? answer.data ?? {} : undefined
}

export const saveCard = ({ resume = '', goal_type = 1, project_content = '', image = '' }: BusinessCard) =>
  send('postMa_BusinessSave', { resume, goal_type, project_content, image })
