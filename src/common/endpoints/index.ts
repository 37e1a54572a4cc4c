import { addressEndpoints } from './address'
import { affiliateEndpoints } from './affiliate'
import { affiliateListEndpoints } from './affiliateLists'
import { bountyEndpoints } from './bounty'
import { businessCardEndpoints } from './businessCard'
import { chargingEndpoints } from './charging'
import { cityAgentEndpoints } from './cityAgent'
import { creatorEndpoints } from './creator'
import { creditCardEndpoints } from './creditCard'
import { dealsEndpoints } from './deals'
import { designEndpoints } from './design'
import { ecardEndpoints } from './ecard'
import type { Answering, Verb, VerbEndpoint } from './endpoint'
import { errandEndpoints } from './errand'
import { expressEndpoints } from './express'
import { fansEndpoints } from './fans'
import { freeMealEndpoints } from './freeMeal'
import { groupZoneEndpoints } from './groupZone'
import { homeServiceEndpoints } from './homeService'
import { levelGoodsEndpoints } from './levelGoods'
import { likesEndpoints } from './likes'
import { lists } from './lists'
import { localShopEndpoints } from './localShop'
import { loginEndpoints } from './login'
import { cartEndpoints, mallEndpoints, orderEndpoints } from './mall'
import { mallMerchantEndpoints } from './mallMerchant'
import { mapEndpoints } from './map'
import { memberEndpoints, upgradeEndpoints } from './member'
import { memberSchemeEndpoints } from './memberScheme'
import { movieEndpoints } from './movie'
import { partnerEndpoints } from './partner'
import { pointsMallEndpoints } from './pointsMall'
import { privilegeCardEndpoints } from './privilegeCard'
import { promotionEndpoints } from './promotion'
import { propertyEndpoints } from './property'
import { rechargeEndpoints } from './recharge'
import { rewardedVideoEndpoints } from './rewardedVideo'
import { rootEndpoints } from './root'
import { schoolEndpoints } from './school'
import { searchEndpoints } from './search'
import { shopDeskEndpoints } from './shopDesk'
import { shopOpeningEndpoints } from './shopOpening'
import { signInEndpoints } from './signIn'
import { simCardEndpoints } from './simCard'
import { siteEndpoints } from './site'
import { storeAffairsEndpoints } from './storeAffairs'
import { supplyEndpoints } from './supply'
import { tableOrderEndpoints } from './tableOrder'
import { teamBuyEndpoints } from './teamBuy'
import { travelEndpoints } from './travel'
import { userEndpoints } from './user'
import { walletEndpoints } from './wallet'
import type { Shape } from '../tidy'

const groups = [
  rootEndpoints,
  siteEndpoints,
  designEndpoints,
  userEndpoints,
  signInEndpoints,
  loginEndpoints,
  addressEndpoints,
  walletEndpoints,
  fansEndpoints,
  memberEndpoints,
  upgradeEndpoints,
  affiliateEndpoints,
  affiliateListEndpoints,
  rechargeEndpoints,
  searchEndpoints,
  simCardEndpoints,
  privilegeCardEndpoints,
  chargingEndpoints,
  travelEndpoints,
  freeMealEndpoints,
  movieEndpoints,
  ecardEndpoints,
  mallEndpoints,
  cartEndpoints,
  orderEndpoints,
  promotionEndpoints,
  expressEndpoints,
  pointsMallEndpoints,
  mallMerchantEndpoints,
  partnerEndpoints,
  schoolEndpoints,
  localShopEndpoints,
  shopOpeningEndpoints,
  shopDeskEndpoints,
  tableOrderEndpoints,
  bountyEndpoints,
  creditCardEndpoints,
  dealsEndpoints,
  errandEndpoints,
  likesEndpoints,
  businessCardEndpoints,
  rewardedVideoEndpoints,
  mapEndpoints,
  creatorEndpoints,
  memberSchemeEndpoints,
  levelGoodsEndpoints,
  groupZoneEndpoints,
  storeAffairsEndpoints,
  cityAgentEndpoints,
  supplyEndpoints,
  homeServiceEndpoints,
  propertyEndpoints,
  teamBuyEndpoints,
] as const

type All<Group> = (Group extends unknown ? (group: Group) => void : never) extends (group: infer Every) => void ? Every : never

/**
 * Every endpoint the app knows: its name in the code and its path on the server.
 * An object without a prototype takes a thousand names at once; a plain one holds up a slow phone's start by 30 ms.
 */
export const endpoints = Object.assign(Object.create(null) as object, ...groups) as All<(typeof groups)[number]>

export type EndpointName = keyof typeof endpoints

/** The type of `data` in a successful answer of the endpoint. */
export type DataOf<Name extends EndpointName> = (typeof endpoints)[Name] extends Answering<infer Data> ? Data : never

type VerbOf<Name extends EndpointName> = (typeof endpoints)[Name] extends VerbEndpoint<
  infer By,
  unknown
> ? By : Name extends `get${string}` ? 'GET' : 'POST'

/** The endpoints that can be asked by this verb. */
export type AskedBy<By extends Verb> = { [Name in EndpointName]: By extends VerbOf<Name> ? Name : never }[EndpointName]

/** The option of a call to an endpoint that is asked both ways. */
export interface Way<Name extends EndpointName> { method?: VerbOf<Name> }

/** Where an endpoint is asked, and by which verbs: the first, unless a call says otherwise. The rest as its own line says (`endpoint`). */
export function requestOf(name: EndpointName) {
  const [path, word = name.startsWith('get') ? 'GET' : 'POST'] = (endpoints[name] as string).split(' ').reverse()
  const isOwn = word === 'OWN'
  const isQuestion = isOwn || word === 'ASK'
  const verbs = (isQuestion ? ['POST'] : word.split('|')) as Verb[]
  return { path, verbs, isQuestion, isOwn }
}

/** Where lists stand in `{ data }`. */
export function listsOf(name: EndpointName): Shape {
  const [, mayLack = '', shape = '{}'] = new RegExp(`\\b${name}\\b[\\w ]*(\\??)(.*)`).exec(lists) ?? []
  return { [`data${mayLack}`]: JSON.parse(shape) as Shape }
}
