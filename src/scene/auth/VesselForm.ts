import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ShipAuthInput, ShipAuthRecord } from '@/model/api';
import { CameraMantleType } from '@/model/files';
import { AuthApi } from '@/net/services';
import { Images } from '@/shell/base/Images';
import { AuthFieldSettingStore } from '@/stores/certification/AuthFieldSettingStore';
import { isTurnedDown } from '@/stores/certification/auditStates';
import { CertificationForm, type RowChange } from '@/stores/certification/CertificationForm';
import { AuthStateStore, endDatesOfVessel, VesselAuthStore } from '@/stores/certification/certification';
import { getVessetMaximumTonnage } from '@/stores/certification/loadLimits';
import { areOverdue } from '@/stores/certification/overduePapers';
import { nameIn, PickerDataStore } from '@/stores/certification/PickerDataStore';
import type { Photo } from '@/stores/certification/photoTable';
import { shownValues } from '@/stores/certification/shownValues';

const input = (): ShipAuthInput => ({
  shipNumber: '',
  createChannel: 'driverAPP',
  shipName: '',
  shipType: 'none',
  loadCapacity: undefined,
  tripartiteId: '',
  englishShipName: '',
  imo: '',
  recordingNumber: '',
  shipCertificateUrl: '',
  shipProjectUrl: '',
  sealingEquipmentType: 'none',
  cockpitType: 'front',
  hasMonitor: false,
  hasHole: false,
  shipRegistration: undefined,
  draft: undefined,
  depth: undefined,
  ckLength: undefined,
  ckWide: undefined,
  ckDeep: undefined,
  cbLength: undefined,
  cbWide: undefined,
  cbHigh: undefined,
  certificateEnTime: '',
  customAttachment: [],
});

/** A vessel and its inspection certificate. Values without a row are sent back as the platform has them. */
export class VesselForm extends CertificationForm<ShipAuthRecord, ShipAuthInput> {
  constructor() {
    const learnOverdue = () => areOverdue('vehicle', { driverId: AuthStateStore.getRoleId() });
    super({ papers: 'vessel', input, endDatesOf: endDatesOfVessel, learnOverdue }, { summary: VesselAuthStore });
  }

  /** True hides the reason of a refusal. */
  get isAuditRepulseStatus() {
    return !(isTurnedDown(this.auditState) && this.record?.refuseInfo);
  }

  get authRefuseInfoText() {
    return t('VesselAuth.refuseInfo' /* 拒绝原因：{{refuseInfo}} */, { refuseInfo: this.record?.refuseInfo ?? '' });
  }

  get getButtonText() {
    return t(this.isDoAuth ? 'VesselAuth.reSubmitText' /* 重新提交认证 */ : 'VesselAuth.submitText' /* 提交认证 */);
  }

  /** The "car number" of a vessel is its MMSI. */
  get isCanEditCarNumber() {
    return this.isCanEditImportantInfo;
  }

  get shipTypeName() {
    return nameIn(PickerDataStore.shipTypeList, this.authData.shipType);
  }

  protected get photos(): Photo[] {
    return (['shipCertificateUrl', 'shipProjectUrl'] as const).map((imageKey) => ({
      imageKey,
      isAskedFor: true,
      bottomTitle: t(`VesselAuth.${imageKey}`),
      missing: t(`appDriverHint:toast.${imageKey}`),
      placeHolderImage: Images.newdriver.Driving_license,
      cameraMantleType: CameraMantleType.ChapterJust,
    }));
  }

  protected override get attachmentSettings() {
    return AuthFieldSettingStore.shipCustomAttachment;
  }

  protected override changesOf({ name, index }: RowChange) {
    return name === 'shipType' ? { shipType: PickerDataStore.shipTypeList[Number(index)]?.id } : undefined;
  }

  /** Checks the load. If it was never entered, its row says so itself. */
  protected override checkValues() {
    const { loadCapacity } = this.authData;
    if (loadCapacity === undefined || loadCapacity === null) return true;
    const maxLimit = getVessetMaximumTonnage();
    const tonnes = /^[\d.]*$/.test(String(loadCapacity)) ? Number(loadCapacity) : Number.NaN;
    const isInRange = tonnes <= maxLimit && (tonnes > 0 || !AuthFieldSettingStore.LoadCapacity.isRequired);
    if (!isInRange)
      Toast.fail(t('appDriverHint:toast.vesselLoadRange' /* 请输入正确船舶载重(0吨<重量<={{maxLi… */, { maxLimit }));
    return isInRange;
  }

  protected override get identity() {
    return shownValues({ tripartiteId: '' }, this.record);
  }

  protected send() {
    const body: ShipAuthInput = { ...this.entered.body, createChannel: 'driverAPP' };
    const service = AuthApi.getShipService();
    return this.isDoAuth ? service.updateAppShipInfo({ id: this.record?.id ?? '', ...body }) : service.submitShip(body);
  }
}
