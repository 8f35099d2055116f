/** Handing in a vehicle or a trailer, and all that may be done with one that the platform knows. */
import dayjs from 'dayjs';
import type { CarAuthInput, CarAuthRecord, CarExtInput } from '@/model/api';
import { CarServiceProxy } from '@/net/proxies/vehicles';
import { answer, type DriverCall } from '../answer';
import { demandChosen } from '../certification/required';
import { withTwins } from '../certification/twins';
import { hoursFromNow } from '../dates';
import { demand, given } from '../needs';
import { found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { inState } from './records';

type Caller = Pick<DriverCall<unknown>, 'state' | 'driver'>;
type Submission = Caller & { body: CarAuthInput };

const DATES = [
  'registrationDate',
  'dateOfIssue',
  'drivinglicenseEndTime',
  'transportationlicenseEndTime',
  'scrapDate',
  'annualReviewStrTime',
  'annualReviewEndTime',
];
const MEASURES = ['carryCapacity', 'totalMass', 'approvedLoadCapacity', 'carLength', 'carWidth', 'carHeight'];

const anyCar = { plateNumber: given, createChannel: 'driverAPP', ascriptionType: given } as const;
const head = { ...anyCar, isHead: true, submitFrom: [true, false], carExtInput: given } as const;
const trailer = { ...anyCar, isHead: false, carExtHeadInput: given } as const;
// `createChannel` may have any value here: a stored vehicle is sent back with the channel by which it first came.
const correction = { carId: given, plateNumber: given } as const;

export const carCertificationAnswers = answer(CarServiceProxy)({
  submitCar: { needs: head, reply: handIn },
  submitCarHead: { needs: trailer, reply: handIn },
  updateCarData: { needs: { ...correction, isHead: true, carExtInput: given }, reply: correct },
  updateCarHeadData: { needs: { ...correction, isHead: false, carExtHeadInput: given }, reply: correct },

  getCarDetail: {
    needs: { CarId: given },
    reply({ state, driver, query: { CarId } }) {
      const car = found(state.cars.find(({ id }) => id === CarId));
      const isOwn = driver.cars.includes(car);
      const others = [...driver.boundCarIds, ...(driver.fleet?.carIds ?? [])];
      if (!isOwn && !others.includes(CarId)) throw refused('无权查看该车辆');
      return detailOf(car, isOwn);
    },
  },
  getHasChangeData: {
    needs: { carId: given },
    reply: (call) => ({ changeAudit: ownCar(call, call.query.carId).changeAudit ?? 'yiExamine', isFugai: false }),
  },
  getCarChangeDataDetail: {
    needs: { carId: given },
    reply: (call) => detailOf(found(call.state.carChanges.get(ownCar(call, call.query.carId).id)), true),
  },

  getHasCarData: {
    needs: { platenumber: given },
    reply({ state, query: { platenumber } }) {
      const hasCar = state.cars.some(({ plateNumber }) => plateNumber === platenumber);
      return { hasCar, errorMsg: hasCar ? `车牌号${platenumber}已在平台认证，是否继续认证？` : '' };
    },
  },
  getCarDetailByPlatenumber: {
    needs: { Platenumber: given, AuditState: 'audited' },
    reply({ state, driver, query }) {
      const car = auditedCar(state, query.Platenumber);
      return car ? detailOf(car, driver.cars.includes(car)) : null;
    },
  },
  changeBindDriver: {
    needs: { platenumber: given },
    reply({ state, driver, query }) {
      const car = found(auditedCar(state, query.platenumber));
      if (car.isStart === false) throw refused('该车辆已被禁用');
      for (const other of state.drivers) other.cars = other.cars.filter((one) => one !== car);
      driver.cars.push(car);
    },
  },

  updateCarStatus: {
    needs: { carId: given, isStart: [true, false] },
    reply({ body: { carId, isStart, disableReason }, ...caller }) {
      const car = ownCar(caller, carId);
      if (caller.state.settings.driver.DriverDisableCar !== '1') throw refused('平台未开放车辆禁用');
      if (car.auditState !== 'audited') throw refused('认证成功后才可以禁用或启用');
      if (!isStart && !disableReason) throw invalid('DisableReason', '禁用原因不能为空');
      Object.assign(car, { isStart, disableReason: isStart ? '' : disableReason });
    },
  },
  getDisableReasonCar: ({ driver }) =>
    driver.cars
      .filter(({ isStart }) => isStart === false)
      .map(({ plateNumber = '', disableReason = '' }) => ({ platenumber: plateNumber, disableReason, isStart: false })),
});

/** The request names no record, so the plate tells whether the vehicle is new or one that the driver already has. */
function handIn({ state, driver, body }: Submission) {
  if (body.submitFrom === false && !body.orgCode) throw invalid('OrgCode', 'OrgCode不能为空');
  const fields = checked(state, body);
  const held = driver.cars.find(({ plateNumber }) => plateNumber === body.plateNumber);
  if (held?.auditState === 'audited') {
    // He drives on with the approved papers while the new ones are looked at.
    held.changeAudit = 'daiExamine';
    state.carChanges.set(held.id, { ...held, ...fields, ...inState('audited') });
  } else if (held) {
    Object.assign(held, fields, inState('auditing'), { refuseInfo: '' });
  } else {
    const id = `car-${driver.phone}-${body.plateNumber}`;
    driver.cars.push({ ...fields, ...inState('auditing'), id, isStart: true });
    if (body.submitFrom === false) driver.fleet?.carIds.unshift(id);
  }
}

function correct({ body, ...caller }: Submission) {
  const car = ownCar(caller, body.carId);
  if (car.auditState === 'audited') throw refused('已审核的车辆不能修改');
  Object.assign(car, checked(caller.state, body), inState('auditing'), { refuseInfo: '' });
}

/** What the platform keeps of a body. */
function checked(state: PlatformState, { carExtInput, carExtHeadInput, ...fields }: CarAuthInput) {
  const carExtOutput = (fields.isHead ? carExtInput : carExtHeadInput) as CarExtInput;
  const values: Record<string, unknown> = { ...fields, ...carExtOutput };
  const memberOf = (name: string) => name.replace(/^./, (first) => first.toUpperCase());
  const missing = ['plateNumber', 'carTypeID', 'colorID', 'plateTypeID'].find((name) => !values[name]);
  if (missing) throw invalid(memberOf(missing), `${memberOf(missing)}不能为空`);
  const { carBzOrIdCardAudit } = carExtOutput;
  demand({ carBzOrIdCardAudit }, { carBzOrIdCardAudit: ['bzAudit', 'idCardAudit'] });
  // A fleet's form asks for a trailer by some of the settings of a vehicle.
  if (fields.submitFrom !== false) {
    demandChosen(state, fields.isHead ? 'car' : 'trailer', { ...fields, ...carExtOutput }, carBzOrIdCardAudit);
  }
  const unreadable =
    DATES.find((name) => values[name] && !isDate(String(values[name]))) ??
    MEASURES.find((name) => Number.isNaN(Number(values[name] ?? 0)));
  if (unreadable) throw invalid(memberOf(unreadable), `${memberOf(unreadable)}格式不正确`);
  const kept = Object.entries(fields).filter(([name]) => !/(_Str|Show|_Text)$/.test(name));
  return { ...(Object.fromEntries(kept) as typeof fields), carExtOutput, timestamp: hoursFromNow(0) };
}

const isDate = (text: string) => /^\d{4}-\d\d?-\d\d?/.test(text) && dayjs(text).date() === Number(text.split(/\D/)[2]);

function detailOf(car: CarAuthRecord, isBelongLogin: boolean): CarAuthRecord {
  const measured = MEASURES.filter((name) => Reflect.get(car, name));
  return {
    ...withTwins(car),
    ...Object.fromEntries(measured.map((name) => [`${name}Show`, String(Reflect.get(car, name))])),
    carExtOutput: car.carExtOutput && withTwins(car.carExtOutput),
    axleType_Text: car.axleType,
    emissionType_Text: car.emissionType,
    isBelongLogin,
  };
}

const auditedCar = (state: PlatformState, plate: string) =>
  state.cars.find(({ plateNumber, auditState }) => plateNumber === plate && auditState === 'audited');

const ownCar = ({ driver }: Caller, carId: string | undefined) => found(driver.cars.find(({ id }) => id === carId));
