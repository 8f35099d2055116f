/** What differs between the three forms of a vehicle. */
import type { CarAuthInput, CarAuthRecord, CarExtInput, DictionaryItem } from '@/model/api';
import { OrvikScope } from '@/model/BillEnums';
import { AuthApi } from '@/net/services';
import { recordToEdit } from '@/scene/vehicle/recordToEdit';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import { LoginStore } from '@/stores/account/LoginStore';
import type { OcrConfig } from '@/stores/certification/OcrManager';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import type { Photo } from '@/stores/certification/photoTable';
import { withoutMasks } from '@/stores/certification/shownValues';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';
import { fleetCars } from '@/stores/fleet/lookUps';

export interface VehicleKind {
  /** What the keys of its texts begin with; no two kinds share it. */
  texts: 'carAuth' | 'handCarAuth' | 'CreateCarData';
  /** Whether it has an engine. Undefined if the chosen type of vehicle decides that. */
  isHead?: boolean;
  /** The driver's own vehicles of this kind. */
  summary?: typeof CarAuthStore;
  carTypes(): readonly DictionaryItem[];
  /** How the main page of the licence is read. */
  licence: Omit<OcrConfig, 'ocrType'>;
  scope?: Photo['scope'];
  /** Turns the platform's record into the one that the form is filled from, where they differ. */
  toEdit?(record: CarAuthRecord): CarAuthRecord;
  /** The platform's record of a vehicle, as the form shows it. */
  read(id: string): Promise<CarAuthRecord>;
  /** The id of the vehicle with this plate, if the platform has one. */
  find(plateNumber: string): Promise<string | undefined>;
  input(): CarAuthInput;
  extension(): CarExtInput;
  send(input: CarAuthInput, extension: CarExtInput, record: CarAuthRecord | undefined): Promise<unknown>;
}

/** The platform's id for no energy type. */
const NO_ENERGY = '00000000-0000-0000-0000-000000000000';

const blank = <Key extends string>(...keys: Key[]) =>
  Object.fromEntries(keys.map((key) => [key, ''])) as Record<Key, ''>;

const MEASURES = ['carryCapacity', 'curbWeight', 'carLength', 'carWidth', 'carHeight'] as const;

/** What is undefined is left out of the request until it has a value. */
const anyVehicle = (): Omit<CarAuthInput, 'isHead'> => ({
  ...blank('drivinglicenseURL', 'drivingBacklicenseUrl', 'drivingBacklicenseAttachUrl'),
  ...blank('roadTransportCertificateURL', 'registrationCertificate', 'registrationCertificateNo'),
  ...blank('plateNumber', 'carTypeID', 'carType', 'colorID', 'color', 'plateTypeID', 'plateType'),
  ...blank('vin', 'belonger', 'natureOfUsage', 'certificationAuthority', 'fileNumber', 'fuelType'),
  ...blank('transportationlicenseNo', 'operationlicenseNo', 'houserName', 'registerLocal'),
  ...blank('registrationDate', 'dateOfIssue', 'drivinglicenseEndTime', 'transportationlicenseEndTime', 'scrapDate'),
  ...blank('approvedLoadCapacity', 'totalMass', 'timestamp'),
  ...Object.fromEntries(MEASURES.map((key) => [key, undefined])),
  axleType: undefined,
  carInterRoadTransport: undefined,
  ascriptionType: 'personal',
  createChannel: 'driverAPP',
  customAttachment: [],
});

const withEngine = (): CarAuthInput => ({
  ...anyVehicle(),
  ...blank('engineNo', 'energyTypeId', 'energyTypeName', 'carUrl', 'carBrand'),
  emissionType: undefined,
  isHead: true,
  hasContract: false,
  driverStatementIDs: [],
});

const extension = (): CarExtInput => ({
  ...blank('carRoadTransportCertificateBackUrl', 'agentCardUrl', 'verificationAndTechnologyUrl'),
  ...blank('icRoadTransportCertificateUrl', 'icRoadTransportCertificateBackUrl'),
  ...blank('annualReviewStrTime', 'annualReviewEndTime'),
  carBzOrIdCardAudit: 'bzAudit',
});

const cars = () => AuthApi.getCarService();

/** How the platform's records of a driver's own vehicles, or of his trailers, are found. */
const ownRecords = (summary: typeof CarAuthStore) => ({
  summary,
  read: recordToEdit,
  async find(plate: string) {
    await summary.loader.loadOrThrow();
    return summary.record?.find(({ plateNumber }) => plateNumber === plate)?.id;
  },
});

/** A driver's own truck or tractor unit. */
export const ownVehicle: VehicleKind = {
  texts: 'carAuth',
  isHead: true,
  ...ownRecords(CarAuthStore),
  carTypes: () => PickerDataStore.commonCarTypeList,
  licence: { ocrParameter: 0, isRepeat: true },
  input: () => ({ ...withEngine(), ...blank('parentId', 'parentOrgcode'), submitFrom: true }),
  extension,
  send: (input, carExtInput) =>
    cars().submitCar({
      ...input,
      carExtInput,
      driverStatementIDs: input.driverStatementIDs ?? [],
      createChannel: 'driverAPP',
    }),
};

export const ownTrailer: VehicleKind = {
  texts: 'handCarAuth',
  isHead: false,
  ...ownRecords(HandCarAuthStore),
  carTypes: () => PickerDataStore.handCarCarTypeList,
  licence: { ocrParameter: 1, isRepeat: true },
  input: () => ({ ...anyVehicle(), ...blank('parentId', 'parentOrgcode'), isHead: false }),
  extension,
  send: (input, carExtHeadInput) =>
    cars().submitCarHead({
      ...input,
      carExtHeadInput,
      // The reading of a photo may leave an empty text, which is no valid id.
      energyTypeId: input.energyTypeId || undefined,
      createChannel: 'driverAPP',
    }),
};

const fleetRecord = (record: CarAuthRecord): CarAuthRecord => ({
  ...record,
  carryCapacityShow: NumberFormat.weightNumber(record.carryCapacityShow ?? '') ? record.carryCapacityShow : undefined,
  energyTypeId: record.energyTypeId === NO_ENERGY ? '' : record.energyTypeId,
});

/** A vehicle or a trailer that a fleet's leader enters for his fleet. */
export const fleetVehicle: VehicleKind = {
  texts: 'CreateCarData',
  carTypes: () => PickerDataStore.carTypeList,
  licence: { ocrParameter: 2 },
  scope: OrvikScope.CarManage,
  toEdit: fleetRecord,
  read: async (id) => fleetRecord(await cars().getCarDetail(id)),
  find: async (plate) => (await fleetCars()).find(({ plateNumber }) => plateNumber === plate)?.carId,
  input: () => ({
    ...withEngine(),
    ...blank(...MEASURES, 'axleType', 'emissionType', 'leaseAgreementUrl', 'carId', 'refuseInfo', 'disableReason'),
    ...blank('ocrTotalMass', 'ocrCountTotalMass'),
    submitFrom: false,
    isStart: true,
    auditState: 'none',
    carInterRoadTransport: false,
  }),
  extension: () => ({ ...extension(), roadTransportCertificateStrTime: '' }),
  send(input, extension, record) {
    const pages = { ...record?.carExtOutput, ...extension };
    // A stored record is sent back whole, with the values that no row shows.
    const body = {
      ...withoutMasks(record ?? {}),
      ...input,
      ...(record ? { carId: record.id } : { orgCode: LoginStore.userInfo.orgCode }),
      energyTypeId: input.energyTypeId || NO_ENERGY,
      fuelType: input.energyTypeName ?? '',
      driverStatementIDs: input.driverStatementIDs ?? [],
      carExtInput: pages,
      carExtHeadInput: pages,
    };
    if (record) return input.isHead ? cars().updateCarData(body) : cars().updateCarHeadData(body);
    return input.isHead ? cars().submitCar(body) : cars().submitCarHead(body);
  },
};
