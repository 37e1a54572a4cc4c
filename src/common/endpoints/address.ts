import { endpoint } from './endpoint'

/** The address book, regions and positions, and bank cards. */
export const addressEndpoints = {
  getAd_CJson: endpoint('/js/area_phone_code.json'),
  getAd_Json: endpoint('/js/pcas-code.json'),
  getAd_AreaList: endpoint('/address/site/area-list'),
  getAd_List: endpoint('/address/site/list'),
  postAd_setDefault: endpoint('/address/site/set-default'),
  postAd_add: endpoint('/address/site/add'),
  postAd_edit: endpoint('/address/site/edit'),
  postAd_del: endpoint('/address/site/del'),
  getAd_Info: endpoint('/address/site/info'),
  postAd_geoResolution: endpoint('/address/site/address-resolution'),
  postAd_geoCode: endpoint('/address/site/new-geo-code'),
  getAd_RegionByRegion: endpoint('/address/site/get-location-by-region'),
  getAd_RegionByLocation: endpoint('/address/site/get-region-by-location'),
  getAd_RegionByLocationList: endpoint('/address/site/get-region-by-location'),
  getAd_getMapKey: endpoint('/address/site/get-map-key'),
  getAd_bankCompany: endpoint('/user/user-bank/bank-company-list'),
  postAd_bankAdd: endpoint('/user/user-bank/bank-add'),
  postAd_bankEdit: endpoint('/user/user-bank/bank-edit'),
  getAd_bankList: endpoint('/user/user-bank/bank-list'),
  postAd_bankDel: endpoint('/user/user-bank/bank-delete'),
}
