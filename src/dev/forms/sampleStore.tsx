import { action, observable } from 'mobx';
import { px2dp, screenWidth } from 'orvik-app-basic-module';
import { formatDate } from 'orvik-app-basic-module/dates';
import { bindForm, type FormConfig } from '../../components/CommonRow/compileForm';
import { Images } from '../../shell/base/Images';
import { PageView } from './PageView';
import sampleValues from './sampleValues.json';

type Entries = Record<string, unknown>;

/** One store for all samples: it has every member that they name, and keeps a value where its row reads it. */
export function sampleStore(config: FormConfig) {
  const authData = observable<Entries>({ isIndividualDriver: true });
  const slotsOf = () => slots.map((slot) => ({ ...slot, imageUrl: authData[slot.imageKey] }));
  const store = observable({
    ...members,
    state: {},
    authData,
    driverExtInput: {},
    isCardZ: false,
    get chooseImageDataSource() {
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
    onChangeImages: (_imageKey: string, fileId: string) => write('state.attachs', fileId),
    switchBenZAndCardZ: writer('isCardZ'),
    setCustomAttachment: writer('authData.customAttachment'),
    updateCaixian: action((file: object) => Object.assign(authData, file)),
  });

  for (const row of bindForm(config, { rootObj: sample }).array ?? []) {
    if (!row.name) continue;
    if (row.rowType === 'picker') onChangeText(row.name, textOf(row.selectItem?.[0]));
    else if (row.rowType === 'comTime')
      onChangeText(row.name, /End?Time|EndDate/.test(row.name) ? '2031-05-20' : '2021-05-20');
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

const yes = () => true;
const no = () => false;
const refusal = '未通过原因：证件照片不清晰，请重新拍摄';

const members = {
  editable: true,
  isCanEdit: true,
  isCanEditImportantInfo: true,
  isCanEditOperator: true,
  isCanEditCarNumber: true,
  isShowLable: true,
  getIsOpenCardZAuth: true,
  isHide: no,
  isHideInvitationCode: no,

  voucherPlaceholder: Images.newdriver.ic_dlysz_front,
  getButtonText: '提交认证',
  refuseInfoText: refusal,
  authRefuseInfoText: refusal,
  getCertificateStatus: (paper: string) => (paper === 'idCard' ? 'ExpiringSoon' : 'None'),
  getButtonStyle: () => ({ width: screenWidth - px2dp(32) }),
  getCustomView: () => <PageView name="getCustomView" />,
  registerAgreeComponment: () => <PageView name="registerAgreeComponment" />,

  positionQualificationList: ['船长', '大副'],

  sendSms: yes,
  shouldStartCountdown: yes,
  isCanRequest: (next: () => void) => next(),
};
