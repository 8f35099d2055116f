import { action, observable } from 'mobx';
import { px2dp, screenWidth, Toast } from 'orvik-app-basic-module';
import { formatDate } from 'orvik-app-basic-module/dates';
import { bindForm, type FormConfig } from '../../components/CommonRow/compileForm';
import { Images } from '../../shell/base/Images';
import {
  AuthFieldSettingStore,
  type FieldSetting,
  type FieldSettingName,
} from '../../stores/certification/AuthFieldSettingStore';
import { PickerDataStore } from '../../stores/certification/PickerDataStore';
import { PageView } from './PageView';
import sampleValues from './sampleValues.json';

type Entries = Record<string, unknown>;

/** One store for all configurations: it has every member that they name, and keeps a value where its row reads it. */
export function sampleStore(config: FormConfig) {
  const authData = observable<Entries>({ isHead: true, isIndividualDriver: true, driverStatementIDs: [] });
  const slotsOf = () => slots.map((slot) => ({ ...slot, imageUrl: authData[slot.imageKey] }));
  const store = observable({
    ...members,
    ...carLists(),
    get customAttachmentConfig() {
      return AuthFieldSettingStore.carCustomAttachment;
    },
    state: {},
    authData,
    driverExtInput: {},
    carExt: {},
    carExtInput: {},
    carExtHeadInput: {},
    isCardZ: false,
    get chooseImageDataSource() {
      return slotsOf();
    },
    get getImageConfig() {
      return slotsOf();
    },
  });

  const write = action((path: string, value: unknown) => {
    const keys = path.split('.');
    const last = keys.pop() ?? '';
    keys.reduce((record, key) => record[key] as Entries, store as Entries)[last] = value;
  });
  const writer = (path: string) => (value: unknown) => write(path, value);
  const setUrl = (imageKey: string, fileId: string) => write(`authData.${imageKey}`, fileId);
  const onChangeText = (name: string, value: unknown) => {
    const path = valuePathOf(config, name);
    if (path) write(path, storedFormOf(value));
  };

  const sample = Object.assign(store, {
    onChangeText,
    setUrl,
    imgUrlCall: setUrl,
    onChangeImages: (_imageKey: string, fileId: string) => write('state.attachs', fileId),
    switchBenZAndCardZ: writer('isCardZ'),
    cardZCallBack: writer('isCardZ'),
    setCustomAttachment: writer('authData.customAttachment'),
    setDirverStatementImage: writer('authData.driverStatementIDs'),
    updateCaixian: action((file: object) => Object.assign(authData, file)),
    isPwdEqual: (value: string) => value === (store as Entries).payPassword,
  });

  for (const row of bindForm(config, { rootObj: sample }).array ?? []) {
    if (!row.name) continue;
    if (row.rowType === 'picker') onChangeText(row.name, textOf(row.selectItem?.[0]));
    else if (row.rowType === 'comTime')
      onChangeText(row.name, /End?Time|EndDate|scrap/.test(row.name) ? '2031-05-20' : '2021-05-20');
    else onChangeText(row.name, (sampleValues as Entries)[row.name]);
  }
  return sample;
}

const textOf = (choice: unknown) => (choice instanceof Object && 'name' in choice ? choice.name : choice);

function valuePathOf(config: FormConfig, name: string) {
  const row = (config.array as readonly Entries[]).find((written) => written.name === name);
  return /^this\.([\w.]+)/.exec(String(row?.initValue ?? row?.select))?.[1];
}

/** A date comes as its numbers, a region as its three records. */
function storedFormOf(value: unknown) {
  if (Array.isArray(value)) return typeof value[0] === 'number' ? formatDate(value) : value;
  return value instanceof Object ? Object.values(value).map(({ name }) => name) : value;
}

const slots = [
  { imageKey: 'front', bottomTitle: '证件正面', placeHolderImage: Images.newdriver.ic_idcard_front },
  { imageKey: 'back', bottomTitle: '证件反面', placeHolderImage: Images.newdriver.ic_idcard_back },
];

const carLists = () => ({
  curColorTypeList: PickerDataStore.colorTypeList,
  carEnergySourceTypeList: PickerDataStore.carEnergySourceTypeList,
  carTypeList: PickerDataStore.carTypeList,
  emissionTypeNames: PickerDataStore.emissionTypeList,
  getAxleTypeList: PickerDataStore.axleTypeList,
  getInterRoadTransportList: () => PickerDataStore.carInterRoadTransportList,
});

const yes = () => true;
const no = () => false;
const refusal = '未通过原因：证件照片不清晰，请重新拍摄';

const members = {
  editable: true,
  isCanEdit: true,
  isCanEditImportantInfo: true,
  isCanEditOperator: true,
  isCanEditCarNumber: true,
  isHideIdNo: true,
  isShowLable: true,
  isShowGS: true,
  showEmissionType: true,
  isSupportCardZ: true,
  getIsOpenCardZAuth: true,
  getIsOpenDirverStatement: true,
  isHide: no,
  isHideInvitationCode: no,
  isHideRow: no,
  isShowBaseInfo: yes,
  isShowTransportationlicenseNo: yes,
  getIfHeadConfigValue: yes,
  getIfHeadConfig: (head: FieldSettingName, _trailer: string, key: keyof FieldSetting) =>
    AuthFieldSettingStore[head][key],

  voucherPlaceholder: Images.newdriver.ic_dlysz_front,
  getTitle: '开通钱包',
  getButtonText: '提交认证',
  refuseText: refusal,
  refuseInfoText: refusal,
  authRefuseInfoText: refusal,
  getWeightTips: () => ({ label: '核定载质量', placeholder: '请输入核定载质量', submitTip: '核定载质量输入错误' }),
  getCertificateStatus: (paper: string) => (paper === 'idCard' ? 'ExpiringSoon' : 'None'),
  getButtonStyle: () => ({ width: screenWidth - px2dp(32) }),
  getCustomView: () => <PageView name="getCustomView" />,
  registerAgreeComponment: () => <PageView name="registerAgreeComponment" />,

  plateTypeList: ['大型汽车号牌', '挂车号牌'],
  positionQualificationList: ['船长', '大副'],

  sendSms: yes,
  shouldStartCountdown: yes,
  toBankList: () => Toast.plain('toBankList'),
  isCanRequest: (next: () => void) => next(),
};
