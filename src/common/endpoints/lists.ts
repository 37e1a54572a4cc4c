// Where lists stand in the answers, as their types say.
export const lists = `
posGetH5Param getAd_bankCompany postEx_productCategory {"*":{}}
getCo_DefaultConfig {"search_style?":[]}
postCo_Restrict {"wx_login_port":[],"apple_login_port":[],"mobile_login_port":[]}
getMpTemplate getMer_getTagTemplate {"elements":[]}
getQButton [{"link":[{"params?":{"*":{}}}]}]
getGoodsGroupData getUs_messageNoticeList getReco_record getFa_fansList getMe_orderList getMe_teamOrderList getMe_goodsList postMe_teamOrders getTik_getAcList getTk_collectionList getTk_tiktok getTk_Kwai getTK_rankTB getTK_rankJD getTK_rankPDD getTK_rankSN postTk_orderList postRecTr_products postMobileCardOrderList postMobileCardTeamOrderList postPr_teamList getKd_orderList postTo_travelGoodsList getMo_mvFilmList postMo_mvTeamOrderList getEc_getGoods getEc_myCardList getEc_assignListItem getEc_holderList getEc_teamOrderList postSh_goodsList postSh_collectList postSh_followList getCu_getGoodslist getCu_cutList getSec_dataList getLa_userList postEx_teamlist postIn_pointGoodsList postIn_drawRecordList getMer_emailType postMer_goodsList getHe_dividendRecord postHe_detailList getHe_agentList postHe_addonsList postOt_FollowList postOt_GoodsCate postOt_OrderList getOt_AdminBalanceLog getOt_tdSettleList postOt_offlineList postTt_douyinOrder getOt_scanOrderTeamList postTa_TaskList getTa_sqTaskGetTasks getTa_sqTaskGetRebateList postTa_CardProduct postTa_CardOrderList getTa_xjOrderList getTa_mtRebateList postTa_myxqOrderList postTa_myxqTeamList postTa_jtkTeamList getTa_elmActivity getTa_utRebateList getTa_tiTeamList getTa_tiUserList getWc_goodsList getWc_addListOrder getWc_myAddList getMv_adList postRed_listofad postMa_MapRed postMa_CategoryList getMa_HistoryList getMa_MyReceive getMa_MySend getMa_MyShare getMa_CareList getMa_FansList getMa_DynamicsList getMa_BusinessList getMa_TagsList getCa_bindingList getCa_cardLog getCa_deviceList postCa_userList postCa_teamList getCa_videoList postSan_goodsList postSan_userArrange getSan_xfLog getSan_vxfLog getSan_jdLog postSan_arrange getSanTwo_jdLog getSanTwo_pjLog getSanTwo_recommendList getSanIn_incrementGoldList getSanIn_incrementRecommendList getSanIn_proRecommendList getSanCo_coBonusList getSanCo_coOrderList postOrder_dividendRecord getOrder_myOrder getSanIn_pointGoodsList getSanIn_tradeOnSell getSanIn_renzhongOrder getSanGr_goodsList getSanGr_moneyLogs getSanGro_logList getSanGro_ReleaseLogList getSanGro_ReleaseNumLogList getSanGro_flotationOrderList getSanGro_flotationSaleList getSanGro_flotationBuyList getSanGro_packageOrderList getSanGro_sellOrderList getSanGro_activityList getSanGro_activityOrderList getSanGro_activityShopOrderLog getSanTf_pointUserList getSanTf_pointMerchantList getSanTf_pointFashionistaList getSanTf_pointShopList getSanTf_pointBusinessList getSanTf_pointBonusLog getSanTf_merchantList getSanTf_voucherBonusList getSanTf_voucherFashionistaList getSanTf_voucherConvertList getSanTf_voucherConvertLogList getSu_goodsData postSu_orderTeamList getAt_goodsData getAt_goodsList getAt_orderList getAt_rebateList getAt_staffOrderList getPro_disList getPro_disUnBindOwnerList getPro_plotList getPro_houseList getPro_applyList getPro_orderList getPro_repairsList getTbb_goodsListData getTbb_cartList getTbb_pickupList getTbb_pickList getTbb_goodsData {"!":{},"list":[]}
getDataButtonGroupData {"!":{},"list":[null]}
getUs_integralIndex {"earn_link":{"params?":{"*":{}}},"consume_link":{"params?":{"*":{}}}}
postUs_invite {"poster":[]}
getUs_typeList {"!":{},"tops":[],"list":[]}
getUs_messageList {"!":{},"messages":[]}
postUs_payList {"payType":[]}
getUs_signIn {"integral":{"day_sign":{"reward_number":[]},"week_sign":{"reward_number":[{"num":[]}],"reward_list":[]}},"task":{"day":[{"jump_link?":{"params?":{"*":{}}}}],"week":[{"jump_link?":{"params?":{"*":{}}}}],"month":[{"jump_link?":{"params?":{"*":{}}}}],"newbie_task":[{"jump_link?":{"params?":{"*":{}}}}]}}
getUs_calendarList getAd_List postWi_transactionData getFa_screenWhere postTk_goodsCats getTK_rankTBCate getTK_rankJDCate getTK_rankPDDCate getTK_rankSNCate getTk_getChanelss getTik_categoryList getTik_itemList getTik_rankitemList getTik_dxitemList getRec_ispList postRec_threeAuth postRec_orderList postRec_teamOrderList postRecTr_orderList getSea_getGoods getSea_hotClick getSea_newgetRecord postTo_travelCategory postTo_getRecord getTo_getList postDi_diOrderList postDi_diTeamOrderList postMo_mvStation postMo_mvOrderList getSh_canCoupons postSh_protectReasons postOr_closeReasonList getOr_virtualCards getSec_list postEx_messageRemark postEx_checkChannel postEx_queryDeliverPrice postEx_queryTrance postIn_pointCategory postIn_getRecord postIn_drawProduct getIn_wuyeList getMer_applyType getMer_getTags postOt_NearBy postOt_OrderTeamList getOt_applyType postOt_preCreate getOtSc_cateList getOtSc_goodsReList postTa_TaskCategory getTa_sqTaskGetCat getTa_xjStation getTa_mtActivityV2 getTa_mtOrderList getTa_elmCats getTa_utTaskTypes getTa_utTaskDefaultTypes getWc_orderList getWc_bobao postRed_chat postMa_TaskList getSanGro_activityTeamOrderList getTbb_canCoupons getTbb_orderCoupons getTbb_userRebateList []
postAd_geoCode [{"mobile?":[]}]
getAd_bankList {"!":{},"bankList":[]}
getRe_financeDetail {"recharge_package":[]}
postReco_surplusDetail {"!":{},"list":[{"child":[]}]}
postReco_getBalanceDetail postReco_getEstimated postTk_goodsList postTk_tbList postTk_jdList postTk_pddList postTk_wphList postTK_convertLink postLa_rankList postHe_detailInfo postOt_MerchantGoods postMa_ReceiveUserList getMa_ShareList getMa_ViewList getMa_CommentList getMa_ReplayList getCa_bindingInfo getSanCo_coList getSanGro_limitLogList getSanTf_businessTeamDetail {"list":[]}
postFa_index {"charts":[{"days":[]}]}
postMe_list {"list":[{"tiaojian?":{"data":[]},"fufei":[null],"libao?":{"lists":[]},"next_interests":[]}]}
postMe_listNew {"list":[{"tiaojian?":{"list?":{"*":{}}},"fufei?":{"list":[null]},"libao?":{"list":[]},"next_interests":[]}]}
postMe_goodsSku getTo_goodsSku getSh_goodsSku getCu_goodsSku getSpe_getSku getIn_goodsSku {"!":{},"list":[{"spec_values":[]}]}
postMe_orderExpenses {"data":[]}
postMe_lists {"!":{},"list":[{"goods":{"goods_list":[{"spec_param":[]}]}}]}
postMe_orderDetail {"order":{"goods":{"goods_list":[{"spec_param":[]}]}}}
postMe_expressInfo postOr_expressInfo postSu_orderShip {"trail":{"data":[]}}
postTk_goodsDetail {"small_images?":[],"detail_images?":[],"shopinfo?":[]}
getTK_goodsTbShare getTK_goodsJdShare getTK_goodsPddShare getTK_goodsWphShare getTK_goodsSuningShare getTK_goodsTkShare getTK_goodsKsShare {"goods_image":[],"shareConfigArr?":[],"share_config?":[]}
getTk_middleActivity {"pageInfo":{"commission_rate_money?":[],"commission_rate_point?":[]}}
postTk_thirdActivityLink ?{"params?":{"*":{}}}
getTik_detail [{"imgs":[]}]
getTk_kwaiNewGoodsDetail {"goodsGalleryUrls":[],"itemDescUrls":[]}
getTk_goodsFoot getOt_catGoods getOt_AdminRateLogs getTa_getArea getSanTh_teamList getSanPl_getMerchants getSanPl_getUserHbLogs getPro_plotPost getPro_ownerCarport getPro_carportList getTbb_chartIndex getTbb_chartDetail {"!":{},"lists":[]}
getTK_rankConfig {"!":{},"sale_rank_channels":[]}
postTk_suningList {"!":{},"goodsList":[]}
getTk_kwaiGoodsList {"!":{},"itemList":[]}
getTik_liveList [{"product_category":[]}]
getTik_liveItems {"!":{},"products":[]}
getTK_freeActivity {"goods":{"list":[]}}
postTK_tipBatchConfig {"!":{},"xianbao":[],"material":[]}
getTK_tipList [{"msg_text":[null],"goodsid":[null],"image":[]}]
postTK_tipGetLink [null]
getTK_msList {"items":[{"itempic":[]}]}
getTK_feedCategory {"list":[{"roll_content":[],"subs":[{"roll_content":[],"subs":[{"roll_content":[],"subs":[]}]}]}]}
postTK_feedList getOrder_fund_apply_records {"!":{},"list":[{"images":[]}]}
getRec_products [{"products":[]}]
postRec_region [{"city":[]}]
getRec_getCompany {"!":{},"company":[]}
postMobileGoodsCardList {"!":{},"list":[{"rebate_list":[]}]}
getMobileGoodsCardDetail {"rebate_list":[]}
getPr_categoryProduct [{"product":[]}]
getPr_productCategorySpecDetail {"specs":[{"spec":[]}]}
postPr_list postEx_list {"!":{},"data":[]}
postKd_list {"!":{},"list":[{"pictures":[],"chargeTagList":[],"directPolicies":[],"alternatePolicies":[]}]}
postKd_listDetail {"info":{"pictures":[],"chargeTagList":[],"directPolicies":[],"alternatePolicies":[]}}
getKd_orderTteamList {"!":{},"list":[{"time":[]}]}
postTo_indexHead postIn_indexHead {"button_group":[]}
postTo_indexBody postIn_indexBody {"!":{},"body":[{"carousel_data":[],"rank_data":[],"group_data":[],"rubik_data":[]}]}
postTo_shopDetail postSh_shopDetail postIn_shopDetail {"detail":{"banner_img":[],"tag":[],"sku_list":[],"goods_tags":[],"coupons?":{"coupons_list":[]},"param_value?":[],"param_form?":[],"evaluate?":{"evaluate_list":[]}}}
postTo_pointsPay postSh_orderExpenses postPre_orderExpenses postSec_seckillPay postIn_pointsPay {"date_list":[],"every_biz_money":[{"sku_list":[{"param_form?":[]}]}]}
getTo_travelRecord {"!":{},"list":[{"user_list":[]}]}
getTo_travelDetail {"user_list":[]}
postDi_mtTasks postDi_mtOffcialTasks {"poiList":[{"skuList":[],"planActivityInfoList":[]}]}
postDi_eleTasks {"records?":{"review_bwc_store_promotion_dto":[{"activities":{"review_bwc_activity":[]}}]}}
postMo_mvFilms {"films":[]}
postMo_mvScheduling {"!":{},"dates":[],"planes":{"*":[]}}
postMo_mvSeats {"seats":[]}
getEc_list {"data":[{"orderGoods":[]}]}
getEc_cardList {"!":{},"data":[{"orderGoods":[]}]}
getEc_assignList {"!":{},"list":[{"orderGoods":[]}]}
postSh_statistic {"!":{},"time":[]}
postSh_topFoot {"!":{},"list":[{"goods_list":[]}]}
getSh_orderCoupons {"!":{},"use":[],"not_use":[]}
postSh_goodsEvaluate {"data":[{"img_url":[],"reply":[]}]}
getSh_otherEvaluate {"!":{},"other_evaluate":[{"label":[]}]}
getSh_evaluateDetail {"img_url":[],"reply":[]}
postSh_appIndex {"!":{},"list":[{"goods_list":[{"spec_param":[]}],"operate_record":[]}]}
postSh_appDetail {"goods_list":[{"spec_param":[]}],"operate_record":[]}
postCa_index {"!":{},"list":[{"goods_list":[{"spec_param":[]}]}]}
postOr_orderListNew getSanGro_activityShopOrderList {"!":{},"list":[{"goods":{"goods_list":[{"spec_param":[],"goods_form":[]}],"virtual_cards?":[]},"user_list":[]}]}
postOr_orderDetailNew getSpe_orderDetail getPre_orderDetail {"order":{"goods":{"goods_list":[{"spec_param":[],"goods_form":[]}],"virtual_cards?":[]},"user_list":[]},"group_order_info?":{"users":[]}}
postCu_shopDetail getSpe_goods getPre_detail {"detail":{"banner_img?":[],"tag?":[],"sku_list?":[],"goods_tags?":[],"coupons?":{"coupons_list":[]},"param_value?":[],"param_form?":[],"evaluate?":{"evaluate_list":[]}}}
getCu_Banners getSpe_carouselMap [{"*":{}}]
postCu_getGoodsDetail {"goods_info":[{"sku":[{"spec_param":[]}]}]}
postCu_cutOrderDetail {"goods_info":{"spec_param":[]},"cut_info":[]}
postCu_orderInfo {"spec_param":[]}
getSpe_list {"!":{},"list":[{"avatars":[]}]}
getSpe_groupBuyingList [{"orderUser":[]}]
postSpe_checkout {"avatars":[],"date_list":[],"every_biz_money":[{"sku_list":[{"param_form?":[]}]}]}
getSpe_groupDetail {"users":[]}
getPre_List {"!":{},"list":[],"banner":[{"*":{}}]}
getPre_goodsSku [{"spec_param":[]}]
postPre_placeOrder {"order_no":[]}
getLa_index {"award":[]}
postEx_checkOrder {"express?":{"company_list":[]}}
getMer_incomingInfo ?{"store_other_picture?":[]}
postMer_storeCategory {"list":[{"subs":[{"subs":[{"subs":[]}]}]}]}
getBu_index {"roll_content":[{"link":{"params?":{"*":{}}}}],"category":[],"module":[{"article":[]}],"grade_control":[]}
getBu_articleList {"!":{},"list":[],"category":[],"grade_control":[]}
postOt_MerchantList getTbb_userOrderList getTbb_zitiOrderList {"!":{},"list":[{"goods":[]}]}
postOt_MerchantIndex {"shop_facility":[]}
postOt_GoodsDetail {"content?":{"category?":[{"list":[]}],"normal?":[]}}
postOt_MerchantCates postOt_storeCategory postOt_ApplyIndex {"!":{},"list":[{"subs":[]}]}
getOt_goodsFoot getTa_elmMerchantList getSanTh_balanceLog getSanCo_coListIcome getSanSc_pointLog getTbb_supplyData {"lists":[]}
postOt_OrderDetail {"goods?":{"content?":{"category?":[{"list":[]}],"normal?":[]}},"codes?":[]}
getOt_applyInfo ?{"business_merchant?":[]}
getOtAd_Json {"*":{"items":{"*":{"items":{"*":{"items":{"*":{}}}}}}}}
getOt_AdminWithdrawLog {"!":{},"list":[{"thumbImgs":[]}]}
getOt_tdVerifyList {"!":{},"list":[{"kdniao_order?":{"refund_detail":[]}}]}
getOt_tdVerifyListDetail {"kdniao_order?":{"refund_detail":[]}}
getOt_goodsType {"list":{"*":{}}}
getOt_deliveryList {"!":{},"list":[{"refund_detail":[]}]}
getOt_deliveryDetail getOt_OrderDeliveryDetail {"refund_detail":[]}
getOt_track {"points":[]}
getOt_getKdApply {"goods_type?":{"*":{}}}
getTt_authInfo {"solution?":{"*":{}}}
getOtSc_goodsList {"!":{},"lists":[{"sku_list":[],"attrs":[]}]}
getOtSc_goodsDetails {"sub_goods":[{"goods":[{"sku_list":[],"attrs":[]}]}],"sku_list":[],"attrs":[]}
getOt_scanOrderList {"!":{},"orders":[{"goods":[{"attrs":[],"sub_goods":[{"attrs":[]}]}]}]}
getOt_scanOrderListDe {"goods":[{"attrs":[],"sub_goods":[{"attrs":[]}]}]}
postTa_TaskDetail {"steps":[]}
getTa_sqTaskGetTasksDetail {"option":[],"content":[{"img_list":[]}]}
getTa_sqTaskGetOrders postTa_jtkOrderList getSanGr_levelOrders {"!":{},"orders":[]}
getTa_sqTaskGetOrdersDetail {"option":[]}
postTa_CardProductDetail {"content":[]}
postTa_CardProductCommission {"commission":[]}
postTa_dmIndex {"banners":[],"categories":[{"shops":[]}]}
getTa_mtShopsV2 getTbb_userOrderDetails {"goods":[]}
getTa_getThirdActivity {"pageInfo?":{"commission_rate_money?":[],"commission_rate_point?":[]}}
getTa_utTaskTypesDe {"task_cat_content":[{"back_data":{"options?":[]},"front_data":{"param_value?":[]}}]}
getTa_utTaskDefaultTypesDe {"types":[{"options":[]}]}
getTa_utWorkerTasks getTa_utOrders {"!":{},"orders":[{"task_content":[{"back_data":{"options?":[]},"front_data":{"param_value?":[]}}]}]}
getTa_utWorkerDetail {"task_content":[{"back_data":{"options?":[]},"front_data":{"param_value?":[]}}]}
getTa_utopenProperty {"cancel_message":[]}
getTa_tiList {"!":{},"list":[{"self_rebate":[]}]}
getWc_reportList getWc_myPosts getWc_postList [{"images":[]}]
postMa_RedDetails postMa_CircleDetail {"like?":[]}
getMa_CircleList getMa_UserPublishList {"!":{},"list":[{"like?":[]}]}
postMa_VisitorList {"visitor_list":[],"visitor_details_list":[]}
getCa_cardGather {"!":{},"annual_card":[]}
getSanTwo_wealthLine {"!":{},"list":[{"contribution_list":[]}]}
postSanIn_incrementInfo {"statistics":[]}
getSanIn_incrementRecommendGoldList {"userInfo?":{"user_roles":[]},"list":[]}
getSanIn_storageList {"!":{},"storages":[]}
getSanIn_computerDetail {"logs":{"logs":[]}}
getSanTf_visitLog {"list":[{"extend_business_name":[]}]}
getSanTf_businessYjdata {"history":[],"per_yj":[],"team_yj":[]}
getSanTf_merchantData {"history":[]}
getSanPl_balanceDetail {"op_types?":{"*":{}},"lists":[]}
postSu_goodsList {"!":{},"goods":[]}
getSu_cats [{"subs":[{"subs":[{"subs":[]}]}]}]
postSu_goodsDetails {"spec_info":[{"spec_values":[]}],"goods_exts":[{"spec_info":[],"specifications":[]}]}
postSu_submitInfo {"good":{"specifications":[]}}
postSu_orderList {"!":{},"orders":[{"spec_info":[]}]}
postSu_orderDetail {"spec_info":[]}
getAt_cateList [{"subs?":[]}]
getAt_goodsDetails {"banner_img":[],"spec?":[{"items":[]}],"options?":[]}
getAt_evaluateList {"list":[{"img_url":[]}]}
getAt_serviceTime {"!":{},"date_list":[],"hour_list":[]}
getPro_comPlotList {"plots":[]}
getPro_comPlotBuilding {"*":[]}
getPro_comPlotBuildingFee {"list":{"*":[]}}
getPro_feeList {"!":{},"list":[{"fee_data":{"*":{}}}]}
getPro_repairsDetails {"image":[]}
getPro_carFee [{"fees":[]}]
getPro_carOrderList {"!":{},"lists":[{"time":[]}]}
getTbb_goodsDetail {"banner_img":[],"specs":[{"spec_values":[null]}],"sku_list":[null],"goods_tags":[],"goods_services":[]}
getTbb_goodsEvaluateList {"lists":[{"img_url":[]}]}
postTbb_submitInfo {"goods":[null]}
getTbb_supplyDetail ?{"cat_name":[],"cat_ids":[],"supply_goods":[]}
getTbb_supplyCategory [{"subs":[]}]
`
