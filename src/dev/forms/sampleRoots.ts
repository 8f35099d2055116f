import type { FormRoots } from '../../shell/base/formRoots';

const yesOrNo = ['是', '否'];

export const sampleLists = {
  operatorList: ['山东运营中心', '江苏运营中心'],
  belongingEnterpriseList: [
    '个体司机',
    '山东鲁运现代供应链管理集团有限公司济南分公司',
    '山东鲁运现代供应链管理集团有限公司青岛分公司',
  ],
  drivingLicenseTypeList: ['A1', 'A2', 'B2', 'C1'],
  qualificationTypeList: ['道路货物运输驾驶员', '道路危险货物运输驾驶员'],
  individualList: () => yesOrNo,
  partyMemberList: () => yesOrNo,
  sexList: ['男', '女'],
  shipAscriptionTypeList: ['个人', '企业'],
  certificateNoTypeList: ['一类', '二类', '三类'],
  shipTypeList: ['散货船', '集装箱船'],
  carEnergySourceTypeList: ['柴油', '天然气', '新能源'],
  colorTypeList: ['黄色', '蓝色', '绿色'],
  commonCarTypeList: ['重型半挂牵引车', '重型厢式货车'],
  handCarCarTypeList: ['重型仓栅式半挂车', '重型平板半挂车'],
  axleTypeList: ['2轴', '3轴', '6轴'],
  emissionTypeList: ['国五', '国六'],
  carInterRoadTransportList: yesOrNo,
  certificateTypeList: ['身份证'],
  companyTypeList: ['统一社会信用代码'],
  indivBusinessList: yesOrNo,
};

/** The operator of the samples asks for every field, so that every row can be seen. */
export const sampleSetting = { isRequired: true, maxLength: 40, checkRule: '/^\\S+$/', checkMessage: '不能含有空格' };

export const sampleAttachments = [{ name: 'contract', friendlyName: '挂靠协议', isRequired: true }];

export const sampleRoots: FormRoots = {
  PickerDataStore: sampleLists,
  LocationInit: { isShowDriverAscription: true },
  AuthFieldSettingStore: new Proxy(
    {},
    { get: (_, field) => (String(field).endsWith('CustomAttachment') ? sampleAttachments : sampleSetting) },
  ),
};
