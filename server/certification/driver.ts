/** A driver's own papers: handing them in, and what of his has run out. */
import type { DriverAuthInput, DriverAuthRecord, ImgTopsItem } from '@/model/api';
import { DriverServiceProxy } from '@/net/proxies/drivers';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { Fault, found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { endingWithin, isRenewable } from './expiry';
import { demandChosen } from './required';
import { withTwins } from './twins';

/** Whose papers an item is about. */
const PERSON = 1;
const VEHICLE = 2;

export const driverAnswers = answer(DriverServiceProxy)({
  getCurrentDriver: ({ driver }) => recordOf(driver),
  submitDriver: {
    needs: {
      name: given,
      idNo: given,
      sex: ['male', 'female'],
      drivinglicenceTypeID: given,
      ascriptionType: ['anchored', 'enterprise'],
      createChannel: 'driverAPP',
      driverExtInput: given,
    },
    reply({ state, driver, body }) {
      if (!body.driverExtInput?.driverBzOrIdCardAudit) throw new Fault(400, 'driverBzOrIdCardAudit is missing');
      checkRight(state, driver, body);
      checkValues(state, driver, body);
      const { driverExtInput, ...fields } = body;
      driver.user.personName = body.name;
      driver.papers = {
        ...fields,
        id: roleId(driver),
        loginAccountName: driver.phone,
        auditState: 'auditing',
        driverExtOutput: driverExtInput,
        timestamp: new Date().toISOString(),
      };
    },
  },
  getCertificateOut({ driver: { papers, shipOwner, ship } }) {
    const ended = [
      ...endingWithin(0, 'driver', papers),
      ...endingWithin(0, 'shipOwner', shipOwner),
      ...endingWithin(0, 'ship', ship),
    ];
    const names = papers?.cardTips || ended.map(({ name }) => name).join('、');
    return names ? `您的${names}已过期，请及时更新` : '';
  },
  getImgTops: {
    needs: {},
    reply({ state, query: { DriverId, CarId } }) {
      if (CarId) return overdueItems(VEHICLE, 'car', found(state.cars.find(({ id }) => id === CarId)));
      if (!DriverId) throw new Fault(400, 'DriverId or CarId is missing');
      const { user, papers, cars, shipOwner, ship } = found(state.driverWithId(DriverId));
      if (user.accountType === 'shipOwner')
        return [...overdueItems(PERSON, 'shipOwner', shipOwner), ...overdueItems(VEHICLE, 'ship', ship)];
      // A driver needs only one vehicle and one trailer in order: the others are then not reported.
      const ofCars = [true, false].flatMap((isHead) => {
        const items = cars.filter((car) => car.isHead === isHead).map((car) => overdueItems(VEHICLE, 'car', car));
        return items.every(({ length }) => length > 0) ? items.flat() : [];
      });
      return [...overdueItems(PERSON, 'driver', papers), ...ofCars];
    },
  },
});

/** A driver's papers as he and his fleet's leader get them. */
export const recordOf = ({ papers }: Driver): DriverAuthRecord | null =>
  papers && { ...withTwins(papers), driverExtOutput: papers.driverExtOutput && withTwins(papers.driverExtOutput) };

function checkRight({ settings }: PlatformState, { papers }: Driver, { name, idNo, timestamp }: DriverAuthInput) {
  if (!papers || papers.auditState === 'none') return;
  if (timestamp !== papers.timestamp) throw refused('认证信息已变更，请刷新后重试');
  if (name !== papers.name || idNo !== papers.idNo) throw refused('姓名和身份证号不能修改');
  const isOpen = settings.business.UpdateDriverAndCarData === '1' || isRenewable('driver', papers);
  if (papers.auditState === 'audited' && !isOpen) throw refused('已认证的信息不能修改');
}

function checkValues(state: PlatformState, driver: Driver, body: DriverAuthInput) {
  const { driverExtInput: pages } = body;
  demandChosen(state, 'driver', { ...body, ...pages }, pages?.driverBzOrIdCardAudit);
  if (!/^\d{17}[\dX]$/i.test(body.idNo)) throw invalid('IdNo', 'IdNo格式不正确');
  if (state.drivers.some((other) => other !== driver && other.papers?.idNo === body.idNo)) {
    throw invalid('IdNo', 'IdNo已被其他账号认证');
  }
  if (!body.drivinglicenceTypeID) throw invalid('DrivinglicenceTypeID', 'DrivinglicenceTypeID不能为空');
  if (body.ascriptionType === 'enterprise' && !body.ascriptionEnterpriseID) {
    throw invalid('AscriptionEnterpriseID', 'AscriptionEnterpriseID不能为空');
  }
  const [expired] = endingWithin(0, 'driver', { ...body, driverExtOutput: pages });
  const member = expired?.field.replace(/^./, (letter) => letter.toUpperCase());
  if (member) throw invalid(member, `${member}不能早于今天`);
}

const overdueItems = (type: number, ...[kind, record]: Parameters<typeof isRenewable>): ImgTopsItem[] =>
  endingWithin(0, kind, record).map(({ field, name }) => ({ type, error: `${name}已过期`, listKey: field }));
