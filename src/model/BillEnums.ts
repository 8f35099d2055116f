/** Enumerations of orders, waybills, payments and the points mall. Members travel as these texts, letter for letter. */

export const AccountType = {
  None: 'none',
  Enterprise: 'enterprise',
  Person: 'person',
  Plate: 'plate',
  Promoter: 'promoter',
  RiskContorler: 'riskContorler',
  Staff: 'staff',
  ShipOwner: 'shipOwner',
} as const;

/**
 * `as const` narrows each value to its own literal and makes the properties read-only to the
 * compiler: ActivityNodeEnum.SignIn has the type 'signIn', not string. At run time this is still
 * an ordinary, unfrozen object, so nothing stops untyped code from writing to it.
 */
export const ActivityNodeEnum = {
  None: 'none',
  SignIn: 'signIn',
  Accept: 'accept',
  Load: 'load',
  Arrived: 'arrived',
  Backout: 'backout',
  CancelExchange: 'cancelExchange',
  Exchange: 'exchange',
  CancelOrder: 'cancelOrder',
} as const;

/**
 * Refunds have three states of their own here, while AggregationPayTransactionStatusEnum has the
 * single text 'refund'. None, Pay, Paying, Success and Fail read the same in both, so a mix-up
 * shows only once a refund starts.
 */
export const AggregationPayConsignmentStatusEnum = {
  None: 'none',
  Pay: 'pay',
  Paying: 'paying',
  Success: 'success',
  Fail: 'fail',
  Refunding: 'refunding',
  RefundSuccess: 'refundSuccess',
  RefundFail: 'refundFail',
} as const;

export const AggregationPayDataSourceTypeEnum = {
  None: 'none',
  RobConsignment: 'robConsignment',
  OrderConsignment: 'orderConsignment',
  AutoRefund: 'autoRefund',
  ManaulRefund: 'manaulRefund',
} as const;

/**
 * One 'refund' value stands against the three refund states of
 * AggregationPayConsignmentStatusEnum. Copying a status from there needs a mapping, because
 * 'refunding', 'refundSuccess' and 'refundFail' match no member here.
 */
export const AggregationPayTransactionStatusEnum = {
  None: 'none',
  Pay: 'pay',
  Paying: 'paying',
  Success: 'success',
  Fail: 'fail',
  Refund: 'refund',
} as const;

/**
 * None is the non-empty text 'none' and therefore truthy. A check such as `if (status)` passes for
 * it, so compare with AgreementStatus.None explicitly. The same holds for every None in these
 * enumerations.
 */
export const AgreementStatus = {
  None: 'none',
  Used: 'used',
  Unuse: 'unuse',
} as const;

/**
 * All takes the place that None has in most of the other enumerations, so a test against 'none'
 * matches nothing here. 'carrierTransferOrderAgreement' is also a member of HelpCenterEnum, and
 * the text alone does not tell which of the two a value came from.
 */
export const AgreementTemplateTypeEnums = {
  All: 'all',
  CarrierDriverAgreement: 'carrierDriverAgreement',
  PlatformCarrierAgreement: 'platformCarrierAgreement',
  ShipperPlatformtoCarrierAgreement: 'shipperPlatformtoCarrierAgreement',
  PlatformCarriertoDriverAgreement: 'platformCarriertoDriverAgreement',
  CaptaintoDriverAgreement: 'captaintoDriverAgreement',
  DriverStatementAgreement: 'driverStatementAgreement',
  DriverEntrustDeductionAgreement: 'driverEntrustDeductionAgreement',
  ShipperToDriverAgreement: 'shipperToDriverAgreement',
  CarrierTransferOrderAgreement: 'carrierTransferOrderAgreement',
} as const;

/**
 * Apart from None, key and value are the same Chinese text, so a received value can be used
 * directly as a key: '化工品' finds itself. 'none' is the exception, as the key is None and the
 * lookup gives undefined.
 */
export const Alct_GoodsPropertyTypeCode_Enum = {
  None: 'none',
  动物类产品: '动物类产品',
  植物产品: '植物产品',
  动植物油及制品: '动植物油及制品',
  烟酒食品饮料: '烟酒食品饮料',
  矿产品: '矿产品',
  化工品: '化工品',
  塑料橡胶及制品: '塑料橡胶及制品',
  皮类及制品: '皮类及制品',
  木制及稻草木制品: '木制及稻草木制品',
  木浆纤维纸类: '木浆纤维纸类',
  纺织制品: '纺织制品',
  鞋帽伞杖鞭及羽毛制品: '鞋帽伞杖鞭及羽毛制品',
  石料水泥陶瓷玻璃等制品: '石料水泥陶瓷玻璃等制品',
  珠宝首饰: '珠宝首饰',
  金属及制品: '金属及制品',
  机械电气音响设备及零件: '机械电气音响设备及零件',
  车辆船舶航空器及有关运输设备: '车辆船舶航空器及有关运输设备',
  精密仪器及设备: '精密仪器及设备',
  武器弹药及零件: '武器弹药及零件',
  杂项制品: '杂项制品',
  艺术品收藏品及古物: '艺术品收藏品及古物',
  特殊交易品及未分类商品: '特殊交易品及未分类商品',
} as const;

/**
 * The three classes are general cargo, frozen goods and dangerous goods. The Chinese text is
 * itself the value that travels, so a translated label belongs in the display, not here.
 */
export const Alct_cargoTypeClassificationCode_Enum = {
  None: 'none',
  普货: '普货',
  冷冻品: '冷冻品',
  危险品: '危险品',
} as const;

export const ApplyInvoceTypeEnum = {
  None: 'none',
  Apply: 'apply',
  ApplyPlatform: 'applyPlatform',
} as const;

/**
 * The widest of the assignment sets. SourceOrderImplementWay has all of these except Subcontract,
 * and CarrierOrderMode keeps just None, Assign and Delegate, so a value can move from those sets
 * to this one unchanged but not always back.
 */
export const AssignMode = {
  None: 'none',
  Assign: 'assign',
  Bidding: 'bidding',
  Scramble: 'scramble',
  Delegate: 'delegate',
  Driver: 'driver',
  Subcontract: 'subcontract',
} as const;

/**
 * The positive outcome is 'audited' here, but 'auditSuccess' in InvoiceConsignmentAuditStatusEnum
 * and RequestInvoiceAuditStatusEnum. A shared check for a passed audit has to know which set the
 * value belongs to.
 */
export const AuditStatusEnum = {
  None: 'none',
  Auditing: 'auditing',
  Audited: 'audited',
  AuditFailed: 'auditFailed',
} as const;

export const BalanceTradeTypeEnum = {
  None: 'none',
  Recharge: 'recharge',
  Withdraw: 'withdraw',
  MoneyIn: 'moneyIn',
  MoneyOut: 'moneyOut',
} as const;

/**
 * Cube is the one member that ValuationBalanceTypeEnum lacks. The other texts are equal, so values
 * pass between the two until a 'cube' turns up.
 */
export const BalanceTypeEnum = {
  None: 'none',
  Load: 'load',
  Sign: 'sign',
  Pricing: 'pricing',
  MinWeight: 'minWeight',
  Cube: 'cube',
} as const;

/**
 * The value lowers just the first letter of the key, also for abbreviations: DC becomes 'dC' and
 * SCC becomes 'sCC'. Neither 'DC' nor 'dc' would match.
 */
export const BankCardTypeEnum = {
  None: 'none',
  DC: 'dC',
  CC: 'cC',
  SCC: 'sCC',
  PC: 'pC',
} as const;

/**
 * There is no None, so an unset bank has no text of its own. 其他银行 means "other banks" and stands
 * for whatever is not 浦发.
 */
export const BankType = {
  浦发: '浦发',
  其他银行: '其他银行',
} as const;

/**
 * Needless and Reviewed are separate values. A test for 'reviewed' alone leaves out bills marked
 * 'needless', so code asking whether a review is still outstanding has to consider both.
 */
export const BillReviewStatusEnum = {
  None: 'none',
  Initiator: 'initiator',
  Watting: 'watting',
  Reviewable: 'reviewable',
  BackPrevious: 'backPrevious',
  Reviewed: 'reviewed',
  Needless: 'needless',
} as const;

/**
 * Lowering the first letter leaves the rest untouched, underscores and capitals included:
 * B_InvestMoney gives 'b_InvestMoney', Pre_FB gives 'pre_FB' and KPSQ gives 'kPSQ'. PrePay and
 * PrePayConfirm are different bills, so match on the full text and not on a prefix.
 */
export const BillType = {
  None: 'none',
  Project: 'project',
  SourceOrder: 'sourceOrder',
  CarrierOrder: 'carrierOrder',
  Consignment: 'consignment',
  Statement: 'statement',
  SettleAccount: 'settleAccount',
  Pay: 'pay',
  CaptialFlow: 'captialFlow',
  PrePay: 'prePay',
  PrePayConfirm: 'prePayConfirm',
  B_InvestMoney: 'b_InvestMoney',
  Refund: 'refund',
  FB: 'fB',
  Pre_FB: 'pre_FB',
  KPSQ: 'kPSQ',
  FlowAuth: 'flowAuth',
  SK: 'sK',
  TK: 'tK',
} as const;

export const BusinessRoleEnum = {
  None: 'none',
  Shipper: 'shipper',
  Carrier: 'carrier',
  Driver: 'driver',
  Platform: 'platform',
  Agen: 'agen',
} as const;

/**
 * Not and None are two different values, 'not' and 'none'. None is declared last, and
 * Object.values follows declaration order, so a list built from this object starts with 'not'
 * rather than with the empty choice.
 */
export const CarEvaluateEnum = {
  Not: 'not',
  Adopt: 'adopt',
  Reject: 'reject',
  None: 'none',
} as const;

/**
 * These are the short forms 'zhuang' and 'shou', whereas CarEvaluateTypeEnum has 'zhuangChe' and
 * 'shouChe'. A filter value from here never equals a type from there without a mapping, and All
 * has no counterpart in that set.
 */
export const CarEvaluateInfoTypeEnum = {
  All: 'all',
  Zhuang: 'zhuang',
  Shou: 'shou',
} as const;

export const CarEvaluateTypeEnum = {
  None: 'none',
  ZhuangChe: 'zhuangChe',
  ShouChe: 'shouChe',
} as const;

/**
 * Bank card, Alipay, 宝付 and 宝付 balance. The last text begins with the third, so compare for
 * equality: a prefix test on '宝付' would catch '宝付_余额' as well.
 */
export const CardModelEnum = {
  None: 'none',
  银行卡: '银行卡',
  支付宝: '支付宝',
  宝付: '宝付',
  宝付_余额: '宝付_余额',
} as const;

export const CardTypeEnum = {
  None: 'none',
  Personal: 'personal',
  Enterprise: 'enterprise',
  Agent: 'agent',
  Platform: 'platform',
} as const;

/**
 * None, Some and All read as a scale of damage. No further text is left for "not recorded yet", so
 * such a state must be held outside this value.
 */
export const CargoDamageTypeEnum = {
  None: 'none',
  Some: 'some',
  All: 'all',
} as const;

export const CarrierOrderMode = {
  None: 'none',
  Assign: 'assign',
  Delegate: 'delegate',
} as const;

/**
 * The texts differ from those of EnumPatternSetNotifyType: 'belongDriver' and 'allDriver' here,
 * 'belong' and 'all' there. Carrier has no counterpart in that set.
 */
export const CarrierOrderPatternSetNotifyTypeEnum = {
  None: 'none',
  BelongDriver: 'belongDriver',
  AllDriver: 'allDriver',
  Carrier: 'carrier',
} as const;

/**
 * A reduced set for searching: CarrierOrderStatus also has Backout, Canceled and Discard, which
 * cannot be asked for with a value from here.
 */
export const CarrierOrderSearchStatus = {
  None: 'none',
  WaitAccept: 'waitAccept',
  Refused: 'refused',
  Accepted: 'accepted',
  Running: 'running',
  Scheduled: 'scheduled',
  Finish: 'finish',
} as const;

/**
 * Each text of CarrierOrderSearchStatus appears here unchanged, so a search value can be compared
 * directly with a stored one. 'canceled' is this set's own form; TransportStatusEnum and
 * ConsignmentSearchStatus use 'cancel'.
 */
export const CarrierOrderStatus = {
  None: 'none',
  WaitAccept: 'waitAccept',
  Backout: 'backout',
  Canceled: 'canceled',
  Refused: 'refused',
  Accepted: 'accepted',
  Running: 'running',
  Scheduled: 'scheduled',
  Finish: 'finish',
  Discard: 'discard',
} as const;

/**
 * App is 'app' here, but ConsignmentDataFrom.APP is 'aPP' and WalletDataFromEnum has 'aPP端'. The
 * origin of a record therefore cannot be compared across these sets as plain text.
 */
export const ChannelMode = {
  None: 'none',
  SmallPro: 'smallPro',
  App: 'app',
  Web: 'web',
  Import: 'import',
  Assist: 'assist',
  HybCreateOrder: 'hybCreateOrder',
  FromInterFace: 'fromInterFace',
} as const;

/**
 * Confirm, Confirming and Confirmed are three separate states whose texts share a stem. Testing
 * for 'confirm' does not cover a confirmed record, and a prefix test would merge all three.
 */
export const ConfirmStatusEnum = {
  None: 'none',
  Confirm: 'confirm',
  Confirming: 'confirming',
  Confirmed: 'confirmed',
} as const;

/**
 * A selection from ConsignmentProcessStatus with equal texts. Of the refusals just CarrierRefused
 * is offered, so driver and shipper refusals cannot be selected through this set.
 */
export const ConsignmentAbnormalSearchStatus = {
  None: 'none',
  Backout: 'backout',
  WaitAccept: 'waitAccept',
  GoingLoad: 'goingLoad',
  Loadable: 'loadable',
  OnRoad: 'onRoad',
  Arrived: 'arrived',
  CarrierRefused: 'carrierRefused',
} as const;

export const ConsignmentDataFrom = {
  None: 'none',
  PC: 'pC',
  APP: 'aPP',
} as const;

export const ConsignmentEvaluateVisibility = {
  None: 'none',
  DisabledEvaluate: 'disabledEvaluate',
  AllowEvaluate: 'allowEvaluate',
  Evaluated: 'evaluated',
} as const;

/**
 * Refusal is split by party into DriverRefused, CarrierRefused and ShipperRefused, where
 * ConsignmentSearchStatus has one 'refused'. The texts carry no order of progress: 'arrived' <
 * 'loadable' is true as a string comparison although Arrived is declared later. Code that needs
 * "at least this far" must keep its own ranking.
 */
export const ConsignmentProcessStatus = {
  None: 'none',
  DriverRefused: 'driverRefused',
  Backout: 'backout',
  DriverCancel: 'driverCancel',
  WaitAccept: 'waitAccept',
  GoingLoad: 'goingLoad',
  Loadable: 'loadable',
  OnRoad: 'onRoad',
  Rebilling: 'rebilling',
  Closed: 'closed',
  Arrived: 'arrived',
  Acceptance: 'acceptance',
  ReAcceptance: 'reAcceptance',
  CarrierRefused: 'carrierRefused',
  ShipperRefused: 'shipperRefused',
  CarrierSended: 'carrierSended',
  ShipperConfirm: 'shipperConfirm',
} as const;

/**
 * Every text here also occurs in TransportStatusEnum, which adds Closed, Backout, Discard and the
 * four waiting states around giving to a driver and prepaying. Records in those states match no
 * search value from this set.
 */
export const ConsignmentSearchStatus = {
  None: 'none',
  Refused: 'refused',
  Cancel: 'cancel',
  WaitAccept: 'waitAccept',
  GoingLoad: 'goingLoad',
  Loadable: 'loadable',
  OnRoad: 'onRoad',
  Exception: 'exception',
  Arrived: 'arrived',
  Acceptance: 'acceptance',
} as const;

/**
 * 'sourceOrder' and 'carrierOrder' are the same texts as in BillType, so a channel can be compared
 * with a bill type directly.
 */
export const CreateChannelEnum = {
  None: 'none',
  SourceOrder: 'sourceOrder',
  CarrierOrder: 'carrierOrder',
} as const;

export const CredentialEnum = {
  None: 'none',
  DriverAcceptNode: 'driverAcceptNode',
  Load: 'load',
} as const;

export const DataPayChannelEnum = {
  None: 'none',
  GuiZhouDataPay: 'guiZhouDataPay',
} as const;

/**
 * Enable is shared with PublicIsEnabled, but the opposite is 'disable' here and 'prohibit' there.
 * Test for the enabled text if one check has to serve both.
 */
export const DataPayStatusEnum = {
  None: 'none',
  Enable: 'enable',
  Disable: 'disable',
} as const;

/**
 * The values are words, not numbers, so comparing with 3 or 4 never matches.
 */
export const DataPayTypeEnum = {
  None: 'none',
  Three: 'three',
  Four: 'four',
} as const;

/**
 * Recharge, withdrawal, prepayment, settlement payment, invoicing payment and on-account entries.
 * BalanceTradeTypeEnum names the first two 'recharge' and 'withdraw', so joining records from both
 * needs a mapping.
 */
export const DataSourceTypeEnum = {
  None: 'none',
  充值: '充值',
  提现: '提现',
  预付支付: '预付支付',
  结算支付: '结算支付',
  开票支付: '开票支付',
  挂账: '挂账',
} as const;

export const DistanceTypeEnum = {
  None: 'none',
  NoFast: 'noFast',
} as const;

/**
 * Sort key and direction are packed into one text, so reversing a sort means picking another
 * member. Do not build the text by swapping the ending: 'averageDisAsc' would give
 * 'averageDisDesc', which is not a member, as the descending one is 'averageDesc'.
 */
export const DriverScrambleOrderTypeEnum = {
  None: 'none',
  TimeAsc: 'timeAsc',
  TimeDesc: 'timeDesc',
  PriceAsc: 'priceAsc',
  PriceDesc: 'priceDesc',
  AverageDisAsc: 'averageDisAsc',
  AverageDesc: 'averageDesc',
} as const;

/**
 * The same texts as SourceOrderCarrierBiddingStatus plus AssginTurcked. A switch shared by both
 * sets needs an extra branch for 'assginTurcked'.
 */
export const DriverScrambleStatus = {
  None: 'none',
  Priced: 'priced',
  Winning: 'winning',
  Bidders: 'bidders',
  Closed: 'closed',
  AssginTurcked: 'assginTurcked',
} as const;

/**
 * Synchronous and asynchronous. With no None in the set, a missing value has to be handled before
 * a member is compared.
 */
export const EPayBackType = {
  同步: '同步',
  异步: '异步',
} as const;

/**
 * 付款到平台 is a payment to the platform and 平台支付到 a payment from it; the words are close but the
 * money goes the opposite way. Check the direction before reusing one for the other.
 */
export const EPayCenterNode = {
  None: 'none',
  开通: '开通',
  充值: '充值',
  提现: '提现',
  付款到平台: '付款到平台',
  平台支付到: '平台支付到',
  划拨支付: '划拨支付',
  点对点支付: '点对点支付',
  支付中心: '支付中心',
  支付查询相关: '支付查询相关',
  支付确认: '支付确认',
} as const;

/**
 * Besides None, just 开通, 充值 and 提现 have the same text in EPayCenterNode. Recharge and withdrawal
 * appear here three times each: the action (充值), its management view (充值管理) and its detail list
 * (充值明细). A substring test for '充值' would hit all three.
 */
export const EPayCenterViewNode = {
  None: 'none',
  开通: '开通',
  支付中心管理: '支付中心管理',
  充值管理: '充值管理',
  充值: '充值',
  提现管理: '提现管理',
  提现: '提现',
  银行绑卡: '银行绑卡',
  设置支付密码: '设置支付密码',
  验证支付密码: '验证支付密码',
  充值明细: '充值明细',
  提现明细: '提现明细',
  支付明细: '支付明细',
  修改支付密码: '修改支付密码',
  重置密码: '重置密码',
  支付: '支付',
  银行卡管理: '银行卡管理',
  支付通道: '支付通道',
  免短签约: '免短签约',
  预绑银行卡: '预绑银行卡',
  解绑银行卡: '解绑银行卡',
} as const;

/**
 * Pending, processing, succeeded, awaiting confirmation, partly paid and failed. "Not 失败" is no
 * proof of success, since four further states, 部分已支付 among them, are neither success nor failure.
 */
export const ETransactionStatus = {
  None: 'none',
  待处理: '待处理',
  处理中: '处理中',
  成功: '成功',
  待确认: '待确认',
  部分已支付: '部分已支付',
  失败: '失败',
} as const;

export const EViewType = {
  None: 'none',
  Orvik: 'orvik',
  Url: 'url',
  Form: 'form',
} as const;

/**
 * Orvik keeps its capital letter in this set, while EViewType.Orvik is 'orvik'. Since comparison
 * is case-sensitive, the two are not interchangeable. 浦发 and 浦发E存管 are separate channels, as are
 * 中信 and 中信智能快付, so match the whole text.
 */
export const EWalletChannel = {
  None: 'none',
  Orvik: 'Orvik',
  宝付: '宝付',
  浦发: '浦发',
  民生: '民生',
  网商: '网商',
  中信: '中信',
  农业银行: '农业银行',
  招商银行: '招商银行',
  建设银行: '建设银行',
  招商交易管家: '招商交易管家',
  中国银行: '中国银行',
  虚拟钱包: '虚拟钱包',
  平安钱包: '平安钱包',
  浦发E存管: '浦发E存管',
  平安银企直联: '平安银企直联',
  中信智能快付: '中信智能快付',
} as const;

/**
 * Enabled, deleted and disabled. Deletion is a status like the others, so a filter that merely
 * excludes 停用 still lets deleted wallets through.
 */
export const EWalletStatus = {
  None: 'none',
  启用: '启用',
  删除: '删除',
  停用: '停用',
} as const;

/**
 * Platform, enterprise, personal and operations wallets, in that order.
 */
export const EWalletType = {
  None: 'none',
  平台钱包: '平台钱包',
  企业钱包: '企业钱包',
  个人钱包: '个人钱包',
  运营钱包: '运营钱包',
} as const;

/**
 * 'belong' and 'all' look like the members of CarrierOrderPatternSetNotifyTypeEnum, but that set
 * has 'belongDriver' and 'allDriver'. Convert by member when passing a setting from one to the
 * other.
 */
export const EnumPatternSetNotifyType = {
  None: 'none',
  Belong: 'belong',
  All: 'all',
} as const;

export const EvaluateDirectionEnum = {
  Shipper: 'shipper',
  DriverToShipper: 'driverToShipper',
  ToPlatform: 'toPlatform',
} as const;

export const EvaluateStatusEnum = {
  Evaluate: 'evaluate',
  Complaint: 'complaint',
} as const;

/**
 * The finished state is 'evaluationed' here and 'evaluated' in ConsignmentEvaluateVisibility.
 * Complaints get a state of their own, so a record with 'complainted' fails a test for
 * 'evaluationed'.
 */
export const EvaluationStatusForDriver = {
  None: 'none',
  Unevaluated: 'unevaluated',
  Evaluationed: 'evaluationed',
  Complainted: 'complainted',
} as const;

/**
 * 'closed' and 'rebilling' are also texts of ConsignmentProcessStatus. The string does not show
 * which of the two fields it was read from, so keep the variables apart.
 */
export const ExceptionReplyerStatus = {
  None: 'none',
  Closed: 'closed',
  Undisposed: 'undisposed',
  NoGoods: 'noGoods',
  Rebilling: 'rebilling',
} as const;

export const ExceptionShipperStatus = {
  None: 'none',
  Confirmable: 'confirmable',
  Confirmed: 'confirmed',
} as const;

export const ExceptionTypeEnum = {
  None: 'none',
  Loading: 'loading',
  Truck: 'truck',
  Goods: 'goods',
  Weather: 'weather',
  Traffic: 'traffic',
  Other: 'other',
} as const;

/**
 * The text for a failed outcome varies between sets: 'failure' here and in
 * OilCardConsumePayStatus, 'fail' in Tax_PushStatusEnum, 'failed' in InvoicePayStatusEnum. Refer
 * to the member of the right set instead of typing the string.
 */
export const ExecResultEnum = {
  None: 'none',
  Success: 'success',
  Failure: 'failure',
} as const;

export const ExpectInsuredSearchStatus = {
  None: 'none',
  Agreed: 'agreed',
  NoInsured: 'noInsured',
} as const;

/**
 * Agreed is shared with ExpectInsuredSearchStatus, but 'suspend' exists just here and 'noInsured'
 * just there. A search value cannot be compared with a stored status in those cases.
 */
export const ExpectInsuredStatus = {
  None: 'none',
  Agreed: 'agreed',
  Suspend: 'suspend',
} as const;

export const FeeRateTypeEnum = {
  None: 'none',
  Consignment: 'consignment',
  Settlement: 'settlement',
} as const;

export const FindGoodsOrderTypeEnum = {
  None: 'none',
  Distance: 'distance',
} as const;

/**
 * The position of the party changes within the set: 'carrierSettleAccount' and
 * 'shipperSettleAccount', but 'settleAccountPlatform' and 'settleAccountAgent'. Joining a party
 * and a document name would therefore miss some branches; choose the member explicitly. Receipts
 * and adjustments have all four parties, car evaluation just platform and agent.
 */
export const FlowAuthBranchEnum = {
  None: 'none',
  ReceiptCarrier: 'receiptCarrier',
  ReceiptShipper: 'receiptShipper',
  ReceiptPlatform: 'receiptPlatform',
  ReceiptAgent: 'receiptAgent',
  CarrierSettleAccount: 'carrierSettleAccount',
  ShipperSettleAccount: 'shipperSettleAccount',
  SettleAccountPlatform: 'settleAccountPlatform',
  SettleAccountAgent: 'settleAccountAgent',
  DriverPay: 'driverPay',
  EnterprisePay: 'enterprisePay',
  OrderPrice: 'orderPrice',
  AdjustmentCarrier: 'adjustmentCarrier',
  AdjustmentShipper: 'adjustmentShipper',
  AdjustmentPlatform: 'adjustmentPlatform',
  AdjustmentAgent: 'adjustmentAgent',
  ProxyChargingPlatform: 'proxyChargingPlatform',
  EnterpriseWithdraw: 'enterpriseWithdraw',
  DriverWithdraw: 'driverWithdraw',
  CarEvaluatePlatform: 'carEvaluatePlatform',
  CarEvaluateAgent: 'carEvaluateAgent',
} as const;

/**
 * The positive result is 'approval', where CarEvaluateEnum uses 'adopt'. 'reject' is the same text
 * in both.
 */
export const FlowAuthStatusEnum = {
  None: 'none',
  Checking: 'checking',
  Approval: 'approval',
  Reject: 'reject',
} as const;

export const GoodsListingEnum = {
  None: 'none',
  Listing: 'listing',
  DeListing: 'deListing',
} as const;

/**
 * Members and texts equal those of GoodsUnitTypeEnum. TypeScript compares literal types by their
 * text, so passing a unit where a price type is expected compiles without complaint.
 */
export const GoodsPriceTypeEnum = {
  None: 'none',
  Ton: 'ton',
  Cube: 'cube',
  Square: 'square',
  Other: 'other',
} as const;

/**
 * Keep in step with GoodsPriceTypeEnum if code relies on the two being interchangeable: nothing
 * links them, and a member added to one does not reach the other.
 */
export const GoodsUnitTypeEnum = {
  None: 'none',
  Ton: 'ton',
  Cube: 'cube',
  Square: 'square',
  Other: 'other',
} as const;

export const HandleResultEnum = {
  None: 'none',
  Veto: 'veto',
  Establish: 'establish',
  NoHandle: 'noHandle',
} as const;

/**
 * 'noHandle' is also a member of HandleResultEnum. Status and result are separate sets, and this
 * one text fits both, so the compiler will not notice if the two fields are swapped for that
 * value.
 */
export const HandleStatusEnum = {
  None: 'none',
  PendingDisposal: 'pendingDisposal',
  Processed: 'processed',
  NoHandle: 'noHandle',
} as const;

/**
 * Fund collection and entrusted deduction each have an Agreement and a Treaty, which are different
 * entries. 'carrier2DriverAgreement' is a text of its own and does not equal
 * 'carrierDriverAgreement' in AgreementTemplateTypeEnums.
 */
export const HelpCenterEnum = {
  None: 'none',
  RegistrationAgreement: 'registrationAgreement',
  ProjectAgreement: 'projectAgreement',
  LegalDeclaration: 'legalDeclaration',
  AboutUs: 'aboutUs',
  BankAgreement: 'bankAgreement',
  PrivacyProtocol: 'privacyProtocol',
  ScoringRules: 'scoringRules',
  ExitMechanism: 'exitMechanism',
  EnterpriseAgreement: 'enterpriseAgreement',
  DriveAgreement: 'driveAgreement',
  FundCollectionAgreement: 'fundCollectionAgreement',
  FundCollectionTreaty: 'fundCollectionTreaty',
  CarrierAgreement: 'carrierAgreement',
  DriverStatement: 'driverStatement',
  PricingRule: 'pricingRule',
  CancellationAccount: 'cancellationAccount',
  EntrustDeductionAgreement: 'entrustDeductionAgreement',
  EntrustDeductionTreaty: 'entrustDeductionTreaty',
  OpeningInstructions: 'openingInstructions',
  CarrierTransferOrderAgreement: 'carrierTransferOrderAgreement',
  SafetyNotice: 'safetyNotice',
  Carrier2DriverAgreement: 'carrier2DriverAgreement',
} as const;

/**
 * Equal to InsuredStatus in members and texts, so a search value can be compared directly with a
 * stored status. A new status has to be added to both, or it cannot be searched for.
 */
export const InsuredSearchStatus = {
  None: 'none',
  Uninsured: 'uninsured',
  Insuring: 'insuring',
  InsuredFailure: 'insuredFailure',
  Insured: 'insured',
  Abandoned: 'abandoned',
  Cancelling: 'cancelling',
  Retired: 'retired',
} as const;

export const InsuredStatus = {
  None: 'none',
  Uninsured: 'uninsured',
  Insuring: 'insuring',
  InsuredFailure: 'insuredFailure',
  Insured: 'insured',
  Abandoned: 'abandoned',
  Cancelling: 'cancelling',
  Retired: 'retired',
} as const;

/**
 * Pay stands beside WaitPay with no Payed member, unlike PayStatusEnum, which has Pay, Paying and
 * Payed. The text 'pay' therefore should not be run through one helper for both sets.
 */
export const IntegralOrderStatusEnum = {
  None: 'none',
  WaitPay: 'waitPay',
  Pay: 'pay',
  Cancel: 'cancel',
} as const;

/**
 * AuditFailed has no counterpart in RequestInvoiceAuditStatusEnum, which has WaitSubmit and
 * Cancled instead. 'waitAudit' and 'auditSuccess' are common to both.
 */
export const InvoiceConsignmentAuditStatusEnum = {
  None: 'none',
  WaitAudit: 'waitAudit',
  AuditFailed: 'auditFailed',
  AuditSuccess: 'auditSuccess',
} as const;

export const InvoicePayStatusEnum = {
  None: 'none',
  NonPay: 'nonPay',
  Paying: 'paying',
  Failed: 'failed',
  Payed: 'payed',
} as const;

/**
 * NonOpened, Opening and Opened are distinct texts that all contain the same word, so a
 * case-insensitive substring test would not separate them. OpenFail and Cancled are two different
 * ways of ending without an opened invoice.
 */
export const InvoiceStatusEnum = {
  None: 'none',
  NonOpened: 'nonOpened',
  Opening: 'opening',
  Opened: 'opened',
  OpenFail: 'openFail',
  Cancled: 'cancled',
} as const;

export const InvoiceTypeEnum = {
  Normal: 'normal',
  NuoNuo: 'nuoNuo',
} as const;

/**
 * ScrambleClassEnum with Normal added. The three other kinds have equal texts, so they can be
 * matched against that set directly, while 'normal' cannot.
 */
export const IsOnlyShowOrderEnum = {
  None: 'none',
  Normal: 'normal',
  Appointment: 'appointment',
  BiddingPrice: 'biddingPrice',
  TelReserve: 'telReserve',
} as const;

/**
 * The values are strings, not booleans. IsOpen.False is 'false', which is truthy, so `if (value)`
 * passes for it; compare with IsOpen.True instead. All is a third state that a boolean could not
 * hold.
 */
export const IsOpen = {
  All: 'all',
  True: 'true',
  False: 'false',
} as const;

export const IsPrePayEnum = {
  None: 'none',
  PrePay: 'prePay',
  HavePrePay: 'havePrePay',
} as const;

/**
 * Three texts, despite the yes-or-no name. 'noStrict' and 'none' are both truthy and not equal, so
 * test for Strict itself.
 */
export const IsStrictEnum = {
  None: 'none',
  Strict: 'strict',
  NoStrict: 'noStrict',
} as const;

export const LevelRuleEnum = {
  None: 'none',
  Percent: 'percent',
  Score: 'score',
} as const;

/**
 * ShipperAndCarrier is a value of its own. An equality test for 'shipper' misses both it and
 * 'all', so a check whether a limit covers shippers has to consider three members.
 */
export const LimitDeafultEnum = {
  None: 'none',
  All: 'all',
  Driver: 'driver',
  Platform: 'platform',
  Agent: 'agent',
  Carrier: 'carrier',
  Shipper: 'shipper',
  ShipperAndCarrier: 'shipperAndCarrier',
  Promoter: 'promoter',
  Business: 'business',
  NaturalPerson: 'naturalPerson',
  RiskOfficer: 'riskOfficer',
} as const;

/**
 * No and None are different values, 'no' and 'none'. A prefix test on 'no' would match both.
 */
export const LinePayableEnum = {
  None: 'none',
  No: 'no',
  Amount: 'amount',
  Scale: 'scale',
} as const;

export const LineTypeEnum = {
  None: 'none',
  Common: 'common',
  Regular: 'regular',
  Voluntarily: 'voluntarily',
} as const;

/**
 * The outcomes are 'pass' and 'noPass', not the 'audited' and 'auditFailed' of AuditStatusEnum, so
 * helpers written for one set do not work on the other.
 */
export const LoadAditEnum = {
  None: 'none',
  Wait: 'wait',
  Pass: 'pass',
  NoPass: 'noPass',
} as const;

export const LossUnitEnum = {
  None: 'none',
  Milli: 'milli',
  Kg: 'kg',
} as const;

export const ManagerFeeTypeEnum = {
  None: 'none',
  FixMoney: 'fixMoney',
  Rate: 'rate',
} as const;

/**
 * RoundUp and Rounded are separate choices with similar names, so take care not to swap them. The
 * place at which the figure is cut is a second setting, held in MantissaWayEnum.
 */
export const MantissaTypeEnum = {
  None: 'none',
  EraseZeros: 'eraseZeros',
  RoundUp: 'roundUp',
  Rounded: 'rounded',
} as const;

export const MantissaWayEnum = {
  None: 'none',
  DecimalPlaces: 'decimalPlaces',
  SingleDigits: 'singleDigits',
} as const;

/**
 * Baidu, Gaode and TianDitu are the map services that TrackTypeEnum names 百度, 高德 and 天地图. The
 * texts never coincide, so going from a track source to a map needs a lookup.
 */
export const MapsEnum = {
  None: 'none',
  Baidu: 'baidu',
  Gaode: 'gaode',
  TianDitu: 'tianDitu',
} as const;

export const MessageTypeEnum = {
  None: 'none',
  Url: 'url',
} as const;

/**
 * The four sorts are the time and price members of DriverScrambleOrderTypeEnum with equal texts.
 * The two average sorts of that set are not accepted here.
 */
export const NoticeOrderTypeEnum = {
  None: 'none',
  TimeAsc: 'timeAsc',
  TimeDesc: 'timeDesc',
  PriceAsc: 'priceAsc',
  PriceDesc: 'priceDesc',
} as const;

export const OilCardConsumePayStatus = {
  None: 'none',
  Waiting: 'waiting',
  Inprocess: 'inprocess',
  Failure: 'failure',
  Success: 'success',
} as const;

/**
 * Keys here have one capital, so the texts are lower case throughout: 'refundsuccess', as opposed
 * to 'refundSuccess' in AggregationPayConsignmentStatusEnum. 'success' and 'none' are the only
 * texts shared with OilCardConsumePayStatus.
 */
export const OilCardConsumeStatus = {
  None: 'none',
  Neworder: 'neworder',
  Success: 'success',
  Cancel: 'cancel',
  Payfaild: 'payfaild',
  Refunding: 'refunding',
  Refundsuccess: 'refundsuccess',
  Refundfaild: 'refundfaild',
} as const;

/**
 * Just the first letter is lowered, which gives 'qRCode' and 'vISA'. Alipay and WeChatPay are
 * 'alipay' and 'weChatPay' here, but 'ali' and 'weChat' in PayChannel.
 */
export const OilCardDepositChannel = {
  None: 'none',
  Transfer: 'transfer',
  Alipay: 'alipay',
  WeChatPay: 'weChatPay',
  PayOilCard: 'payOilCard',
  PrepayOilValue: 'prepayOilValue',
  PrepaidRefund: 'prepaidRefund',
  PrepaidTransferred: 'prepaidTransferred',
  QRCode: 'qRCode',
  VISA: 'vISA',
} as const;

/**
 * 'payOilCard' is a member of OilCardDepositChannel too, yet the two sets answer different
 * questions, so equal text is no reason to store one in the other's field.
 */
export const OilCardDepositWay = {
  None: 'none',
  PlatformTransfer: 'platformTransfer',
  CompanyTransfer: 'companyTransfer',
  TruckerDeposit: 'truckerDeposit',
  CompanyDeposit: 'companyDeposit',
  Switchover: 'switchover',
  PayOilCard: 'payOilCard',
  BehalfPay: 'behalfPay',
  DriverPay: 'driverPay',
} as const;

export const OilCardStatus = {
  None: 'none',
  Valid: 'valid',
  Frozen: 'frozen',
  Invalid: 'invalid',
  ReplaceFailed: 'replaceFailed',
} as const;

/**
 * One field covers two stages, the payment and the transfer. PaymentSuccess and TransferSuccess
 * are separate values, so a check for a completed transfer must not settle for 'paymentSuccess'.
 */
export const OilCardTransferStatus = {
  None: 'none',
  Planning: 'planning',
  PaymentSuccess: 'paymentSuccess',
  PaymentCancel: 'paymentCancel',
  PaymentFailed: 'paymentFailed',
  OrderTimeout: 'orderTimeout',
  Transfering: 'transfering',
  TransferSuccess: 'transferSuccess',
  TransferFailed: 'transferFailed',
} as const;

export const OrderIdentityEnum = {
  None: 'none',
  Carrier: 'carrier',
  Shipper: 'shipper',
} as const;

export const OrgTypeEnum = {
  None: 'none',
  Platform: 'platform',
  Regulators: 'regulators',
  Agent: 'agent',
  Enterprise: 'enterprise',
  Department: 'department',
  Driver: 'driver',
  Person: 'person',
} as const;

/**
 * Logon and registration purposes share this set with kinds of uploaded files. Not every role has
 * both forms: Carrier and Enterprise have Register and Logon, Shipper and Driver have Register
 * alone, so a text put together as role plus 'Logon' can miss. ResetPassword and ResetPayPassword
 * concern different passwords.
 */
export const OrvikScope = {
  None: 'none',
  Logon: 'logon',
  ShipperRegister: 'shipperRegister',
  DriverRegister: 'driverRegister',
  CarrierRegister: 'carrierRegister',
  CarrierLogon: 'carrierLogon',
  EnterpriseRegister: 'enterpriseRegister',
  EnterpriseLogon: 'enterpriseLogon',
  ResetPassword: 'resetPassword',
  DriverTransport: 'driverTransport',
  DriverManage: 'driverManage',
  CarManage: 'carManage',
  PayAccount: 'payAccount',
  ExcelImport: 'excelImport',
  ExcelImportRecord: 'excelImportRecord',
  HeadPic: 'headPic',
  AgreementPic: 'agreementPic',
  HelpCenter: 'helpCenter',
  Enclosure: 'enclosure',
  DriverTeamAgreement: 'driverTeamAgreement',
  OfflineReceipt: 'offlineReceipt',
  StaticFile: 'staticFile',
  InsuranceFile: 'insuranceFile',
  TrackReceipt: 'trackReceipt',
  InvoiceFile: 'invoiceFile',
  PlateIdentify: 'plateIdentify',
  VideoFile: 'videoFile',
  ResetPayPassword: 'resetPayPassword',
  Consignment: 'consignment',
  SuppliesPlan: 'suppliesPlan',
} as const;

/**
 * English and Chinese texts are mixed: the last four mean wallet, bank card, offline and
 * electronic oil card payment. A rule that derives the value by lowering the key's first letter
 * gives the right text for them too, as Chinese has no case.
 */
export const PayChannel = {
  None: 'none',
  Ali: 'ali',
  WeChat: 'weChat',
  钱包: '钱包',
  银行卡: '银行卡',
  线下: '线下',
  电子油卡支付: '电子油卡支付',
} as const;

/**
 * PayedToPlatform and Payed are different states, and PartSuccess is neither Payed nor PayFail.
 * Test for 'payed' by equality, as a prefix test would also accept 'payedToPlatform'.
 */
export const PayStatusEnum = {
  None: 'none',
  Pay: 'pay',
  Paying: 'paying',
  PayedToPlatform: 'payedToPlatform',
  Payed: 'payed',
  PartSuccess: 'partSuccess',
  PayFail: 'payFail',
} as const;

export const PayWayType = {
  None: 'none',
  Shipper: 'shipper',
  Receive: 'receive',
} as const;

/**
 * GoingLoad, OnRoad, ShipperConfirm and Acceptance have the same texts as in
 * ConsignmentProcessStatus, so a status can be compared with a split point directly.
 * PayImmediately is no status and would never be reached by such a comparison; it needs its own
 * branch.
 */
export const PreMoneySplitPointEnum = {
  None: 'none',
  GoingLoad: 'goingLoad',
  OnRoad: 'onRoad',
  ShipperConfirm: 'shipperConfirm',
  Acceptance: 'acceptance',
  PayImmediately: 'payImmediately',
} as const;

/**
 * The two values differ by one final letter and there is no None. Compare through the members,
 * since a slip between 'receive' and 'received' is hard to spot.
 */
export const PrePayReceiveStatusEnum = {
  Receive: 'receive',
  Received: 'received',
} as const;

/**
 * Identical to TransportPriceTypeEnum in members and texts. Compared with GoodsPriceTypeEnum it
 * has Vehicle where that one has Cube.
 */
export const PriceUnitEnum = {
  None: 'none',
  Ton: 'ton',
  Vehicle: 'vehicle',
  Square: 'square',
  Other: 'other',
} as const;

export const PubCardTypeEnum = {
  None: 'none',
  PaymentAccount: 'paymentAccount',
  ReceiveAccount: 'receiveAccount',
  GenerAccount: 'generAccount',
  FeeAccount: 'feeAccount',
} as const;

/**
 * None comes last, so a list taken from the object begins with 'prohibit'. Both it and 'none' are
 * truthy strings, so compare with Enable.
 */
export const PublicIsEnabled = {
  Prohibit: 'prohibit',
  Enable: 'enable',
  None: 'none',
} as const;

/**
 * Apart from 'none', no text here occurs in ReceiptStatusEnum. Filtering stored receipts therefore
 * takes a mapping, for example to decide which of 'carrierRefused' and 'shipperRefused' belongs to
 * 'refused' or 'rejected'.
 */
export const ReceiptFilterStatus = {
  None: 'none',
  Unconfirmed: 'unconfirmed',
  CarrierConfirmed: 'carrierConfirmed',
  Refused: 'refused',
  Rejected: 'rejected',
  Finish: 'finish',
} as const;

export const ReceiptLockEnum = {
  None: 'none',
  Locked: 'locked',
  UnLocked: 'unLocked',
} as const;

export const ReceiptStatusEnum = {
  None: 'none',
  CarrierRefused: 'carrierRefused',
  DriverSended: 'driverSended',
  ShipperRefused: 'shipperRefused',
  CarrierSended: 'carrierSended',
  ShipperConfirm: 'shipperConfirm',
} as const;

export const RequestInvoiceAuditStatusEnum = {
  None: 'none',
  WaitSubmit: 'waitSubmit',
  WaitAudit: 'waitAudit',
  Cancled: 'cancled',
  AuditSuccess: 'auditSuccess',
} as const;

export const RequestInvoiceSearchType = {
  None: 'none',
  Create: 'create',
  Audit: 'audit',
} as const;

export const RiskStatusEnum = {
  None: 'none',
  Control: 'control',
  Ignore: 'ignore',
  RecordOnly: 'recordOnly',
} as const;

/**
 * 'sign_pay_entrust' is the beginning of the three other texts, so a prefix test for it accepts
 * every state but None, the failed one included. Use equality.
 */
export const SIGN_PAY_ENTRUSTEnum = {
  None: 'none',
  Sign_pay_entrust: 'sign_pay_entrust',
  Sign_pay_entrusting: 'sign_pay_entrusting',
  Sign_pay_entrusted: 'sign_pay_entrusted',
  Sign_pay_entrustfail: 'sign_pay_entrustfail',
} as const;

export const ScoreAddEnum = {
  None: 'none',
  Income: 'income',
  Payment: 'payment',
} as const;

export const ScrambleAutoConfirmEnum = {
  None: 'none',
  Quality: 'quality',
  Cub: 'cub',
} as const;

export const ScrambleClassEnum = {
  None: 'none',
  Appointment: 'appointment',
  BiddingPrice: 'biddingPrice',
  TelReserve: 'telReserve',
} as const;

export const ScrambleHistoryStatusEnum = {
  None: 'none',
  Priced: 'priced',
  Faild: 'faild',
  Success: 'success',
} as const;

export const ScrambleStatusEnum = {
  None: 'none',
  Close: 'close',
  Share: 'share',
} as const;

export const ScrambleTypeEnum = {
  None: 'none',
  ScrambleHasPrice: 'scrambleHasPrice',
  NoScramble: 'noScramble',
} as const;

/**
 * 'string' and 'number' equal what `typeof` returns, but a Date gives 'object'. The type of a
 * search field cannot be derived from `typeof` alone.
 */
export const SearchType = {
  None: 'none',
  String: 'string',
  Number: 'number',
  Date: 'date',
} as const;

export const SelectRangeEnum = {
  None: 'none',
  Relation: 'relation',
} as const;

export const SendMethod = {
  None: 'none',
  Web: 'web',
  App: 'app',
  SMS: 'sMS',
} as const;

export const SettlAccontStatusEnum = {
  None: 'none',
  Normal: 'normal',
  Cancled: 'cancled',
} as const;

/**
 * 'offonline' contains 'online', so a substring test for the latter matches both. Balance, Oilcard
 * and Bankcard are listed as equals of the two, not as subtypes of Online.
 */
export const SettleAccountPayWayEnum = {
  None: 'none',
  Online: 'online',
  Offonline: 'offonline',
  Balance: 'balance',
  Oilcard: 'oilcard',
  Bankcard: 'bankcard',
} as const;

export const SettleTypeEnum = {
  None: 'none',
  DriverSettle: 'driverSettle',
  Enterprise: 'enterprise',
} as const;

export const Sex = {
  None: 'none',
  Male: 'male',
  Female: 'female',
} as const;

export const ShipperAppFirstPageEnum = {
  PlanPage: 'planPage',
  OrgerPage: 'orgerPage',
  None: 'none',
} as const;

export const ShipperAssignDriverTypeEnum = {
  None: 'none',
  NetWorkGoods: 'netWorkGoods',
  MatchBusiness: 'matchBusiness',
  OnlyShowSource: 'onlyShowSource',
} as const;

/**
 * Read literally, the first choice drops the decimals and the second the ones digit as well:
 * 128.60 would become 128 or 120. The gap between the two can reach several units of currency.
 */
export const SmallChangeRangeEnum = {
  None: 'none',
  抹零小数位金额: '抹零小数位金额',
  抹零个位数及小数位金额: '抹零个位数及小数位金额',
} as const;

/**
 * By total or per waybill, which need not agree. With decimals dropped, two waybills of 10.60 give
 * 21 from the total of 21.20, but 10 + 10 = 20 when each is cut first.
 */
export const SmallChangeTypeEnum = {
  None: 'none',
  按总金额抹零: '按总金额抹零',
  按每条运单抹零: '按每条运单抹零',
} as const;

export const SortWay = {
  None: 'none',
  SmallToLarge: 'smallToLarge',
  LargeToSmall: 'largeToSmall',
} as const;

export const SourceOrderCarrierBiddingStatus = {
  None: 'none',
  Priced: 'priced',
  Winning: 'winning',
  Bidders: 'bidders',
  Closed: 'closed',
} as const;

export const SourceOrderImplementWay = {
  None: 'none',
  Assign: 'assign',
  Bidding: 'bidding',
  Scramble: 'scramble',
  Delegate: 'delegate',
  Driver: 'driver',
} as const;

/**
 * Normal stands first and there is no None, so an order without a pattern has no text in this set.
 */
export const SourceOrderPattern = {
  Normal: 'normal',
  Varel: 'varel',
  Via: 'via',
  Multi: 'multi',
  CityDelivery: 'cityDelivery',
} as const;

/**
 * Bidding and Scramble each have three states: the plain one, Close and End. Closed and ended are
 * distinct, so a test for one misses the other. WaitAccept, Refused, Accepted, Finish and Discard
 * have the same texts as in CarrierOrderStatus.
 */
export const SourceOrderStatusEnum = {
  None: 'none',
  Unpublished: 'unpublished',
  Bidding: 'bidding',
  BiddingClose: 'biddingClose',
  BiddingEnd: 'biddingEnd',
  Scramble: 'scramble',
  ScrambleClose: 'scrambleClose',
  ScrambleEnd: 'scrambleEnd',
  WaitAccept: 'waitAccept',
  Refused: 'refused',
  Accepted: 'accepted',
  ToCarrier: 'toCarrier',
  ToDriver: 'toDriver',
  Finish: 'finish',
  Discard: 'discard',
} as const;

export const SourceOrderTabs = {
  None: 'none',
  Underway: 'underway',
  Ended: 'ended',
} as const;

/**
 * 'carrierOrder' and 'consignment' are BillType texts, while 'platformAppoint' is not, so this
 * value cannot simply be passed on as a bill type.
 */
export const SourceOrderTrend = {
  None: 'none',
  CarrierOrder: 'carrierOrder',
  Consignment: 'consignment',
  PlatformAppoint: 'platformAppoint',
} as const;

export const StatementSettlementStatusEnum = {
  None: 'none',
  Settle: 'settle',
  Settleing: 'settleing',
  Settled: 'settled',
} as const;

export const StationHighspeedTypeEnum = {
  SlowSpeed: 'slowSpeed',
  HighSpeed: 'highSpeed',
  All: 'all',
} as const;

export const StationPaychannelEnum = {
  UseQRCode: 'useQRCode',
  UseCard: 'useCard',
  All: 'all',
} as const;

export const StepWeightTypeEnum = {
  None: 'none',
  StepWeight: 'stepWeight',
} as const;

export const SubContractEnum = {
  None: 'none',
  Bidding: 'bidding',
  AssignCarrier: 'assignCarrier',
} as const;

/**
 * TaxFees has two variants with a suffix, and each is a value of its own. An equality test for
 * 'taxFees' skips them, and a prefix test takes all three; choose deliberately.
 */
export const TaxCacluateTypeEnum = {
  None: 'none',
  ServiceFeesandTaxFees: 'serviceFeesandTaxFees',
  TaxFees: 'taxFees',
  TaxFees_FixTaxFee: 'taxFees_FixTaxFee',
  TaxFees_TaxFeeFreight: 'taxFees_TaxFeeFreight',
} as const;

/**
 * All messages but None begin with 'alct', the text of TaxProvider.Alct. Messages for another
 * provider would need members of their own.
 */
export const TaxMsgEnum = {
  None: 'none',
  AlctCreateConsignment: 'alctCreateConsignment',
  AlctPickUpConsignment: 'alctPickUpConsignment',
  AlctUnloadConsignment: 'alctUnloadConsignment',
  AlctSignConsignment: 'alctSignConsignment',
  AlctReceiptConsignment: 'alctReceiptConsignment',
  AlctInvoiceConsignment: 'alctInvoiceConsignment',
} as const;

/**
 * Abbreviations lose just their first capital: 'iDC' and 'wHJTTTax'. Configuration or stored data
 * must use exactly this casing.
 */
export const TaxProvider = {
  None: 'none',
  IDC: 'iDC',
  Jiangsu: 'jiangsu',
  Ship56: 'ship56',
  Alct: 'alct',
  Tdyl: 'tdyl',
  Dayou: 'dayou',
  HuoDaKu: 'huoDaKu',
  HangXin: 'hangXin',
  Erds: 'erds',
  WHJTTTax: 'wHJTTTax',
  AnHui: 'anHui',
  LianYunGang: 'lianYunGang',
  TianJin: 'tianJin',
} as const;

export const TaxValueMode = {
  None: 'none',
  HaveTax: 'haveTax',
  NoTax: 'noTax',
} as const;

export const Tax_PushStatusEnum = {
  None: 'none',
  Wait: 'wait',
  Pushed: 'pushed',
  Cancel: 'cancel',
  Fail: 'fail',
} as const;

export const ThirdChannelEnum = {
  None: 'none',
  WuShi: 'wuShi',
  FastAI: 'fastAI',
  SanBao: 'sanBao',
  OtherCompany: 'otherCompany',
} as const;

export const ThirdInterfaceType = {
  None: 'none',
  ZQApi: 'zQApi',
  JGApi: 'jGApi',
  BestsignApi: 'bestsignApi',
} as const;

/**
 * One text packs the track source together with whether a track exists, so a condition on both
 * sources goes through the All members instead of combining two values.
 */
export const TrackSearchEnum = {
  None: 'none',
  BeiDouHave: 'beiDouHave',
  BeiDouNotHave: 'beiDouNotHave',
  MobileHave: 'mobileHave',
  MobileNotHave: 'mobileNotHave',
  AllHave: 'allHave',
  AllNotHave: 'allNotHave',
} as const;

export const TrackTypeEnum = {
  百度: '百度',
  中交: '中交',
  中寰: '中寰',
  千方: '千方',
  天地图: '天地图',
  高德: '高德',
  内蒙古: '内蒙古',
} as const;

export const TransportFeeFromEnum = {
  None: 'none',
  CarrierOrder: 'carrierOrder',
  Consignment: 'consignment',
  Strategy: 'strategy',
} as const;

export const TransportFeeTargetEnum = {
  None: 'none',
  CarrierToDriver: 'carrierToDriver',
} as const;

export const TransportFeeTypeEnum = {
  None: 'none',
  Add: 'add',
  Reduce: 'reduce',
} as const;

export const TransportPriceTypeEnum = {
  None: 'none',
  Ton: 'ton',
  Vehicle: 'vehicle',
  Square: 'square',
  Other: 'other',
} as const;

/**
 * 'waitGiveDriver' and 'waitPrepay' are the beginnings of 'waitGiveDriverSuccess' and
 * 'waitPrepaySuccess'. Compare whole texts, or a pending step is confused with its successful one.
 */
export const TransportStatusEnum = {
  None: 'none',
  Refused: 'refused',
  Closed: 'closed',
  Backout: 'backout',
  Cancel: 'cancel',
  WaitAccept: 'waitAccept',
  GoingLoad: 'goingLoad',
  Loadable: 'loadable',
  OnRoad: 'onRoad',
  Exception: 'exception',
  Arrived: 'arrived',
  Acceptance: 'acceptance',
  Discard: 'discard',
  WaitGiveDriverSuccess: 'waitGiveDriverSuccess',
  WaitGiveDriver: 'waitGiveDriver',
  WaitPrepaySuccess: 'waitPrepaySuccess',
  WaitPrepay: 'waitPrepay',
} as const;

/**
 * Differs from TransportStatusEnum in both directions: it lacks Discard and the four
 * WaitGiveDriver and WaitPrepay states, and adds CarrierRefused. Passing a status between the two
 * needs a decision for those members.
 */
export const TransportStatusForDriver = {
  None: 'none',
  Refused: 'refused',
  Closed: 'closed',
  Backout: 'backout',
  Cancel: 'cancel',
  WaitAccept: 'waitAccept',
  GoingLoad: 'goingLoad',
  Loadable: 'loadable',
  OnRoad: 'onRoad',
  Exception: 'exception',
  Arrived: 'arrived',
  Acceptance: 'acceptance',
  CarrierRefused: 'carrierRefused',
} as const;

/**
 * BalanceTypeEnum without Cube. Values from here fit there, but a 'cube' from there matches
 * nothing in this set.
 */
export const ValuationBalanceTypeEnum = {
  None: 'none',
  Load: 'load',
  Sign: 'sign',
  MinWeight: 'minWeight',
  Pricing: 'pricing',
} as const;

export const ValuationMatchEnum = {
  None: 'none',
  Role: 'role',
  Enterprise: 'enterprise',
  Project: 'project',
  LineInfo: 'lineInfo',
} as const;

export const VehiclesType = {
  None: 'none',
  CargoTruck: 'cargoTruck',
  MannedBus: 'mannedBus',
  CargoTrain: 'cargoTrain',
  CargoVessel: 'cargoVessel',
  CargoPlane: 'cargoPlane',
  Drone: 'drone',
} as const;

/**
 * A subset of VehiclesType with equal texts. Buses, trains and planes have no member, so a vehicle
 * type has to be checked before it is treated as one of these.
 */
export const VehiclesTypeOpenRange = {
  None: 'none',
  CargoTruck: 'cargoTruck',
  CargoVessel: 'cargoVessel',
  Drone: 'drone',
} as const;

/**
 * The longer text starts with the shorter one, so only equality tells them apart.
 * ZhangVerifyTypeEnum is a separate pair with no text in common.
 */
export const VerifyTypeEnum = {
  DaYu: 'daYu',
  DaYuDeng: 'daYuDeng',
} as const;

/**
 * 'viaArrivedLoad' and 'viaAllFinished' are not the 'viaArrived' and 'viaFinished' of
 * ViaTransportStatusEnum. The names are close, but apart from 'none' no text matches between the
 * two sets.
 */
export const ViaConsignmentStatusEnum = {
  None: 'none',
  ViaOnLoad: 'viaOnLoad',
  ViaArrivedLoad: 'viaArrivedLoad',
  ViaAllFinished: 'viaAllFinished',
} as const;

export const ViaLoadTypeEnum = {
  None: 'none',
  Loading: 'loading',
  UnLoading: 'unLoading',
} as const;

export const ViaTransportStatusEnum = {
  None: 'none',
  ViaArrived: 'viaArrived',
  ViaFinished: 'viaFinished',
} as const;

/**
 * 全部 means "all" and serves where other sets have All. Only the leading Latin letter is lowered in
 * the rest, giving 'pC端' and 'aPP端', which differ from 'pC' and 'aPP' in ConsignmentDataFrom by
 * the final character.
 */
export const WalletDataFromEnum = {
  全部: '全部',
  PC端: 'pC端',
  APP端: 'aPP端',
} as const;

export const ZhangVerifyTypeEnum = {
  XiaoYu: 'xiaoYu',
  XiaoYuDeng: 'xiaoYuDeng',
} as const;
