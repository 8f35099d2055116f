import type {
  CustomAttachment,
  DriverAuthInput,
  DriverExtInput,
  ShipAuthInput,
  ShipOwnerAuthInput,
} from '../../src/model/api';
import type { CertifiedForm, PlatformFieldName } from '../../src/model/fieldNames';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';

type DriverFields = Partial<Record<PlatformFieldName<'driver'>, keyof DriverAuthInput | keyof DriverExtInput>>;

const booklet = {
  BasicInformationUrl: 'basicInformationUrl',
  BzRegistrationUrl: 'bzRegistrationUrl',
  ContinuingEducationUrl: 'continuingEducationUrl',
  SincerityUrl: 'sincerityUrl',
  ViolationUrl: 'violationUrl',
} satisfies DriverFields;

const card = {
  ICQualificationUrl: 'icQualificationUrl',
  ICQualificationBackUrl: 'icQualificationBackUrl',
} satisfies DriverFields;

/** The members that hold what the operator can ask for. */
const fields = {
  driver: {
    DriverIdCardA: 'idNoFaceURL',
    DriverIdCardB: 'reverseOfIDCard',
    DriverLiscencePhotoA: 'drivinglicenceURL',
    DriverLiscencePhotoB: 'drivingBacklicenceURL',
    AllowTransportLiscencePhoto: 'workQualificationURL',
    AllowTransportLiscenceNo: 'workQualificationNo',
    DriverInsuranceAttachment: 'propertyEnclosure',
    DriverLiscenceNo: 'driverLicenseNumber',
    HoldIdCardPhoto: 'idNoAndDriverURL',
    FileNumber: 'fileNumber',
    CertificationAuthority: 'certificationAuthority',
    DriverLicenseStrTime: 'driverLicenseStrTime',
    DriverLicenseEndTime: 'driverLicenseEndTime',
    IdCardStrTime: 'idCardStrTime',
    IdCardEndTime: 'idCardEndTime',
    WorkQualificationeStrTime: 'workQualificationeStrTime',
    WorkQualificationeEndTime: 'workQualificationeEndTime',
    DriverPhoto: 'driverPhotoURL',
    DriverRegDate: 'driverRegDate',
    QualificationType: 'qualificationType',
    ContinuingEducationTime: 'continuingEducationEndTime',
    SincerityAssessmentTime: 'sincerityAssessmentEndTime',
    BankUrl: 'bankUrl',
    DrivingBacklicenceAddress: 'address',
    WorkQualificationeAddress: 'workQualificationeAddress',
    PartyMember: 'partyMember',
  } satisfies DriverFields,
  shipowner: {
    CertificateNo: 'certificateNo',
    Authority: 'authority',
    CertificateType: 'certificateType',
    JobCategoryName: 'jobCategoryName',
    QianFaStrDate: 'qianFaStrDate',
    QianFaEndDate: 'qianFaEndDate',
  } satisfies Record<PlatformFieldName<'shipowner'>, keyof ShipOwnerAuthInput>,
  ship: {
    ShipNumber: 'shipNumber',
    RecordingNumber: 'recordingNumber',
    CertificateEnTime: 'certificateEnTime',
    LoadCapacity: 'loadCapacity',
  } satisfies Record<PlatformFieldName<'ship'>, keyof ShipAuthInput>,
};

/** Refuses a person's or a vessel's form that lacks what the operator has made required. */
export function demandChosen(
  state: PlatformState,
  form: keyof typeof fields,
  input: { customAttachment?: CustomAttachment[]; driverExtInput?: DriverExtInput },
) {
  const { driverExtInput } = input;
  const pages = driverExtInput && (driverExtInput.driverBzOrIdCardAudit === 'idCardAudit' ? card : booklet);
  demandFields(state, form, { ...fields[form], ...pages }, { ...input, ...driverExtInput });
}

/** The same for any form, by the names of its settings and the members that hold their fields. */
export function demandFields(
  { fieldChoices: { required, attachments } }: PlatformState,
  form: CertifiedForm,
  members: Record<string, string>,
  sent: { customAttachment?: CustomAttachment[] },
) {
  for (const [name, member] of Object.entries(members)) {
    const isLacking = ['', 'none', undefined, null].includes(Reflect.get(sent, member));
    if (!required.has(name as PlatformFieldName) || !isLacking) continue;
    const field = member.replace(/^./, (first) => first.toUpperCase());
    throw invalid(field, `${field}不能为空`);
  }
  for (const [name, label] of Object.entries(attachments[form] ?? {})) {
    if (!sent.customAttachment?.some((entry) => entry.name === name && entry.values)) throw refused(`请上传${label}`);
  }
}
