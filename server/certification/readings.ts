import dayjs from 'dayjs';
import type * as Api from '@/model/api';
import type { Driver } from '../account/records';
import type { PlatformState } from '../state';

interface Papers {
  idCardFace: NonNullable<Api.IdCardOcr['data']>;
  idCardBack: NonNullable<Api.IdCardOcr['data']>;
  driverLicence: Api.DriverLicenseOcr;
  driverLicenceSecond: Api.DriverLicenseSecondOcr;
  qualification: Api.QualificationOcr;
  vehicleLicence: Api.DrivingLicenseOcr;
  vehicleLicenceSecond: Api.DrivingLicenseSecondFrontOcr;
  vehicleLicenceSecondBack: Api.DrivingLicenseSecondBackOcr;
  transportCertificate: Api.RoadTransportCertificateOcr;
  bankCard: Api.BankCardOcr;
  invoice: Api.VatInvoiceOcr;
  receipt: Api.ReceiptOcr;
}

export type Paper = keyof Papers;

/** What is read from the next photos in a test: these fields replace the usual ones; with null nothing is read. */
export type Readings = { [Name in Paper]?: Papers[Name] | null };

/** Does not look at the photo: gives what the driver's own paper says, or that of the vehicle in the settings. */
export function readingOf<Name extends Paper>(
  paper: Name,
  state: PlatformState,
  driver: Driver,
): Partial<Papers[Name]> {
  const own = state.readings[paper];
  const usual: Papers = { ...papersOf(driver), ...vehiclePapers(state) };
  return own === null ? {} : { ...usual[paper], ...own };
}

const inYears = (years: number, format: string) => dayjs().add(years, 'year').format(format);

function papersOf({ user, papers, shipOwner }: Driver) {
  const name = user.personName || '赵志强';
  return {
    idCardFace: {
      name,
      id: (papers ?? shipOwner)?.idNo ?? '370112198803154517',
      address: '山东省济南市历城区工业北路88号',
    },
    idCardBack: { valid_from: '2018.03.20', valid_to: '2038.03.20' },
    driverLicence: {
      name,
      classType: 'A2D',
      issuing_authority: '济南市公安局交通警察支队',
      issue_date: '2012-05-10',
      valid_from: inYears(-2, 'YYYY-05-10'),
      valid_to: inYears(8, 'YYYY-05-10'),
    },
    driverLicenceSecond: { fileNumber: '370100482916' },
    qualification: { endTime: inYears(4, 'YYYY年08月15日') },
    bankCard: { card_number: '6222021602018845173', bank_name: '中国工商银行' },
    receipt: { receiptNumber: '20881736' },
    invoice: { subtotal_amount: '353.98', subtotal_tax: '46.02' },
  };
}

const vehicles = {
  tractor: {
    plate: (serial: number) => `鲁A6T${218 + serial}`,
    licence: {
      vehicle_type: '重型半挂牵引车',
      vin: 'LZZ1CLWB3NA718264',
      engine_no: '220317041582',
      model: '岱岳牌DY4250',
    },
    masses: { totalMass: 25, curbWeight: 8.8, tractionCapacity: 40, approvedLoadCapacity: 40, carryCapacity: 40 },
    sizes: { carLength: 6.985, carWidth: 2.55, carHeight: 3.95, fuelType: '柴油' },
  },
  trailer: {
    plate: (serial: number) => `鲁A6T${35 + serial}挂`,
    licence: { vehicle_type: '重型仓栅式半挂车', vin: 'LA9940R35N0LYT482', model: '梁岳牌LY9400' },
    masses: { totalMass: 40, curbWeight: 6.5, approvedLoadCapacity: 33.5, carryCapacity: 33.5 },
    sizes: { carLength: 13, carWidth: 2.55, carHeight: 3.6 },
  },
};

const KNOWN_PLATE = '鲁A8K356';

function vehiclePapers({ settings: { photographedVehicle }, cars }: PlatformState) {
  const { plate, licence, masses, sizes } = vehicles[photographedVehicle === 'trailer' ? 'trailer' : 'tractor'];
  const taken = new Set(cars.map(({ plateNumber }) => plateNumber));
  let serial = 0;
  while (taken.has(plate(serial))) serial++;
  const owner = '山东鲁运物流有限公司';
  return {
    vehicleLicence: {
      ...licence,
      number: photographedVehicle === 'known' ? KNOWN_PLATE : plate(serial),
      name: owner,
      use_character: '货运',
      issuing_authority: '济南市公安局交通警察支队',
      register_date: '2022-06-17',
      issue_date: '2022-06-20',
    },
    vehicleLicenceSecond: {
      ...masses,
      ...sizes,
      fileNumber: '370101275830',
      checkRecordDate: inYears(1, 'YYYY年06月'),
    },
    vehicleLicenceSecondBack: { checkRecordDate: inYears(2, 'YYYY年06月') },
    transportCertificate: {
      transportationlicenseNo: '370112009146',
      licenseNumber: '370112003274',
      houserName: owner,
      address: '山东省济南市历城区',
      endTime: inYears(3, 'YYYY年05月01日'),
      vehicleColor: '黄色',
    },
  };
}
