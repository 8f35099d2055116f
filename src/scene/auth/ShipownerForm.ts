import { Toast } from 'orvik-app-basic-module';
import { readDate } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import type { ShipOwnerAuthInput, ShipOwnerAuthRecord } from '@/model/api';
import { CameraMantleType } from '@/model/files';
import { AuthApi } from '@/net/services';
import { Images } from '@/shell/base/Images';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthFieldSettingStore } from '@/stores/certification/AuthFieldSettingStore';
import type { RowChange } from '@/stores/certification/CertificationForm';
import { endDatesOfShipowner, ShipownerAuthStore } from '@/stores/certification/certification';
import type { OcrCall } from '@/stores/certification/OcrManager';
import { areOverdue } from '@/stores/certification/overduePapers';
import { PersonForm } from '@/stores/certification/PersonForm';
import { nameIn, PickerDataStore } from '@/stores/certification/PickerDataStore';
import type { Photo } from '@/stores/certification/photoTable';

type Input = Omit<ShipOwnerAuthInput, 'shopOwnerId'>;

const input = (): Input => ({
  ascriptionType: 'anchored',
  loginAccountName: '',
  name: '',
  idNoFaceURL: '',
  idNoBackURL: '',
  idNo: '',
  idCardStrTime: '',
  idCardEndTime: '',
  createChannel: 'driverAPP',
  sex: 'none',
  certificateNo: '',
  authority: '',
  certificateType: undefined,
  jobCategoryName: '',
  qianFaStrDate: '',
  qianFaEndDate: '',
  customAttachment: [],
});

const lowerClassPositions = [
  'stores.shi_192_1' /* 船长 */,
  'stores.shi_194_1' /* 驾驶员 */,
  'stores.shi_192_5' /* 轮机长 */,
  'stores.shi_194_2' /* 轮机员 */,
] as const;

/** The positions on board for which each class of crew certificate qualifies. */
const positions = {
  一: [
    'stores.shi_192_1' /* 船长 */,
    'stores.shi_192_2' /* 大副 */,
    'stores.shi_192_3' /* 二副 */,
    'stores.shi_192_4' /* 三副 */,
    'stores.shi_192_5' /* 轮机长 */,
    'stores.shi_192_6' /* 大管轮 */,
  ],
  二: lowerClassPositions,
  三: lowerClassPositions,
} as const;

/** A ship owner's identity card and crew certificate. */
export class ShipownerForm extends PersonForm<ShipOwnerAuthRecord, Input> {
  constructor() {
    const learnOverdue = ({ id }: ShipOwnerAuthRecord) => areOverdue('person', { driverId: id });
    super(
      { papers: 'shipOwner', input, endDatesOf: endDatesOfShipowner, learnOverdue },
      { summary: ShipownerAuthStore },
    );
  }

  get refuseInfoText() {
    return t('ShipownerAuth.refuseInfo' /* 拒绝原因：{{refuseInfo}} */, { refuseInfo: this.record?.refuseInfo ?? '' });
  }

  get getButtonText() {
    return t(
      this.isDoAuth ? 'ShipownerAuth.reSubmitText' /* 重新提交认证 */ : 'ShipownerAuth.submitText' /* 提交认证 */,
    );
  }

  get sexText() {
    return nameIn(PickerDataStore.sexList, this.authData.sex);
  }

  get ascriptionTypeName() {
    return nameIn(PickerDataStore.shipAscriptionTypeList, this.authData.ascriptionType);
  }

  get certificateTypeText() {
    return nameIn(PickerDataStore.certificateNoTypeList, this.authData.certificateType);
  }

  /**
   * The positions that the class of his certificate allows. If the operator does not ask for the class, its row is
   * hidden. The ship owner could not correct a wrong class then, so these are the positions of all classes.
   */
  get positionQualificationList() {
    const { certificateType } = this.authData;
    const ofHisClass = (certificateType && positions[certificateType]) || [];
    const isClassAskedFor = AuthFieldSettingStore.CertificateType.isRequired;
    return (isClassAskedFor ? ofHisClass : [...new Set(Object.values(positions).flat())]).map((text) => t(text));
  }

  /** For a tap on the position while there is none to choose. */
  readonly checkjobCategoryName = () =>
    Toast.fail(t('appDriverHint:toast.pleaseSelectCertificateType' /* 请选择证书类别 */));

  readonly handleOcrInfo: OcrCall = (_kind, fields) => this.setOcrData(fields);

  protected get photos(): Photo[] {
    return [
      {
        imageKey: 'idNoFaceURL',
        isAskedFor: true,
        bottomTitle: t('ShipownerAuth.idNoFaceURL' /* 身份证（人像面） */),
        missing: t('appDriverHint:toast.idNoFaceURL' /* 请上传驾驶员身份证（人像面） */),
        placeHolderImage: Images.newdriver.ic_idcard_front,
        cameraMantleType: CameraMantleType.IDCardFront,
        ocrConfig: { ocrType: 'IDCardFront' },
      },
      {
        imageKey: 'idNoBackURL',
        isAskedFor: true,
        bottomTitle: t('ShipownerAuth.idNoBackURL' /* 身份证（国徽面） */),
        missing: t('appDriverHint:toast.reverseOfIDCard' /* 请上传驾驶员身份证（国徽面） */),
        placeHolderImage: Images.newdriver.ic_idcard_back,
        cameraMantleType: CameraMantleType.IDCardBack,
        ocrConfig: { ocrType: 'IDCardBack' },
      },
    ];
  }

  protected override get attachmentSettings() {
    return AuthFieldSettingStore.shipownerCustomAttachment;
  }

  protected override changesOf({ name, index }: RowChange) {
    const { sexList, shipAscriptionTypeList, certificateNoTypeList } = PickerDataStore;
    const place = Number(index);
    if (name === 'sex') return { sex: sexList[place]?.id };
    if (name === 'ascriptionType') return { ascriptionType: shipAscriptionTypeList[place]?.id };
    if (name === 'certificateType') return { certificateType: certificateNoTypeList[place]?.id, jobCategoryName: '' };
    return undefined;
  }

  protected override checkValues() {
    const [start, end] = [readDate(this.authData.idCardStrTime), readDate(this.authData.idCardEndTime)];
    const isReversed = Boolean(start && end && end < start);
    if (isReversed) Toast.fail(t('appDriverHint:toast.endTimeThanStartTime' /* 身份证截止时间必须大于开始时间 */));
    return !isReversed;
  }

  protected send() {
    return AuthApi.getShipOwnerService().submitShipOwner({
      // A record that was never submitted counts as no record.
      shopOwnerId: (this.isDoAuth && this.record?.id) || '',
      ...this.entered.body,
      loginAccountName: LoginStore.mobile,
      createChannel: 'driverAPP',
    });
  }
}
