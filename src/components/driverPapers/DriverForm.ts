import { action, computed, observableRef } from 'mobx';
import { bindForm } from '@/components/CommonRow/compileForm';
import type { PageOptions } from '@/components/CommonRow/expression';
import type { AreaChoice } from '@/components/CommonRow/fields/regionPickers';
import { t } from '@/i18n/I18nManager';
import type { DriverAuthInput, DriverAuthRecord, DriverExtInput } from '@/model/api';
import type { AttachmentUploadResult } from '@/model/files';
import config from '@/model/forms/DriverAuthFormConfig.json';
import { AuthApi } from '@/net/services';
import { settings } from '@/shell/settings/settings';
import { AuthFieldSettingStore, type FieldSettingName } from '@/stores/certification/AuthFieldSettingStore';
import type { FormSource, RowChange } from '@/stores/certification/CertificationForm';
import type { OcrCall } from '@/stores/certification/OcrManager';
import { PersonForm } from '@/stores/certification/PersonForm';
import { nameIn, operatorWithId, PickerDataStore } from '@/stores/certification/PickerDataStore';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';
import { NOT_KNOWN } from '@/utils/values';
import { type DriverInput, driverShape, sexOf } from './driverInput';
import { driverPhotos } from './driverPhotos';

/** The members that the platform may refuse although their rows are hidden, and the settings that show these rows. */
const settingsOfMembers = Object.entries<FieldSettingName>({
  DriverLicenseEndTime: 'driverLicenseEndTime',
  DriverRegDate: 'DriverRegDate',
  DriverLicenseStrTime: 'driverLicenseStrTime',
  WorkQualificationeEndTime: 'workQualificationeEndTime',
  WorkQualificationeStrTime: 'workQualificationeStrTime',
  IdCardEndTime: 'idCardEndTime',
  IdCardStrTime: 'IdCardStrTime',
  Address: 'DrivingBacklicenceAddress',
  WorkQualificationeAddress: 'WorkQualificationeAddress',
  FileNumber: 'driverFileNumber',
  CertificationAuthority: 'certificationAuthority',
  WorkQualificationNo: 'driverCertificateNumber',
  DriverLicenseNumber: 'driverLiscenceNo',
  ContinuingEducationTime: 'ContinuingEducationTime',
  SincerityAssessmentTime: 'SincerityAssessmentTime',
});

/** A driver's certification as he fills it in, or as his fleet's leader looks at it. */
export class DriverForm extends PersonForm<DriverAuthRecord, DriverInput, DriverExtInput> {
  /** The holder's name as it was read from the driving licence, and the photo that it stands on. */
  @observableRef private accessor licence = { name: '', photo: '' };
  /** The fields that the driver's last change of the ID number has changed, too. */
  private alike: readonly (typeof NUMBERED_ALIKE)[number][] = [];

  constructor(source: FormSource<DriverAuthRecord>) {
    super(driverShape, source);
  }

  get driverExtInput() {
    return this.extension;
  }

  get getButtonText() {
    return t(this.isDoAuth ? 'driverAuth.resubmitText' /* 重新提交认证 */ : 'driverAuth.submitText' /* 提交认证 */);
  }

  get refuseInfoText() {
    return t('driverAuth.refuseInfo' /* 拒绝原因：{{refuseInfo}} */, { refuseInfo: this.record?.refuseInfo ?? '' });
  }

  /** False when papers were sent back because they have run out. True hides the line that names them. */
  get isAuditRepulseStatus() {
    return !(this.auditState === 'auditRepulse' && this.record?.cardTips);
  }

  get authRefuseInfoText() {
    return t('driverAuth.cardTips' /* 认证打回原因：{{cardTips}}已过期 */, { cardTips: this.record?.cardTips ?? '' });
  }

  get isDocumentNameConsistent() {
    const { name, drivinglicenceURL } = this.authData;
    return !this.licence.name || !name || name === this.licence.name || drivinglicenceURL !== this.licence.photo;
  }

  get lacksInsurance() {
    const { propertyEnclosure, propertyEnclosureName } = this.authData;
    return AuthFieldSettingStore.driverPropertyInsurance.isRequired && !(propertyEnclosure && propertyEnclosureName);
  }

  get isHideOperator() {
    return !settings.AuthTypeCanChoiceAgent;
  }

  /** A driver and his vehicles have one operator. Once he has a vehicle, its operator holds for him, too. */
  get isCanEditOperator() {
    return !this.isOnlyRead && ownVehicles().length === 0;
  }

  get operatorName() {
    return this.operator?.name;
  }

  /** The list of enterprises may be incomplete. An enterprise that is not in it is kept, but its name is not known. */
  get ascriptionEnterpriseName() {
    const { ascriptionEnterpriseID } = this.authData;
    if (!this.isOfEnterprise) return t('stores.pic_101' /* 个体司机 */);
    const name = nameIn(PickerDataStore.belongingEnterpriseList, ascriptionEnterpriseID);
    return name || (ascriptionEnterpriseID && NOT_KNOWN);
  }

  get qualificationTypeName() {
    const { qualificationType } = this.authData;
    // A category that the client does not offer has a name only in the record.
    const recorded = qualificationType === 'none' ? undefined : this.record?.qualificationType_Text;
    return nameIn(PickerDataStore.qualificationTypeList, qualificationType) || recorded;
  }

  get partyMemberText() {
    return nameIn(PickerDataStore.partyMemberList(), this.authData.partyMember);
  }

  get isHideIndividualDriver() {
    return this.isOfEnterprise;
  }

  get isIndividualDriverName() {
    return nameIn(PickerDataStore.individualList(), this.isIndividual);
  }

  @computed get isShowUploadBusinesslicense() {
    return this.isIndividual && !this.isOfEnterprise;
  }

  get isHideCreditCode() {
    return !this.isShowUploadBusinesslicense;
  }

  get getAdrrees() {
    return this.entered.valueOf('workQualificationeProvince') as string[];
  }

  get workQualificationeDetailAdress() {
    return this.entered.valueOf('workQualificationeDetailAdress') as string;
  }

  /** For a page that has the form as one of its parts, and a title of its own. */
  getPageOptions(pageOptions: PageOptions) {
    return { ...bindForm(config, { rootObj: this, pageOptions }), navigation: undefined };
  }

  readonly handleOcrInfo = action<OcrCall>((...[kind, fields]) => {
    if (kind !== 'DriverLicense') return this.setOcrData(fields);
    const { driverLicenseName, ...others } = fields;
    this.licence = { name: driverLicenseName, photo: this.authData.drivinglicenceURL };
    this.setOcrData(others);
  });

  readonly updateCaixian = (file: AttachmentUploadResult) => this.write({ ...file });

  @computed protected get photos() {
    return driverPhotos(this.isShowUploadBusinesslicense);
  }

  protected override get attachmentSettings() {
    return AuthFieldSettingStore.driverCustomAttachment;
  }

  protected override get acceptsCard() {
    return settings.isDriverOpenCardZAuth;
  }

  protected override changesOf({ name, value, index }: RowChange) {
    if (name !== 'idNo') return choiceOf(name, Number(index), value);
    const { idNo } = this.authData;
    // The driver may first clear the row. The fields that were cleared with it then get the new number, too.
    this.alike = (idNo ? NUMBERED_ALIKE : this.alike).filter((key) => this.authData[key] === idNo);
    return Object.fromEntries(['idNo', ...this.alike].map((key) => [key, value]));
  }

  @action protected override onRefused(member: string) {
    const setting = settingsOfMembers.find(([name]) => name.toLowerCase() === member)?.[1];
    if (setting) AuthFieldSettingStore[setting].isRequired = true;
  }

  protected send() {
    return AuthApi.getDriverServiceProxyService().submitDriver(this.submission);
  }

  protected override get submitted() {
    const { driverExtInput, ...fields } = this.submission;
    return { ...fields, driverExtOutput: driverExtInput };
  }

  private get submission(): DriverAuthInput {
    const { operator, isOfEnterprise } = this;
    const { body } = this.entered;
    return {
      ...body,
      ...(operator && { parentId: operator.id, parentOrgcode: operator.orgcode }),
      ...(isOfEnterprise
        ? { isIndividualDriver: undefined, creditCode: undefined }
        : {
            ascriptionType: 'anchored',
            ascriptionEnterpriseID: '',
            orgCode: '',
            isIndividualDriver: this.isIndividual,
          }),
      sex: sexOf(body.idNo),
      createChannel: 'driverAPP',
      // The record may have come anew while the driver was typing.
      timestamp: (this.isDoAuth && this.record?.timestamp) || '',
      workQualificationeAddress: this.qualificationAddress,
      driverExtInput: { ...this.extension, driverBzOrIdCardAudit: this.bzOrIdCardAudit },
    };
  }

  /** A new driver who has chosen no operator gets that of his vehicles, or else that of his area. */
  private get operator() {
    const { parentId } = this.authData;
    if (parentId) return operatorWithId(parentId);
    if (this.isDoAuth || this.isOnlyRead) return undefined;
    const ofVehicles = ownVehicles().find((vehicle) => vehicle.parentId)?.parentId;
    return ofVehicles ? operatorWithId(ofVehicles) : PickerDataStore.defaultOperatorItem;
  }

  private get isOfEnterprise() {
    return this.authData.ascriptionType === 'enterprise';
  }

  /** A newcomer starts with the answer that the operator expects. */
  private get isIndividual() {
    const expected = !this.isDoAuth && AuthFieldSettingStore.IsIndividualDriver.isRequired;
    return Boolean(this.authData.isIndividualDriver ?? expected);
  }

  /** An address that could not be split into its parts is sent back unchanged. */
  private get qualificationAddress() {
    const parts = [...this.getAdrrees, this.workQualificationeDetailAdress];
    return parts.join('-') || this.authData.workQualificationeAddress;
  }
}

/**
 * A photo of the identity card also fills in its number here. These rows may be hidden, so when the driver corrects a
 * misread number, it must be corrected here as well.
 */
const NUMBERED_ALIKE = ['driverLicenseNumber', 'workQualificationNo'] as const;

const ownVehicles = () => [...(CarAuthStore.record ?? []), ...(HandCarAuthStore.record ?? [])];

/** What a choice in a picker writes into the input; nothing for a row of another kind. */
function choiceOf(row: string, index: number, value: unknown): object | undefined {
  switch (row) {
    case 'workQualificationeProvince': {
      const { province, city, district } = value as AreaChoice;
      return { workQualificationeProvince: [province.name, city.name, district.name] };
    }
    case 'drivinglicenceType': {
      const type = PickerDataStore.drivingLicenseTypeList[index];
      return { drivinglicenceType: type?.name, drivinglicenceTypeID: type?.id };
    }
    case 'ascriptionEnterpriseID': {
      const { id, orgCode } = PickerDataStore.belongingEnterpriseList[index] ?? {};
      return { ascriptionEnterpriseID: id, orgCode, ascriptionType: id ? 'enterprise' : 'anchored' };
    }
    case 'parentId': {
      const operator = PickerDataStore.operatorList[index];
      return { parentId: operator?.id, parentOrgcode: operator?.orgcode };
    }
    case 'qualificationType':
      return { qualificationType: PickerDataStore.qualificationTypeList[index]?.id };
    case 'partyMember':
      return { partyMember: PickerDataStore.partyMemberList()[index]?.id };
    case 'isIndividualDriver':
      return { isIndividualDriver: PickerDataStore.individualList()[index]?.id };
    default:
      return undefined;
  }
}
