import type {
  CarAuthInput,
  CarExtInput,
  CustomAttachment,
  DriverAuthInput,
  DriverExtInput,
  ShipAuthInput,
  ShipOwnerAuthInput,
} from '@/model/api';
import type { CertifiedForm, PlatformFieldName } from '@/model/fieldNames';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';

/** What the operator can require in a form: by the name of each setting, the member of the request that it concerns. */
interface Askable<Name extends string = string, Member = string> {
  always: Partial<Record<Name, Member>>;
  /** The fields of a certificate that is either a booklet or a card. */
  booklet?: Partial<Record<Name, Member>>;
  card?: Partial<Record<Name, Member>>;
  /** Only of a vehicle with more than 4.5 tonnes in all. */
  heavy?: Partial<Record<Name, Member>>;
}

const driver: Askable<PlatformFieldName<'driver'>, keyof DriverAuthInput | keyof DriverExtInput> = {
  always: {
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
  },
  booklet: {
    BasicInformationUrl: 'basicInformationUrl',
    BzRegistrationUrl: 'bzRegistrationUrl',
    ContinuingEducationUrl: 'continuingEducationUrl',
    SincerityUrl: 'sincerityUrl',
    ViolationUrl: 'violationUrl',
  },
  card: {
    ICQualificationUrl: 'icQualificationUrl',
    ICQualificationBackUrl: 'icQualificationBackUrl',
  },
};

const car: Askable<PlatformFieldName<'car'> | 'CarryCapacity', keyof CarAuthInput | keyof CarExtInput> = {
  always: {
    DrivingLicensePhotoA: 'drivinglicenseURL',
    DrivingLicensePhotoB: 'drivingBacklicenseUrl',
    DrivingLicensePhotoBAttach: 'drivingBacklicenseAttachUrl',
    CarUrl: 'carUrl',
    RegistrationCertificate: 'registrationCertificate',
    RegistrationCertificateNo: 'registrationCertificateNo',
    RoadOperationPermitNo: 'operationlicenseNo',
    DrivingLiscenceNo: 'fileNumber',
    TransportationlicenseNo: 'transportationlicenseNo',
    VIN: 'vin',
    Belonger: 'belonger',
    NatureOfUsage: 'natureOfUsage',
    RegistrationDate: 'registrationDate',
    DateOfIssue: 'dateOfIssue',
    CarCertificationAuthority: 'certificationAuthority',
    DrivinglicenseEndTime: 'drivinglicenseEndTime',
    TransportationlicenseEndTime: 'transportationlicenseEndTime',
    AnnualReviewTime: 'annualReviewEndTime',
    ScrapDate: 'scrapDate',
    HouserName: 'houserName',
    RegisterLocal: 'registerLocal',
    VehicleWeight: 'totalMass',
    VehicleLoadWeight: 'approvedLoadCapacity',
    CurbWeight: 'curbWeight',
    CarryCapacity: 'carryCapacity',
    VehicleLength: 'carLength',
    VehicleWidth: 'carWidth',
    VehicleHeight: 'carHeight',
    CarBrand: 'carBrand',
    EngineNo: 'engineNo',
    EmissionType: 'emissionType',
    AxleType: 'axleType',
    CarInterRoadTransport: 'carInterRoadTransport',
  },
  booklet: {
    CarRoadTransportCertificateBackUrl: 'carRoadTransportCertificateBackUrl',
    AgentCardUrl: 'agentCardUrl',
    VerificationAndTechnologyUrl: 'verificationAndTechnologyUrl',
  },
  card: {
    ICRoadTransportCertificateUrl: 'icRoadTransportCertificateUrl',
    ICRoadTransportCertificateBackUrl: 'icRoadTransportCertificateBackUrl',
  },
  heavy: { VehicleRoadTransportCertificatePhoto: 'roadTransportCertificateURL' },
};

const shipowner: Askable<PlatformFieldName<'shipowner'>, keyof ShipOwnerAuthInput> = {
  always: {
    CertificateNo: 'certificateNo',
    Authority: 'authority',
    CertificateType: 'certificateType',
    JobCategoryName: 'jobCategoryName',
    QianFaStrDate: 'qianFaStrDate',
    QianFaEndDate: 'qianFaEndDate',
  },
};

const ship: Askable<PlatformFieldName<'ship'>, keyof ShipAuthInput> = {
  always: {
    ShipNumber: 'shipNumber',
    RecordingNumber: 'recordingNumber',
    CertificateEnTime: 'certificateEnTime',
    LoadCapacity: 'loadCapacity',
  },
};

const forms: Record<CertifiedForm, Askable> = { driver, car, trailer: car, shipowner, ship };

interface Sent {
  customAttachment?: CustomAttachment[];
  totalMass?: CarAuthInput['totalMass'];
}

/** Refuses a form that lacks what the operator has made required. */
export function demandChosen(
  { fieldChoices: { required, attachments } }: PlatformState,
  form: CertifiedForm,
  sent: Sent,
  paper?: 'bzAudit' | 'idCardAudit',
) {
  const { always, booklet, card, heavy } = forms[form];
  const isHeavy = Number(sent.totalMass) > 4500;
  const members = { ...always, ...(paper === 'idCardAudit' ? card : booklet), ...(isHeavy && heavy) };
  for (const [name, member = ''] of Object.entries(members)) {
    const setting = (form === 'trailer' ? `${name}G` : name) as PlatformFieldName;
    const isLacking = ['', 'none', undefined, null].includes(Reflect.get(sent, member));
    if (!required.has(setting) || !isLacking) continue;
    const field = member.replace(/^./, (first) => first.toUpperCase());
    throw invalid(field, `${field}不能为空`);
  }
  for (const [name, label] of Object.entries(attachments[form] ?? {})) {
    if (!sent.customAttachment?.some((entry) => entry.name === name && entry.values)) throw refused(`请上传${label}`);
  }
}
