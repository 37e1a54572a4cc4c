/*
 * Ranks members by the name of their level and keeps the date until which a membership runs. Rank
 * is looked up by name in one ordered list, where a guest or an unknown name comes out as 0.
 * Extending a membership changes the user and the term together. The card grounds are registered
 * under the same names that their addresses end in.
 */
import dayjs from 'dayjs'
import { $config } from '@/common/config'
import type { UserInfo } from '@/common/records'
import { me } from './people'
import { icon, servicePictures } from './pictures'
import type { State } from './state'
import { slice } from './state'

/** The members' levels, from the lowest on; an id tells the rank. */
export const levels = [
  { id: 1, name: '普通会员', icon: icon('bust-in-silhouette') },
  { id: 2, name: '银卡会员', icon: icon('2nd-place-medal') },
  { id: 3, name: '金卡会员', icon: icon('1st-place-medal') },
  { id: 4, name: '黑金会员', icon: icon('crown') },
  { id: 5, name: '钻石会员', icon: icon('gem-stone') },
]

/** A guest has none. */
export const rankOf = (user?: UserInfo) => levels.find(({ name }) => name === user?.user_level?.name)?.id ?? 0

/** The first level is everybody's. */
export const isMember = (user?: UserInfo) => rankOf(user) > 1

/**
 * Stands in the place of a date in `until`, so it has to be compared before dayjs parses the
 * field.
 */
const forEver = '永久权益'
export const membership = slice('membership', () => ({ until: dayjs().add(6, 'month').format('YYYY-MM-DD') }))

/** So many months are added to those that are left, 0: all that come. A higher level stays. */
export function extendMembership(state: State, name: string, months: number) {
  const user = me(state)
  const term = membership(state)
  // Must run before the level changes, as `isMember` reads it: somebody without a membership
  // starts from today, while a member keeps the time that is left.
  if (!isMember(user)) term.until = dayjs().format('YYYY-MM-DD')
  // An unknown name ranks 0 and so never replaces a level.
  if (rankOf({ ...user, user_level: { name } }) > rankOf(user)) user.user_level = { name }
  if (!months) term.until = forEver
  // A term that is permanent by now gets no months. Otherwise 2 months on top of 2030-01-15 give
  // 2030-03-15.
  if (term.until !== forEver) term.until = dayjs(term.until).add(months, 'month').format('YYYY-MM-DD')
}

const rings = [52, 72, 94, 118].map(radius => `<circle cx="290" cy="48" r="${radius}"/>`).join('')

/** A card's head, as metal that the light falls on. */
const metal = (colours: string[], line: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="668" height="196" viewBox="0 0 334 98" preserveAspectRatio="none"><defs><linearGradient id="metal" x2="1" y2=".4">${colours.map((colour, at) => `<stop offset="${at / (colours.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient></defs>`
  + `<rect width="334" height="98" fill="url(#metal)"/><g fill="none" stroke="${line}" stroke-opacity=".13">${rings}</g><path d="M0 .5h334" stroke="${line}" stroke-opacity=".45"/></svg>`

// The stops are spread evenly, here at 0, 0.5 and 1; a single colour would divide by zero, so two
// are the least.
servicePictures['level-black'] = metal(['#36302F', '#16120F', '#3A2C1E'], '#F8DDAE')
servicePictures['level-diamond'] = metal(['#C6DBFF', '#8FB0F2'], '#FFFFFF')
servicePictures.vip_gift_head = () => '<svg xmlns="http://www.w3.org/2000/svg" width="640" height="130"><defs><linearGradient id="gold"><stop stop-color="#FFECC9"/><stop offset="1" stop-color="#FFD78F"/></linearGradient></defs><rect width="640" height="130" fill="url(#gold)"/><circle cx="590" cy="130" r="110" fill="#fff" opacity=".35"/></svg>'

export const levelGround = (name: 'black' | 'diamond') => `${$config.img_url_service}levels/level-${name}.svg`
