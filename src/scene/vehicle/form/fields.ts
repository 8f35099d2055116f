/** The fields of a vehicle, once for all three forms. The platform's errors name a field as it is named here. */
import type { CarAuthInput, CarExtInput } from '@/model/api';
import { Images } from '@/shell/base/Images';
import {
  AuthFieldSettingStore,
  type FieldSetting,
  type FieldSettingName,
} from '@/stores/certification/AuthFieldSettingStore';
import type { Photo } from '@/stores/certification/photoTable';

export type VehicleValues = CarAuthInput & CarExtInput;

/** The names of the operator's settings for a vehicle and for a trailer. Without one, that kind has no such field. */
type Settings = readonly [head?: FieldSettingName, trailer?: FieldSettingName];

interface Field {
  settings: Settings;
  /** What happens if the platform refuses the field. By default it is asked for from then on. */
  onRefusal?: 'empty' | 'nothing';
  /** Another name that the platform may use for the field when it refuses it. */
  member?: string;
}

const fields = {
  natureOfUsage: { settings: ['NatureOfUsage', 'NatureOfUsageG'] },
  belonger: { settings: ['Belonger', 'BelongerG'] },
  certificationAuthority: { settings: ['CarCertificationAuthority', 'CarCertificationAuthorityG'] },
  registrationDate: { settings: ['RegistrationDate', 'RegistrationDateG'] },
  dateOfIssue: { settings: ['DateOfIssue', 'DateOfIssueG'] },
  transportationlicenseNo: { settings: ['TransportationlicenseNo', 'TransportationlicenseNoG'] },
  houserName: { settings: ['HouserName', 'HouserNameG'] },
  operationlicenseNo: { settings: ['roadOperationPermitNo', 'RoadOperationPermitNoG'] },
  fileNumber: { settings: ['drivingLiscenceNo', 'DrivingLiscenceNoG'] },
  registrationCertificateNo: { settings: ['RegistrationCertificateNo', 'RegistrationCertificateNoG'] },
  // A vehicle's load has no setting of its own, and borrows the pattern of the total mass.
  carryCapacity: { settings: ['vehicleWeight', 'CarryCapacityG'], onRefusal: 'nothing' },
  totalMass: { settings: ['vehicleWeight', 'VehicleWeightG'] },
  approvedLoadCapacity: { settings: ['vehicleLoadWeight', 'VehicleLoadWeightG'] },
  curbWeight: { settings: ['CurbWeight', 'CurbWeightG'] },
  vin: { settings: ['VIN', 'VING'] },
  registerLocal: { settings: ['RegisterLocal', 'RegisterLocalG'] },
  carBrand: { settings: ['CarBrand'] },
  engineNo: { settings: ['EngineNo'], onRefusal: 'empty' },
  axleType: { settings: ['AxleType', 'AxleTypeG'], onRefusal: 'nothing' },
  carLength: { settings: ['vehicleLength', 'VehicleLengthG'] },
  carWidth: { settings: ['vehicleWidth', 'VehicleWidthG'] },
  carHeight: { settings: ['vehicleHeight', 'VehicleHeightG'] },
  drivinglicenseEndTime: { settings: ['DrivinglicenseEndTime', 'DrivinglicenseEndTimeG'], onRefusal: 'empty' },
  annualReviewStrTime: { settings: ['AnnualReviewTime', 'AnnualReviewTimeG'], member: 'AnnualReviewTimeG' },
  annualReviewEndTime: { settings: ['AnnualReviewTime', 'AnnualReviewTimeG'] },
  transportationlicenseEndTime: {
    settings: ['TransportationlicenseEndTime', 'TransportationlicenseEndTimeG'],
    onRefusal: 'empty',
  },
  scrapDate: { settings: ['ScrapDate', 'ScrapDateG'], member: 'ScrapDateG' },
  emissionType: { settings: ['EmissionType'], onRefusal: 'nothing' },
  carInterRoadTransport: { settings: ['CarInterRoadTransport', 'CarInterRoadTransportG'], onRefusal: 'nothing' },
} satisfies { [Name in keyof VehicleValues]?: Field };

export type FieldName = keyof typeof fields;

interface PhotoField extends Pick<Photo, 'placeHolderImage' | 'cameraMantleType' | 'ocrConfig' | 'pageOf'> {
  settings: Settings;
}

const { newdriver } = Images;

/** In the order of their slots. The text keys of a photo's caption and of "please upload it" end in its name. */
export const photoFields = {
  drivinglicenseURL: {
    settings: ['carDriveLicensePhoto', 'DrivingLicensePhotoAG'],
    placeHolderImage: newdriver.Driving_license,
    cameraMantleType: 'chapterJust',
    ocrConfig: { ocrType: 'DrivingLicense' },
  },
  drivingBacklicenseUrl: {
    settings: ['carDriveLicensePhotoBack', 'DrivingLicensePhotoBG'],
    placeHolderImage: newdriver.Driving_license_second,
    cameraMantleType: 'chapterBackFront',
    ocrConfig: { ocrType: 'DrivingLicenseSecondFront' },
  },
  drivingBacklicenseAttachUrl: {
    settings: ['DrivingLicensePhotoBAttach', 'DrivingLicensePhotoBAttachG'],
    placeHolderImage: newdriver.Driving_license_second_back,
    cameraMantleType: 'chapterBackBack',
    ocrConfig: { ocrType: 'DrivingLicenseSecondBack' },
  },
  roadTransportCertificateURL: {
    settings: ['roadCertificatePhotoForCar', 'VehicleRoadTransportCertificatePhotoG'],
    placeHolderImage: newdriver.road_transport_card,
    cameraMantleType: 'transport',
    ocrConfig: { ocrType: 'RoadTransportCertificate' },
  },
  carUrl: { settings: ['CarUrl'], placeHolderImage: newdriver.road_transport_card },
  registrationCertificate: {
    settings: ['RegistrationCertificate', 'RegistrationCertificateG'],
    placeHolderImage: newdriver.road_transport_card,
  },
  carRoadTransportCertificateBackUrl: {
    settings: ['CarRoadTransportCertificateBackUrl', 'CarRoadTransportCertificateBackUrlG'],
    placeHolderImage: newdriver.cldlysz_front,
    pageOf: 'booklet',
  },
  agentCardUrl: {
    settings: ['AgentCardUrl', 'AgentCardUrlG'],
    placeHolderImage: newdriver.dlz_back,
    pageOf: 'booklet',
  },
  verificationAndTechnologyUrl: {
    settings: ['VerificationAndTechnologyUrl', 'VerificationAndTechnologyUrlG'],
    placeHolderImage: newdriver.clsyjsdjl,
    pageOf: 'booklet',
  },
  icRoadTransportCertificateUrl: {
    settings: ['ICRoadTransportCertificateUrl', 'ICRoadTransportCertificateUrlG'],
    placeHolderImage: newdriver.ic_dlysz_front,
    pageOf: 'card',
  },
  icRoadTransportCertificateBackUrl: {
    settings: ['ICRoadTransportCertificateBackUrl', 'ICRoadTransportCertificateBackUrlG'],
    placeHolderImage: newdriver.ic_dlys_back,
    pageOf: 'card',
  },
  leaseAgreementUrl: { settings: [], placeHolderImage: newdriver.Driving_license_second_back },
} satisfies { [Name in keyof VehicleValues]?: PhotoField } as Record<string, PhotoField>;

export function settingIn({ settings: [head, trailer] }: { settings: Settings }, isHead: boolean): FieldSetting {
  const name = isHead ? head : trailer;
  return name ? AuthFieldSettingStore[name] : {};
}

export const settingOfField = (name: FieldName, isHead: boolean) => settingIn(fields[name] as Field, isHead);

/** The field that an error of the platform is about, whatever the case of its letters. */
export function refusedField(member: string | undefined) {
  const isNamed = (name: string | undefined) => name?.toLowerCase() === member?.toLowerCase();
  const entries = Object.entries(fields) as [FieldName, Field][];
  const [name, field] = (member && entries.find(([name, field]) => isNamed(name) || isNamed(field.member))) || [];
  return name && { name, onRefusal: field?.onRefusal };
}
