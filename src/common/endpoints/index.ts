import { addressEndpoints } from './address'
import { affiliateEndpoints } from './affiliate'
import { chargingEndpoints } from './charging'
import { creatorEndpoints } from './creator'
import { designEndpoints } from './design'
import { ecardEndpoints } from './ecard'
import type { Endpoint } from './endpoint'
import { expressEndpoints } from './express'
import { fansEndpoints } from './fans'
import { freeMealEndpoints } from './freeMeal'
import { loginEndpoints } from './login'
import { cartEndpoints, mallEndpoints, orderEndpoints } from './mall'
import { mallMerchantEndpoints } from './mallMerchant'
import { mapEndpoints } from './map'
import { memberEndpoints, upgradeEndpoints } from './member'
import { movieEndpoints } from './movie'
import { o2oEndpoints } from './o2o'
import { partnerEndpoints } from './partner'
import { pointsMallEndpoints } from './pointsMall'
import { privilegeCardEndpoints } from './privilegeCard'
import { promotionEndpoints } from './promotion'
import { propertyEndpoints } from './property'
import { rechargeEndpoints } from './recharge'
import { rootEndpoints } from './root'
import { schemeEndpoints } from './scheme'
import { schoolEndpoints } from './school'
import { searchEndpoints } from './search'
import { simCardEndpoints } from './simCard'
import { siteEndpoints } from './site'
import { supplyEndpoints } from './supply'
import { taskEndpoints } from './task'
import { teamBuyEndpoints } from './teamBuy'
import { travelEndpoints } from './travel'
import { userEndpoints } from './user'
import { walletEndpoints } from './wallet'

/**
 * Every endpoint the app knows: its name in the code and its path on the server.
 * The verb in a name is a habit, not the method: each call chooses GET or POST.
 */
export const endpoints = {
  ...rootEndpoints,
  ...siteEndpoints,
  ...designEndpoints,
  ...userEndpoints,
  ...loginEndpoints,
  ...addressEndpoints,
  ...walletEndpoints,
  ...fansEndpoints,
  ...memberEndpoints,
  ...upgradeEndpoints,
  ...affiliateEndpoints,
  ...rechargeEndpoints,
  ...searchEndpoints,
  ...simCardEndpoints,
  ...privilegeCardEndpoints,
  ...chargingEndpoints,
  ...travelEndpoints,
  ...freeMealEndpoints,
  ...movieEndpoints,
  ...ecardEndpoints,
  ...mallEndpoints,
  ...cartEndpoints,
  ...orderEndpoints,
  ...promotionEndpoints,
  ...expressEndpoints,
  ...pointsMallEndpoints,
  ...mallMerchantEndpoints,
  ...partnerEndpoints,
  ...schoolEndpoints,
  ...o2oEndpoints,
  ...taskEndpoints,
  ...mapEndpoints,
  ...creatorEndpoints,
  ...schemeEndpoints,
  ...supplyEndpoints,
  ...propertyEndpoints,
  ...teamBuyEndpoints,
}

export type EndpointName = keyof typeof endpoints

/** The type of `data` in a successful answer of the endpoint. */
export type DataOf<Name extends EndpointName> = (typeof endpoints)[Name] extends Endpoint<infer Data> ? Data : never
