/**
 * For each kind of photo: the endpoint that reads it, and the form's fields that its answer fills. Fields that could
 * not be read are empty.
 */
import {
  addYears,
  formatDate,
  isMonthOnly,
  LONG_TERM_WORDS,
  readDate,
  readEndDate,
  today,
} from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import type {
  BankCardOcr,
  CarAuthInput,
  CarExtInput,
  DriverAuthInput,
  DrivingLicenseOcr,
  VatInvoiceOcr,
} from '@/model/api';
import { BillReview } from '@/net/services';
import { dateIsValid, validityOf } from '@/shell/helpers/recognisedDates';
import { cleanName } from '@/utils/cleanInput';
import { unitChange } from '@/utils/units';
import { type FieldType, filterOcrData } from './ocrFilter';
import { PickerDataStore } from './PickerDataStore';

type Text = string | null | undefined;

const service = () => BillReview.getOcrService();

/** Forms take the fields by their keys, so a key that no form has must not compile. */
type Known<Fields> = { [Key in keyof Fields]: Key extends keyof Fillable ? Fillable[Key] : never };

type Fillable = DriverAuthInput &
  CarAuthInput &
  CarExtInput &
  BankCardOcr &
  VatInvoiceOcr & { driverLicenseName: string };

const recogniser =
  <Answer, Fields extends Known<Fields>>(
    request: (address: string) => Promise<Answer | null | undefined>,
    fieldsOf: (answer: Answer, parameter: number | undefined) => Fields,
  ) =>
  async (address: string, parameter?: number) => {
    const answer = await request(address);
    // A photo on which nothing could be read must not empty the form.
    return answer && Object.values(answer).some(Boolean) ? fieldsOf(answer, parameter) : undefined;
  };

/** Brings the dot in a name into the platform's form first: the filter would drop any other, and so change the name. */
const personNamed = (name: Text) => filterOcrData(cleanName(name ?? ''), '司机姓名');

const readIdCard = (side: 0 | 1) => async (baseImg: string) =>
  (await service().idCardOcrByUrl({ baseImg, type: side }))?.data;

export const recognisers = {
  IDCardFront: recogniser(readIdCard(0), ({ name, id, address }) => ({
    name: personNamed(name),
    idNo: filterOcrData(id, '身份证号'),
    driverLicenseNumber: filterOcrData(id, '身份证号'),
    workQualificationNo: filterOcrData(id, '从业资格证号'),
    address: filterOcrData(address, '身份证地址'),
  })),

  IDCardBack: recogniser(readIdCard(1), ({ valid_from, valid_to }) => ({
    idCardStrTime: day(valid_from),
    idCardEndTime: lastDay(valid_to),
  })),

  DriverLicense: recogniser(
    (address) => service().driverOcrByUrl(address),
    ({ name, classType, issuing_authority, valid_from, valid_to, issue_date }) => {
      const licenceClass = licenceClassOf(classType ?? '');
      return {
        /** Not a field of the form: it is compared with the name on the identity card. */
        driverLicenseName: personNamed(name),
        certificationAuthority: issuing_authority ?? '',
        driverLicenseStrTime: day(valid_from),
        driverLicenseEndTime: licenceEnd(issue_date, valid_to),
        driverRegDate: day(issue_date),
        drivinglicenceType: licenceClass?.name ?? '',
        drivinglicenceTypeID: licenceClass?.id ?? '',
      };
    },
  ),

  DriverLicenseSecond: recogniser(
    (address) => service().reverseOfDriverLicenseOcrByUrl(address),
    ({ fileNumber }) => ({ fileNumber: filterOcrData(fileNumber, '驾驶证档案编号') }),
  ),

  qualification: recogniser(
    (address) => service().qualificationOcrByUrl(address),
    ({ endTime }) => ({ workQualificationeEndTime: lastDay(endTime) }),
  ),

  DrivingLicense: recogniser(
    (address) => service().drivinglicenseOcrByUrl(address),
    (answer, vehicleKind) => ({
      plateNumber: answer.number ?? '',
      belonger: filterOcrData(answer.name, '所有人'),
      natureOfUsage: filterOcrData(answer.use_character, '使用性质'),
      certificationAuthority: answer.issuing_authority ?? '',
      registrationDate: day(answer.register_date),
      dateOfIssue: day(answer.issue_date),
      vin: filterOcrData(answer.vin, '识别代码'),
      engineNo: filterOcrData(answer.engine_no, '发动机号'),
      carBrand: answer.model ?? '',
      ...vehicleTypeOf(answer, vehicleKind),
    }),
  ),

  DrivingLicenseSecondFront: recogniser(
    (address) => service().reverseOfDrivingLicenseOcrByUrl(address),
    (answer) => {
      const energy = PickerDataStore.carEnergySourceTypeList.find(({ name }) => name === answer.fuelType);
      return {
        fileNumber: filterOcrData(answer.fileNumber, '行驶证档案编号'),
        carryCapacity: thousandfold(answer.carryCapacity, '车辆载重'),
        approvedLoadCapacity: thousandfold(answer.approvedLoadCapacity, '核定载质量'),
        carLength: thousandfold(answer.carLength, '车长'),
        carWidth: thousandfold(answer.carWidth, '车宽'),
        carHeight: thousandfold(answer.carHeight, '车高'),
        totalMass: thousandfold(answer.totalMass, '总质量'),
        curbWeight: thousandfold(answer.curbWeight, '总质量'),
        tractionCapacity: thousandfold(answer.tractionCapacity, '总质量'),
        energyTypeName: energy?.name ?? '',
        energyTypeId: energy?.id ?? '',
        ...inspectionDates(answer.checkRecordDate),
      };
    },
  ),

  DrivingLicenseSecondBack: recogniser(
    (address) => service().drivinglicenseBFuOcr(address),
    ({ checkRecordDate }) => inspectionDates(checkRecordDate),
  ),

  RoadTransportCertificate: recogniser(
    (address) => service().roadTransportLicenseOcrByUrl(address),
    (answer) => {
      const colour = PickerDataStore.colorTypeList.find(({ alias }) => alias === answer.vehicleColor);
      const plateType = PickerDataStore.plateTypesOf(colour?.name).find(({ isDefault }) => isDefault);
      return {
        transportationlicenseNo: filterOcrData(answer.transportationlicenseNo, '道路运输证号'),
        operationlicenseNo: filterOcrData(answer.licenseNumber, '道路经营许可证号'),
        houserName: filterOcrData(answer.houserName, '道路运输证业户名称'),
        registerLocal: filterOcrData(answer.address, '注册地'),
        transportationlicenseEndTime: lastDay(validityOf(inChinese(answer.endTime))),
        colorID: colour?.id ?? '',
        color: colour?.name ?? '',
        plateTypeID: plateType?.id ?? '',
        plateType: plateType?.name ?? '',
      };
    },
  ),

  Bank: recogniser(
    (address) => service().bankCardOcrByUrl(address),
    ({ card_number, bank_name }) => ({ card_number: card_number ?? '', bank_name: bank_name ?? '' }),
  ),

  ReimbursementVoucher: recogniser(
    (address) => service().vatInvoiceByUrl(address),
    (invoice) => invoice,
  ),
};

/** A licence may name several classes; these count before the others, whatever their place in the list. */
const LEADING_CLASSES = ['A2', 'B2', 'C6'];

function licenceClassOf(printed: string) {
  const leading = LEADING_CLASSES.find((name) => printed.includes(name));
  return PickerDataStore.drivingLicenseTypeList.find(({ name }) =>
    leading ? name === leading : printed.includes(name),
  );
}

/** The kind is 0 for a vehicle, 1 for a trailer, 2 for either. If the type is not offered, the form's own one stays. */
function vehicleTypeOf({ vehicle_type }: DrivingLicenseOcr, kind = 1): { carType?: string; carTypeID?: string } {
  const { commonCarTypeList, handCarCarTypeList, carTypeList } = PickerDataStore;
  const type = [commonCarTypeList, handCarCarTypeList, carTypeList][kind]?.find(({ alias }) => alias === vehicle_type);
  return type ? { carType: type.name, carTypeID: type.id } : {};
}

/** Papers are read in tonnes and metres; the forms hold kilograms and millimetres. */
const thousandfold = (value: number | Text, field: FieldType) => filterOcrData(unitChange(value), field);

/** Often a month without a day. The form compares it with the dates that it has, by `getLaterDate`. */
function inspectionDates(stamped: Text) {
  const date = dateIsValid(inChinese(stamped));
  return { drivinglicenseEndTime: date, annualReviewStrTime: date, annualReviewEndTime: date };
}

/** The empty text for a date that is only a month. */
function day(text: Text) {
  const date = dateIsValid(inChinese(text));
  return isMonthOnly(date) ? '' : formatDate(date);
}

const LONG_TERM_YEARS = 100;

function lastDay(text: Text) {
  const printed = inChinese(text);
  if (LONG_TERM_WORDS.includes(printed)) return formatDate(addYears(today(), LONG_TERM_YEARS), 'YYYY-M-D');
  return formatDate(readEndDate(dateIsValid(printed)));
}

/** Older licences state for how many years they are valid, not until when. */
function licenceEnd(issued: Text, validTo: Text) {
  const years = /^(\d\d?)年$/.exec(inChinese(validTo))?.[1];
  if (!years) return lastDay(validTo);
  const start = readDate(day(issued));
  return start ? formatDate(addYears(start, Number(years))) : '';
}

/** A platform may answer in the words of the client's language. */
const inChinese = (text: Text) =>
  (text ?? '')
    .replace(t('commons.dri_42' /* 长期 */), '长期')
    .replace(t('commons.com_535' /* 年 */), '年')
    .replace(t('commons.tim_134' /* 月 */), '月')
    .replace(t('commons.tim_135' /* 日 */), '日');
