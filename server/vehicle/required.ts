import type { CarAuthInput, CarExtInput } from '../../src/model/api';
import type { PlatformFieldName } from '../../src/model/fieldNames';
import { demandFields } from '../certification/required';
import { demand } from '../needs';
import type { PlatformState } from '../state';

type Values = CarAuthInput & CarExtInput;
type Fields = Partial<Record<PlatformFieldName<'car'> | 'CarryCapacity', keyof Values>>;

const booklet = {
  CarRoadTransportCertificateBackUrl: 'carRoadTransportCertificateBackUrl',
  AgentCardUrl: 'agentCardUrl',
  VerificationAndTechnologyUrl: 'verificationAndTechnologyUrl',
} satisfies Fields;

const card = {
  ICRoadTransportCertificateUrl: 'icRoadTransportCertificateUrl',
  ICRoadTransportCertificateBackUrl: 'icRoadTransportCertificateBackUrl',
} satisfies Fields;

const fields = {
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
} satisfies Fields;

/** Refuses a driver's vehicle or trailer that lacks what the operator has made required. */
export function demandPapers(state: PlatformState, values: Values) {
  const { isHead, submitFrom, totalMass, carBzOrIdCardAudit } = values;
  demand({ carBzOrIdCardAudit }, { carBzOrIdCardAudit: ['bzAudit', 'idCardAudit'] });
  // A fleet's form asks for a trailer by some of the settings of a vehicle.
  if (submitFrom === false) return;
  const members = {
    ...fields,
    ...(Number(totalMass) > 4500 && { VehicleRoadTransportCertificatePhoto: 'roadTransportCertificateURL' }),
    ...(carBzOrIdCardAudit === 'idCardAudit' ? card : booklet),
  };
  const named = Object.entries(members).map(([name, member]) => [isHead ? name : `${name}G`, member]);
  demandFields(state, isHead ? 'car' : 'trailer', Object.fromEntries(named), values);
}
