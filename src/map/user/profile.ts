import type { BusinessCard, MapUserProfile } from '@/common/endpoints/map'
import { send } from '@/common/send'

/** What the user shows of himself on the map. The server keeps only what is sent: every change sends the whole record. */
export function saveProfile({
  signature = '', bg_image = '', sex = '', age = '', province = '', city = '', tags = '', address = '',
}: MapUserProfile) {
  return send('postMa_UserSave', { signature, bg_image, sex, age, animals: '', province, city, tags, address }, { toast: false })
}

export const saveCard = ({ resume = '', goal_type = 1, project_content = '', image = '' }: BusinessCard) =>
  send('postMa_BusinessSave', { resume, goal_type, project_content, image })
