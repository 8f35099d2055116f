/** Points mall and activities. Names are the server's, letter for letter. */
import type {
  ActivityItem,
  CancelIntegralOrderInput,
  DriverIntegralInfo,
  ExchangeGoodsInput,
  GoodsClassifyItem,
  Id,
  IntegralGoodsDetail,
  IntegralGoodsItem,
  IntegralOrderItem,
  IntegralRecordItem,
} from '@/model/api';
import { controller, of, pageOf } from '@/net/endpoint';

export const ActivityServiceProxy = controller('Bill/Activity', {
  getActivityList: {
    verb: 'GET',
    params: ['Condition.Title', 'SkipCount', 'MaxResultCount'],
    result: pageOf<ActivityItem>(),
  },
  addorUpdateActivity: { verb: 'POST', body: of<unknown>() },
  getActivityDetail: { verb: 'GET', params: ['Id'], result: of<ActivityItem>() },
  getActivityDetailByNode: { verb: 'GET', params: ['Node'], result: of<ActivityItem>() },
  activityUpdateDisabled: { verb: 'POST', body: of<unknown>(), accept: false },
  activityDelete: { verb: 'POST', params: ['Id'], accept: false },
  validMallSet: { verb: 'GET', isPublic: true, result: of<boolean>() },
});

export const IntegralMallServiceProxy = controller('Bill/IntegralMall', {
  integralGoodsClassify_List: {
    verb: 'GET',
    params: ['Condition.GoodsClassifyName', 'Condition.ShowDisabled', 'SkipCount', 'MaxResultCount'],
    result: pageOf<GoodsClassifyItem>(),
  },
  integralGoods_List: {
    verb: 'GET',
    params: [
      'Condition.GoodsName',
      'Condition.GoodsClassifyId',
      'Condition.UnitName',
      'Condition.ListingStatus',
      'SkipCount',
      'MaxResultCount',
    ],
    result: pageOf<IntegralGoodsItem>(),
  },
  integralGoods_Detail: { verb: 'GET', params: ['Id'], result: of<IntegralGoodsDetail>() },
});

export const IntegralServiceProxy = controller('Bill/Integral', {
  getIntegralLevelList: { verb: 'GET', params: ['Condition.Title', 'SkipCount', 'MaxResultCount'] },
  addorUpdateIntegralLevel: { verb: 'POST', body: of<unknown>(), accept: false },
  driverLevelSort: { verb: 'POST', accept: false },
  driverSignIn: { verb: 'POST', accept: false },
  getDriverRankList: {
    verb: 'GET',
    params: ['Condition.DriverName', 'Condition.DriverMobileNo', 'SkipCount', 'MaxResultCount'],
  },
  getIntegralListByDriverId: {
    verb: 'GET',
    params: [
      'Condition.DriverId',
      'Condition.StarTime',
      'Condition.EndTime',
      'Condition.Node',
      'SkipCount',
      'MaxResultCount',
    ],
    result: pageOf<IntegralRecordItem>(),
  },
  getDriverIntegralInfo: { verb: 'GET', params: ['DriverId'], result: of<DriverIntegralInfo>() },
});

export const IntegralOrderServiceProxy = controller('Bill/IntegralOrder', {
  getIntegralOrderList: {
    verb: 'GET',
    params: [
      'Condition.OrderCode',
      'Condition.OrderStatus',
      'Condition.GoodsName',
      'Condition.ShopName',
      'Condition.DriverMobileNo',
      'SkipCount',
      'MaxResultCount',
    ],
    result: pageOf<IntegralOrderItem>(),
  },
  getIntegralOrderById: { verb: 'GET', params: ['IntegralOrderId'], result: of<IntegralOrderItem>() },
  exchangeGoods: { verb: 'POST', body: of<ExchangeGoodsInput>(), result: of<Id>() },
  writeOffOrder: { verb: 'POST', body: of<unknown>(), accept: false },
  cancelOrder: { verb: 'POST', body: of<CancelIntegralOrderInput>(), accept: false },
});
