import { action, computed, reaction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import type { LayoutChangeEvent } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { CarAuthInput, CarAuthRecord, CarExtInput } from '@/model/api';
import { isTractorUnit, TRAILER, TRAILER_MARK } from '@/model/vehicleWords';
import { RecordLoader } from '@/shell/base/background';
import { GuideType } from '@/shell/base/events';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthFieldSettingStore, type FieldSettingName } from '@/stores/certification/AuthFieldSettingStore';
import { isTurnedDown } from '@/stores/certification/auditStates';
import { CertificationForm, type RowChange } from '@/stores/certification/CertificationForm';
import { FieldSettingFeed } from '@/stores/certification/FieldSettingFeed';
import { getAuthMaximumTonnage, isHeavy, isRequired } from '@/stores/certification/loadLimits';
import type { OcrRead } from '@/stores/certification/OcrManager';
import { areOverdue } from '@/stores/certification/overduePapers';
import { nameIn, operatorWithId, PickerDataStore } from '@/stores/certification/PickerDataStore';
import { GuideManager } from '@/stores/notices/guides';
import { type FieldName, settingOfField, type VehicleValues } from './fields';
import { fleetVehicle, ownTrailer, ownVehicle, type VehicleKind } from './kinds';
import { boundOperator } from './operators';
import { photosOf } from './photos';
import { checkTrailerPlate, isVehiclePlate, plateRuleOf } from './plateRules';
import { Readings } from './Readings';
import { Refusals } from './Refusals';
import { changesOf } from './rowChanges';

export interface VehicleSource {
  /** None for a new vehicle. */
  record?: CarAuthRecord;
  isOnlyRead?: boolean;
}

const BRAND_LENGTH = { least: 2, most: 60 };

/** One opening of the form of a vehicle, a trailer or a fleet's vehicle. */
export class VehicleForm extends CertificationForm<CarAuthRecord, CarAuthInput, CarExtInput> {
  /** The special keyboard for plates stays closed: a plate is typed into its row. */
  readonly showKeyBord = false;
  private readonly readings: Readings;
  private readonly refusals: Refusals;
  private readonly newerRecord = new RecordLoader(
    async () => this.record && this.kind.read(this.record.id),
    (record) => record && this.update(record),
    { triesAgain: () => this.isFollowing },
  );

  constructor(
    private readonly kind: VehicleKind,
    opening: VehicleSource = {},
  ) {
    super(
      {
        papers: kind.texts,
        input: kind.input,
        extension: kind.extension,
        extensionOf: ({ carExtOutput }) => carExtOutput,
        isCard: ({ carExtOutput }) => carExtOutput?.carBzOrIdCardAudit === 'idCardAudit',
        keepsPages: kind === fleetVehicle,
        endDatesOf: (record) => [record.transportationlicenseEndTime, record.drivinglicenseEndTime],
        learnOverdue: ({ id }) => areOverdue('vehicle', { carId: id }),
        showsDraft: true,
      },
      { ...opening, record: opening.record && (kind.toEdit?.(opening.record) ?? opening.record) },
    );
    this.readings = new Readings({ derivesMass: kind !== ownTrailer });
    this.refusals = new Refusals({
      settingOf: (field) => this.settingOf(field),
      empty: (field) => this.write({ [field]: '' }),
      alsoEmptied: this.isForFleet ? 'scrapDate' : undefined,
    });
  }

  // What kind of vehicle it is, and what may be done with it.

  @computed get isHead() {
    return this.kind.isHead ?? !this.authData.carType?.includes(TRAILER);
  }

  get isReSubmit() {
    return this.record !== undefined;
  }

  /**
   * A fleet's leader can't correct an approved vehicle. A driver can submit changes of his own vehicle even then, so
   * while he has entries the form is not locked.
   */
  override get isCanEdit() {
    if (this.isForFleet) return super.isCanEdit && !this.isAuthed;
    return super.isCanEdit || (this.hasEntries && !this.isOnlyRead);
  }

  get isDisabled() {
    return this.record?.isStart === false;
  }

  /** True hides the switch. */
  get isShowForbiddenCar() {
    return !settings.isDriverDisableCar || !this.isAuthed || this.isOnlyRead;
  }

  /** Why the vehicle was disabled or turned down, if it was. */
  get authRefuseInfoText() {
    const { disableReason, refuseInfo } = this.record ?? {};
    const { texts } = this.kind;
    if (this.isDisabled && (disableReason || !this.isForFleet)) {
      return t(`${texts}.disableReason`, { disableReason: disableReason ?? '' });
    }
    return isTurnedDown(this.auditState) && refuseInfo ? t(`${texts}.refuseInfo`, { refuseInfo }) : '';
  }

  get getButtonText() {
    return t(`${this.isHead ? 'carAuth' : 'handCarAuth'}.${this.isDoAuth ? 'reSubmitText' : 'submitText'}`);
  }

  override readonly sendGuideEvent = (event: LayoutChangeEvent) =>
    GuideManager.sendGuideEvent(event, this.isHead ? GuideType.DriverAuth : GuideType.CarAuth);

  /** The platform has switched the vehicle on or off. */
  @action setStatus(isStart: boolean, disableReason: string) {
    if (this.record) this.entered.record = { ...this.record, isStart, disableReason };
  }

  // The rows.

  settingOf(field: FieldName) {
    return settingOfField(field, this.isHead);
  }

  /** For a row that waits until the type of vehicle is known. */
  isAskedOfType(field: FieldName) {
    return Boolean(this.authData.carType && this.settingOf(field).isRequired);
  }

  isShowBaseInfo(setting: FieldSettingName) {
    return isRequired(false, Boolean(AuthFieldSettingStore[setting].isRequired), this.authData.totalMass);
  }

  isShowTransportationlicenseNo(setting: FieldSettingName) {
    return isRequired(true, Boolean(AuthFieldSettingStore[setting].isRequired), this.authData.totalMass);
  }

  get hideTransportationlicenseNo() {
    return !this.settingOf('transportationlicenseNo').isRequired || !isHeavy(this.authData.totalMass);
  }

  readonly carBrandReg = ({ length }: string) => length >= BRAND_LENGTH.least && length <= BRAND_LENGTH.most;

  /** A tractor unit carries nothing itself: its row asks for what it may pull. */
  getWeightTips() {
    const row = this.isTractorUnit ? 'carAuth.tractionMass' : 'carAuth.verifiedLoadCapacity';
    return { label: t(`${row}Lable`), placeholder: t(`${row}Placeholder`), submitTip: t(`${row}SubmitTip`) };
  }

  get axleTypeText() {
    return nameIn(PickerDataStore.axleTypeList, this.authData.axleType) || this.record?.axleType_Text;
  }

  get emissionTypeText() {
    return nameIn(PickerDataStore.emissionTypeList, this.authData.emissionType) || this.record?.emissionType_Text;
  }

  get carInterRoadTransportText() {
    const unanswered = this.isForFleet ? false : undefined;
    return nameIn(PickerDataStore.carInterRoadTransportList, this.authData.carInterRoadTransport ?? unanswered);
  }

  protected override changesOf(change: RowChange) {
    const { kind, held, readings } = this;
    const changes = changesOf(change, { kind, held, readings, isPlateLocked: this.isReSubmit });
    // The mass depends on the vehicle's type. So from now on a photo may replace it, even if the driver has typed it.
    if (change.name === 'carType') this.photoValues.note({ totalMass: { ...held, ...changes }.totalMass });
    return changes;
  }

  /** A submitted plate is locked. No photo changes it then, because the driver could not correct a misread one. */
  protected override isHeldBack(key: string) {
    return this.isReSubmit && key === 'plateNumber';
  }

  // The plate.

  get isCanEditCarNumber() {
    return !this.isReSubmit;
  }

  get maxLength() {
    return plateRuleOf(this.isHead ? this.authData : {}).length;
  }

  get plateNumberUnit() {
    return this.isHead ? '' : TRAILER_MARK;
  }

  @computed get plateTypeList() {
    return PickerDataStore.plateTypesOf(this.authData.color);
  }

  /** The photo of the licence shows another plate than the form. */
  get isPlateInDoubt() {
    const { plateNumber } = this.readings;
    return Boolean(plateNumber) && plateNumber !== this.authData.plateNumber;
  }

  /**
   * The plate read from the photo, offered where the plate's row is locked. It replaces the old one only if the leader
   * agrees. Not for a driver's own vehicles: the platform would take a new plate for a second vehicle.
   */
  get plateOnOffer() {
    const { plateNumber } = this.readings;
    const isPlate = isVehiclePlate(plateNumber, this.authData) && plateNumber.endsWith(this.plateNumberUnit);
    return this.isForFleet && this.isReSubmit && this.isPlateInDoubt && isPlate ? plateNumber : undefined;
  }

  replacePlate(plateNumber: string) {
    this.write({ plateNumber });
  }

  /** A fleet's trailer may also have a plate without the trailer mark. If only that is missing, its leader is told. */
  readonly licensePlateRules = (text: string) =>
    (this.kind !== ownTrailer && isVehiclePlate(text, this.authData)) || (!this.isHead && checkTrailerPlate(text));

  readonly pleaseSelectEnergyType = () => {
    if (!this.authData.color) Toast.fail(t('carAuth.colorPlaceholder' /* 请选择牌照颜色 */));
  };

  // The operator.

  get isHideOperator() {
    return !settings.AuthTypeCanChoiceAgent;
  }

  get operatorName() {
    return this.operator?.name;
  }

  /** As long as the required row shows no operator, it is never locked. */
  get isCanEditOperator() {
    const { isBound, operator } = boundOperator(this.isHead);
    const held = this.record?.parentId;
    return this.isCanEdit && !(isBound && (held ? operatorWithId(held) : operator));
  }

  // The photos.

  get customAttachmentConfig() {
    return AuthFieldSettingStore[this.isHead ? 'carCustomAttachment' : 'trailerCustomAttachment'];
  }

  /** The vehicle's owner is one of the firms that must sign a statement, and the platform has no template for that. */
  @computed get getIsOpenDirverStatement() {
    if (this.kind === ownTrailer || !settings.isOpenDirverStatement) return false;
    const { belonger } = this.authData;
    return !FieldSettingFeed.isExistDirverStatement && settings.keyArray.some((key) => key && belonger?.includes(key));
  }

  readonly setDirverStatementImage = (driverStatementIDs: string[]) => this.write({ driverStatementIDs });

  /** The photo shows the licence of another vehicle, which the driver does not want to take over. */
  clearDrivingLicenseData() {
    this.readings.plateNumber = '';
    this.write({ drivinglicenseURL: '', ...(this.isCanEditCarNumber && { plateNumber: '' }) });
  }

  readonly handleOcrInfo = action((...read: OcrRead) => {
    const { plateTypeID, plateType, ...fields } = this.readings.take(read, this.held);
    this.setOcrData(fields);
    // Plate type and mass depend on the colour and the vehicle type, which the driver may have chosen himself.
    if (plateType !== undefined && fields.color === this.authData.color) this.setOcrData({ plateTypeID, plateType });
    this.setOcrData(this.readings.massOf(this.authData.carType));
  });

  /**
   * Hides all photos of another owner's vehicle, attachments too. In a form that can be edited, `photosOf` decides
   * instead, because empty slots must stay open.
   */
  get privateTips() {
    return this.record?.isBelongLogin === false && !this.isCanEdit
      ? t('stores.car_349' /* 非车辆当前归属方，不可查看大图 */)
      : undefined;
  }

  protected override get attachmentSettings() {
    return this.customAttachmentConfig;
  }

  protected override get acceptsCard() {
    return settings.isCarOpenCardZAuth;
  }

  protected get photos() {
    const { kind, isHead, needsLease, record } = this;
    return photosOf(kind, {
      isHead,
      needsLease,
      record,
      isHeavy: () => isHeavy(this.authData.totalMass),
      fileIdOf: (imageKey) => this.entered.valueOf(imageKey) as string,
    });
  }

  @computed private get needsLease() {
    const isAskedFor = this.isForFleet && settings.showEnterpriseCarAgentment;
    return isAskedFor && this.authData.belonger !== LoginStore.userInfo.orgName;
  }

  // The submission.

  override submitEvent(onSuccess?: () => void): RequestPair {
    const loading = this.isForFleet && { loading: t('appDriverHint:toast.loading' /* 加载中··· */) };
    return { ...super.submitEvent(onSuccess), ...loading };
  }

  /** The driver's list of vehicles only shows that this vehicle has changed. What has changed is in its own record. */
  override follow() {
    const endFollowing = super.follow();
    const endWatching = reaction(
      () => this.kind.summary?.record?.find(({ id }) => id === this.record?.id)?.timestamp,
      (stamp) => {
        if (stamp && stamp !== this.record?.timestamp) void this.newerRecord.load();
      },
    );
    return () => {
      endFollowing();
      endWatching();
    };
  }

  protected override async lookUp() {
    const { kind, record } = this;
    if (record) {
      void kind.summary?.load({ isQuiet: true });
      return kind.read(record.id);
    }
    // A new vehicle may have been submitted all the same, or from the driver's other phone. It is found by its plate.
    const { plateNumber } = this.authData;
    const id = await kind.find(plateNumber);
    const found = id ? await kind.read(id) : undefined;
    const isHandedIn = isWaiting(found) || this.entered.areHeldIn(found);
    // After a mistyped or corrected plate this would be another vehicle, whose record would lock the plate's row.
    return isHandedIn && plateNumber === this.authData.plateNumber ? found : undefined;
  }

  protected override hasBeenSubmitted(before: CarAuthRecord | undefined, now: CarAuthRecord | undefined) {
    return isWaiting(now) && (!isWaiting(before) || before?.timestamp !== now?.timestamp);
  }

  protected override startOver() {
    super.startOver();
    this.readings.forget();
  }

  protected override checkValues() {
    const fault = this.faultOfValues;
    if (fault) Toast.fail(fault);
    return !fault;
  }

  private get faultOfValues() {
    const { driverStatementIDs, carryCapacity, carBrand } = this.authData;
    if (this.getIsOpenDirverStatement && !driverStatementIDs?.length)
      return t('appDriverHint:toast.driverStatement' /* 请上传车主申明 */);

    // For a load that was never entered this is NaN, which passes: the row itself asks for it.
    const load = Number(carryCapacity);
    const maxLimit = getAuthMaximumTonnage();
    const isLoadChecked = this.kind !== ownTrailer || this.settingOf('carryCapacity').isRequired;
    if (isLoadChecked && (load > maxLimit || (load <= 0 && !this.isForFleet))) {
      return t('appDriverHint:toast.vehicleLoadRange' /* 请输入正确车辆载重(0kg<重量<={{maxL… */, { maxLimit });
    }

    if (this.kind === ownVehicle && carBrand && !this.carBrandReg(carBrand))
      return t('appDriverHint:toast.carBrand' /* 车辆品牌输入长度为2-60位 */);
    if (this.isForFleet && !LoginStore.userInfo.orgCode)
      return t('appDriverHint:toast.infoError' /* 归属企业参数错误，请刷新个人信息后再试! */);
    return undefined;
  }

  protected send() {
    return this.refusals.sendPastUnseen(() => this.post());
  }

  private post() {
    const { operator, isHead } = this;
    const input = {
      ...this.entered.body,
      isHead,
      ...(this.isForFleet
        ? { emissionTypeName: this.emissionTypeText ?? '', ...this.readings.masses }
        : operator && { parentId: operator.id, parentOrgcode: operator.orgcode }),
    };
    return this.kind.send(input, { ...this.extension, carBzOrIdCardAudit: this.bzOrIdCardAudit }, this.record);
  }

  protected override onSubmitted() {
    Toast.success(t('appDriverHint:toast.submitExamine' /* 已提交审核 */));
    void this.kind.summary?.load();
  }

  protected override onRefused(member: string) {
    this.refusals.reveal(member);
  }

  private get held(): VehicleValues {
    return { ...this.authData, ...this.extension };
  }

  private get operator() {
    const { parentId } = this.authData;
    return parentId ? operatorWithId(parentId) : boundOperator(this.isHead).operator;
  }

  private get isForFleet() {
    return this.kind === fleetVehicle;
  }

  @computed private get isTractorUnit() {
    return isTractorUnit(this.authData.carType);
  }
}

const isWaiting = (car: CarAuthRecord | undefined) =>
  car?.auditState === 'auditing' || car?.changeAudit === 'daiExamine';
