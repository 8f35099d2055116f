import type { screen } from '@testing-library/react-native/pure';
import type { BareSceneKey, SceneKey, SceneParameters } from '@/shell/base/scenes';
import { driverOf, drivers } from '../e2e/client';
import { oilCardOf, refuelingAt } from '../e2e/oil/records';
import type { Platform } from '../server';
import { CONTRACT_FILE } from '../server/agreement/records';
import { evaluation } from '../server/evaluation/records';
import { teamDriver } from '../server/fleet/leader';
import { teamId } from '../server/fleet/records';
import { coal } from '../server/goods/records';
import { exchange } from '../server/mall/goods';
import { VIDEO_FILE } from '../server/mall/records';
import { feedbackRow } from '../server/message/feedback';
import { vehicle } from '../server/vehicle/records';
import { cardInfoOf } from '../server/wallet/banks';
import { ledgerRow } from '../server/wallet/records';
import { feeAsked, safetyCheck } from '../server/waybill/detailRecords';
import { waybill } from '../server/waybill/records';

type Screen = typeof screen;

export type Stop<Key extends SceneKey> = {
  /** The phone of the driver who opens the scene; without it the certified one's. */
  as?: string;
  /** A text, or a check, that tells the scene's content from its empty frame. */
  shows: string | ((screen: Screen) => unknown);
  /** The scene is only used inside a tab, whose page keeps it clear of the system's upper bar. */
  isInTab?: true;
} & (Key extends BareSceneKey ? { params?: SceneParameters[Key] } : { params: SceneParameters[Key] });

/** A row may add the records that it needs to the platform. */
type Rows = { [Key in SceneKey]: (platform: Platform) => Stop<Key> };

const FLEET = teamId(drivers.teamLeader);

export const NOBODY = 'nobody';

/**
 * How each scene is opened, and what it must show then. The browser's tests weigh the scenes by this table too, so it
 * imports nothing that needs Jest.
 */
export const tour: Rows = {
  // A toast of the scene before may still be shown over it.
  SplashView: () => ({
    shows: (screen) => expect(screen.queryAllByText(/./).length).toBe(screen.queryAllByTestId('toast').length),
  }),
  MainScreen: () => ({ shows: '我的' }),
  AD: ({ url }) => ({ params: { ADArrays: [{ imgId: 'pic-advert-start', imgPaht: url }] }, shows: '跳过' }),
  SelectDate: () => ({
    params: { startTime: '2024-02-01', endTime: '2024-02-29', callBack() {} },
    shows: '2024-02-29',
  }),
  MineScreen: () => ({ shows: drivers.certified }),
  CustomerServiceCenter: () => ({ shows: '如何用油卡加油' }),
  SetScreen: () => ({ shows: '退出登录' }),
  AboutUs: () => ({ shows: '公司邮箱' }),
  AccountSafety: () => ({ shows: '账户名称' }),
  SafetyCenter: () => ({ shows: '注销账号' }),
  DeleteAccount: () => ({ shows: '此账户的财产将被冻结' }),
  CancelAccount: () => ({ shows: '3.注销后您此账户的财产将被冻结' }),

  OilManager: () => ({ shows: '找回油卡密码' }),
  MyOil: () => ({ shows: '青岛海晟供应链有限公司' }),
  OilCardWebview: ({ url }) => webPage(`${url}/Html/messages`),
  FindOilPwd: () => ({ shows: '获取验证码' }),
  OilTransactionDetails: (platform) => ({ params: { cardNum: oilCardOf(platform).cardNum }, shows: '+2400.00' }),
  OilItemTransactionDetails: (platform) => ({
    params: { orderId: oilCardOf(platform).payments[0]?.orderId ?? '', isIncome: false, isShowFinish: true },
    shows: '优惠金额',
  }),
  SetOilPreference: () => ({ params: { defaultFuelName: '0#' }, shows: 'B5柴油' }),
  OilStationList: () => ({ params: { defaultFuelName: '0#' }, shows: '鲁运能源工业北路加油站' }),
  OilStationDetail: (platform) => ({ params: { ...refuelingAt(platform, '1'), fuelName: '0#' }, shows: '立即加油' }),
  PaymentCodeRefueling: (platform) => ({
    params: refuelingAt(platform, '0'),
    shows: (screen) => screen.getByLabelText('付款码'),
  }),
  CoBrandedCardRefueling: (platform) => ({ params: refuelingAt(platform, '1'), shows: '立即支付' }),

  FaceWebview: ({ url }) => webPage(`${url}/Html/face`),
  CommonRNWebview: ({ url }) => webPage(`${url}/Html/help`),
  PayWeb: ({ url }) => webPage(`${url}/Html/messages`),
  SignNameWebview: ({ url }) => webPage(`${url}/Html/sign`),
  ContractWebview: ({ url }) => webPage(`${url}/Html/contract`),
  ConsignmentContract: () => ({ shows: webView('/Html/contract') }),
  ComAgreement: () => ({ params: { TypeId: 'privacyProtocol' }, shows: webView('TypeId=privacyProtocol') }),
  AgreementWebview: () => ({ params: { html: '&lt;p&gt;运输协议&lt;/p&gt;' }, shows: webView('<p>运输协议</p>') }),
  DocumentPDF: ({ url }) => ({
    params: {
      url: `${url}/api/services/Auth/File/StaticGetFile?Mode=view&PicViewType=view&IsStatic=true&Id=${CONTRACT_FILE}`,
    },
    shows: webView('html'),
  }),

  LoginScreen: () => ({ as: NOBODY, shows: '忘记密码' }),
  ForgetPassword: () => ({
    as: NOBODY,
    params: { phone: drivers.certified },
    shows: (screen) => screen.getByDisplayValue(drivers.certified),
  }),
  RegScreen: () => ({
    as: NOBODY,
    params: { promotionCode: '8888' },
    shows: (screen) => screen.getByDisplayValue('8888'),
  }),
  WXBindPhoe: () => ({ as: NOBODY, params: { openId: 'openid-new' }, shows: '获取验证码' }),
  ModifyPwd: () => ({ shows: '确认新密码' }),

  // The operator chooses which of its lists comes first, so the button may be that of either list.
  ReceiptPage: () => ({ shows: (screen) => screen.getAllByText(/^(拒绝|预约)$/) }),
  FindGoodsHistoryPage: ({ state }) => {
    const terms = { driverScrambleStatus: 'priced', driverQty: 33, driverTime: first(state.orders).orderDate } as const;
    state.offers.push({ orderId: first(state.orders).id, phone: drivers.certified, terms });
    return { shows: '33吨' };
  },
  RefuseReasonPage: ({ state }) => ({ params: { ConsignmentId: first(state.waybills).id }, shows: '0/150' }),
  OrderTransferOrderSurePage: ({ state }) => ({
    as: drivers.teamLeader,
    params: { item: first(state.waybills) },
    shows: '选择司机',
  }),
  QRCodeScreen: () => ({ shows: '将二维码/条码放入框内，即可自动扫描' }),
  QRCodeResult: () => ({ shows: '请您对准二维码再扫一扫' }),
  SourceOfGoodsPage: ({ state }) => ({
    params: { billCode: first(state.orders).id, findGoods: true },
    shows: '承运商',
  }),
  GrabOrderSurePage: ({ state }) => ({
    params: {
      item: { ...first(state.orders.filter((order) => order.orderPaymentIsOpen)), scrambleClass: 'biddingPrice' },
    },
    shows: '优先装车',
  }),
  RelevantCarLeader: () => ({
    params: { driverTeamList: [{ driverTeamOfDriverId: 'leader', name: '赵卫东', loginAccountName: '13800000004' }] },
    shows: '138****0004',
  }),
  FindGoodsResultPage: () => ({ params: { grabOrdersResult: true }, shows: '前往任务界面' }),

  ShipownerAuth: () => ({ as: drivers.shipOwner, shows: '周长江' }),
  VesselAuth: () => ({ as: drivers.shipOwner, shows: '干散货船' }),

  TaskDetailsPage: ({ state }) => {
    // The waybill has a node due, so that the page loads the sheets in advance. But it is not under way yet: otherwise
    // every later start would open it by itself.
    const own = { ...feeAsked, status: 'goingLoad' as const, carEvaluateDetail: [safetyCheck('zhuangChe')] };
    const shown = waybill(140, drivers.certified, coal, own);
    state.waybills.push(shown);
    return { params: { id: shown.id }, shows: '装车检查' };
  },
  LineUpPage: ({ state }) => ({ params: { id: first(state.waybills).id, shipperName: '华鲁' }, shows: '华鲁装货中心' }),
  CarCheckPage: () => ({ params: { check: safetyCheck('zhuangChe') }, shows: '灭火器' }),
  CarrierProgress: () => ({ params: { consignmentId: 'waybill-2' }, shows: '到装货点' }),

  EvaluateTab: () => ({ params: { ConsignmentId: 'waybill-2', order: {} }, shows: '装卸效率' }),
  Evaluate: () => ({
    params: { ConsignmentId: 'waybill-2', order: { driverName: '华鲁' } },
    shows: '装卸效率',
    isInTab: true,
  }),
  OtherEvaluateResult: () => ({ params: { ConsignmentId: 'waybill-2', isShowTitle: true }, shows: '准时到达' }),
  ComplaintTabPage: () => ({ shows: '投诉' }),
  ComplaintPage: () => ({ params: { ConsignmentId: 'waybill-2' }, shows: '投诉原因' }),
  ComplaintResultPage: ({ state }) => {
    state.evaluations.push(evaluation('waybill-3', 'driverToShipper', [1, 2, 1], { evaluateStatus: 'complaint' }));
    return { params: { ConsignmentId: 'waybill-3' }, shows: '对方申述理由' };
  },
  RepresentationsPage: () => ({ params: { ConsignmentId: 'waybill-3' }, shows: '货主评价' }),

  TaskPage: ({ state }) => {
    state.waybills.push(waybill(80, drivers.certified, coal, { pickUpQrCode: '' }));
    return { shows: '取消运输' };
  },
  OrderQRCode: ({ state }) => ({ params: { item: first(state.waybills) }, shows: '提单号：TD88000001' }),
  Submitabnormal: ({ state }) => ({ params: { ConsignmentId: first(state.waybills).id }, shows: '天气异常' }),
  AbnormalPage: ({ state }) => ({ params: { abnormalList: state.exceptions }, shows: '已通知收货方，请注意安全。' }),
  SubmitReimbursement: ({ state }) => ({
    params: { submitExpenseId: '', consignmentIdList: [first(state.waybills).id] },
    shows: '价税金额',
  }),

  FindGoodsPublicityPage: ({ state }) => ({
    params: { scrambleId: first(state.orders).id, scrambleClass: 'biddingPrice' },
    shows: '周大勇',
  }),
  ScramPublic: () => ({ shows: '今日任务中选名单公示' }),
  ScramPublicList: () => ({ shows: 'HY87000420' }),

  DriverCertification: () => ({ shows: '张建国' }),

  CarAuthList: () => ({ shows: '鲁A7152V' }),
  HandCarAuthList: () => ({ shows: '鲁A22K8挂' }),
  DefaultCarSet: () => ({
    params: { driverPhone: drivers.certified, driverId: `driver-${drivers.certified}` },
    shows: '鲁A7152V',
  }),
  DefaultHandCarSet: () => ({ params: { driverPhone: drivers.certified, callBack() {} }, shows: '鲁A22K8挂' }),
  CarRelationList: () => ({ shows: '鲁B9C403' }),
  addCar: () => ({ params: { record: vehicle('鲁A8K356') }, shows: '准牵引质量' }),
  handCar: () => ({ shows: '资质上传' }),
  CreateCar: () => ({ as: drivers.teamLeader, shows: '颜色类型' }),
  CarRelationDetail: () => ({ params: { carId: 'car-鲁A8K356' }, shows: '鲁A8K356' }),

  CommonWebPage: ({ url }) => webPage(`${url}/Html/messages`),
  BFWebPage: ({ url }) => webPage(`${url}/Html/messages`),
  MSSignAuthWebview: ({ url }) => webPage(`${url}/Html/messages`),
  WSSignWebview: ({ url }) => webPage(`${url}/Html/messages`),
  NewBankList: () => ({ shows: '中国工商银行' }),
  IDCardRelameName: () => ({ shows: '更新宝付实名信息' }),
  PayManager: () => ({ shows: '银行卡管理' }),
  Cashier: () => ({ shows: '银行卡管理' }),
  BankListSelect: () => ({ shows: '银行卡管理' }),
  CheckPhone: () => ({ shows: '银行卡管理' }),
  VerifyPhoneNumber: () => ({ shows: '银行卡管理' }),

  BalanceCash: ({ state }) => ({ params: { bankData: first(state.drivers).wallet.cards }, shows: '全部提现' }),
  BalanceCashDetail: () => ({ params: { orderNumber: 'trade-3', fromCash: true }, shows: 'JY8800000003' }),
  BalanceList: ({ state }) => {
    first(state.drivers).wallet.ledger.unshift(ledgerRow(90, 'moneyIn', 1234));
    return { shows: '+12.34' };
  },
  RechargeDetail: () => ({
    params: { item: { dataSourceId: '', money: 200, transactionStatus_Text: '成功' } },
    shows: '充值成功',
  }),
  BillReceivablesDetails: () => ({
    params: {
      OrganizationCode: 'settlement-1',
      isFromBalanceList: true,
      payData: [{ title: '当前状态', value: '成功' }],
    },
    shows: '华鲁电厂',
  }),
  CheckPayPwd: () => ({ params: { pwdType: 1 }, shows: '请输入原支付密码' }),
  FindPayPwd: () => ({ shows: '新支付密码' }),

  MyCarTeamPage: () => ({ as: drivers.teamLeader, shows: '高明辉' }),
  AddCarPage: () => ({ as: drivers.teamLeader, shows: '鲁A8K356' }),
  CarLeaderShenHePage: ({ state }) => ({
    as: drivers.teamLeader,
    params: { item: memberRow(state, drivers.teamApplicant) },
    shows: '《资金代收协议》',
  }),
  CarTeamSureRelievePage: ({ state }) => ({
    as: drivers.teamLeader,
    params: { item: memberRow(state, drivers.teamLeaver) },
    shows: '家里有事，准备回老家跑短途。',
    isInTab: true,
  }),
  MyAddCarTeamPage: () => ({ as: drivers.teamMember, shows: '赵卫东' }),
  ChooseCarLeader: () => ({ shows: '138****0004' }),
  AgreeEntrustDeductionPage: () => ({ params: { item: { id: FLEET } }, shows: webView('entrustDeductionAgreement') }),
  SubmitCarTeamApplyPage: () => ({ params: { item: { id: FLEET } }, shows: webView('fundCollectionTreaty') }),
  SeeApplyAddTeamPage: () => ({ as: drivers.teamMember, params: { driverTeamId: FLEET }, shows: '司机未上传' }),
  DriverRelieveCarTeamApplyPage: () => ({ as: drivers.teamMember, params: { driverTeamId: FLEET }, shows: '0/300' }),
  MyDriver: ({ state }) => ({
    as: drivers.teamLeader,
    params: { consignmentId: first(state.waybills).id },
    shows: '刘德海',
  }),

  MessageScreen: () => ({ shows: '运费到账' }),
  MessageScreen2: () => ({ shows: '运费到账' }),
  RealTimeDetails: () => ({ params: { id: 'announcement-2' }, shows: '货物运输合同.pdf' }),
  JpushConfig: () => ({ shows: '初始化sdk推送' }),
  Feedback: () => ({ shows: '历史反馈' }),
  FeedbackList: () => ({ shows: '平台已回复' }),
  FeedbackProcess: ({ state }) => ({ params: { item: feedbackRow(first(state.feedbacks)) }, shows: '未解决' }),

  // This operator has the points mall instead of the web shop.
  ShopScreen: () => ({ shows: '加载失败，点击重试' }),
  IntegralShop: () => ({ shows: '安全学习' }),
  MoreShop: () => ({ shows: '车用尿素 10kg' }),
  ShopDetails: ({ state }) => ({ params: { item: first(state.mall.goods) }, shows: webView('订单编号') }),
  ConfirmOrder: ({ state }) => ({ params: { item: first(state.mall.goods) }, shows: '商家地址' }),
  Confirmation: () => ({ params: { id: 'mall-order-1' }, shows: '查看订单' }),
  MyOrder: ({ state }) => {
    exchange(state, drivers.certified, first(state.mall.goods).id, 1);
    return { shows: '取消订单' };
  },
  OrderDetail: ({ state }) => {
    const { id, orderCode } = exchange(state, drivers.certified, first(state.mall.goods).id, 1);
    return { params: { integralOrderId: id }, shows: orderCode };
  },
  MoreActivity: () => ({ shows: (screen) => screen.getAllByLabelText('活动详情') }),
  ActivityDetail: () => ({ params: { node: 'signIn' }, shows: webView('每天可签到一次') }),
  SharePromotionCode: () => ({ shows: (screen) => screen.getByLabelText('推广码') }),
  PointsDetails: () => ({ shows: '每日签到' }),
  SignInToReceivePoints: () => ({ shows: '28' }),
  VideoDetail: () => ({
    params: { id: 'course-1', title: '安全驾驶', videoUrl: VIDEO_FILE, duration: 0 },
    shows: (screen) => screen.getByText('1:00'),
  }),

  BankCardOcr: ({ state }) => {
    state.files.set('bank-card', { type: 'image/jpeg', bytes: new Uint8Array(1) });
    return { params: { imageId: 'bank-card', callBack() {} }, shows: '中国工商银行' };
  },
  AddPersonalCard: () => ({ shows: '持卡人说明' }),
  BankCardInfo: () => ({
    params: { cardNumber: preBound.cardNumber, cardInfo: cardInfoOf(preBound.cardNumber) },
    shows: '中国农业银行',
  }),
  BankDetails: (platform) => ({ params: { bankCard: cardOf(platform) }, shows: '更换银行卡' }),
  UpdateBankCard: (platform) => ({
    params: { bankCard: cardOf(platform) },
    shows: (screen) => screen.getByDisplayValue(cardOf(platform).cardNumber),
  }),
  CardExaminingPage: () => ({ shows: '审核中' }),
  ChooseBankName: () => ({ shows: '中国工商银行济南历城支行' }),
  ChooseBankAddress: () => ({ params: { proviceCode: '370000' }, shows: '青岛市' }),
  PreBindingCard: () => ({ shows: '预留手机号' }),
  SmsAuthentication: () => ({ params: { params: preBound, callBack() {} }, shows: '验证码已发送至 138****0001' }),
  BindBankPA: () => ({ shows: '会员证件号码' }),
  OpenAccountPA: () => ({ shows: '确认支付密码' }),
  OpenWalletPF: () => ({ shows: '银行类型' }),
  OpenWalletWS: () => ({ shows: '持卡人' }),
  OpenWalletZX: () => ({ shows: '确认支付密码' }),
  OpenWalletJS: () => ({ shows: '开户行网点' }),
  OpenWalletNX: () => ({ shows: '开户行省份' }),
  OpenWalletZS: () => ({ shows: '银行名称' }),
  OpenWalletPA_YQZL: () => ({ shows: '开户行网点' }),
  OpenWalletZX_ZNKF: () => ({ shows: '银行名称' }),
  OpenWalletNative: () => ({ shows: '开户行网点' }),
  OpenWalletZS_TM: () => ({ params: { isOpen: true }, shows: '确认支付密码' }),
  OpenWalletMS: () => ({ params: { isOpen: true }, shows: '性别' }),
  OpenWalletPFECG: () => ({ params: { isOpen: true }, shows: '安全手机号' }),
  OpenWalletVirtualWallet: () => ({ shows: '银行卡号' }),
};

const preBound = { cardNumber: '6228480402564890018', phoneNumber: drivers.certified };

const cardOf = (platform: Platform) => first(driverOf(platform, drivers.certified).wallet.cards);

function memberRow(state: Platform['state'], phone: string) {
  const member = first(state.drivers.filter((driver) => driver.phone === phone));
  return teamDriver(state, { member, membership: first(member.memberships) });
}

function first<Item>([item]: readonly Item[]) {
  if (!item) throw new Error('The platform has no such record.');
  return item;
}

/** Checks that the system's web view is shown, and that its source contains this text. */
const webView = (text: string) => (screen: Screen) => {
  const { props } = screen.root.find(({ type }) => String(type) === 'RNCWebView');
  expect(JSON.stringify(props.newSource)).toContain(text);
};

const webPage = (url: string) => ({ params: { url }, shows: webView(url) });
