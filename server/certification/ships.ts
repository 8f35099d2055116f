import type { ShipAuthInput, ShipAuthRecord, ShipOwnerAuthInput, ShipOwnerAuthRecord } from '@/model/api';
import { ShipOwnerServiceServiceProxy, ShipServiceProxy } from '@/net/proxies/vehicles';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { isRenewable } from './expiry';
import { demandChosen } from './required';
import { withTwins } from './twins';

const shipNeeds = {
  createChannel: 'driverAPP',
  shipName: given,
  shipType: ['distribution', 'originalTanker', 'dryBulkCarrier'],
  imo: given,
  tripartiteId: given,
  shipCertificateUrl: given,
  shipProjectUrl: given,
} as const;

export const shipAnswers = [
  answer(ShipOwnerServiceServiceProxy)({
    getCurrentShipOwner: ({ driver: { shipOwner } }) => shipOwner && withTwins(shipOwner),
    submitShipOwner: {
      needs: {
        shopOwnerId: given,
        ascriptionType: ['anchored', 'enterprise'],
        loginAccountName: given,
        createChannel: 'driverAPP',
        name: given,
        idNo: given,
        sex: ['male', 'female'],
        idNoFaceURL: given,
        idNoBackURL: given,
      },
      reply: ({ state, driver, body }) => submitOwner(state, driver, body),
    },
  }),
  answer(ShipServiceProxy)({
    getCurrShips: ({ driver: { ship } }) => ship && withTwins(ship),
    submitShip: {
      needs: shipNeeds,
      reply({ state, driver, body }) {
        if (driver.ship) throw refused('您已提交过船舶认证');
        submitShip(state, driver, body);
      },
    },
    updateAppShipInfo: {
      needs: { id: given, ...shipNeeds },
      reply({ state, driver, body }) {
        if (!driver.ship || body.id !== driver.ship.id) throw refused('船舶不存在');
        if (body.tripartiteId !== driver.ship.tripartiteId) throw invalid('TripartiteId', 'TripartiteId不可修改');
        submitShip(state, driver, body);
      },
    },
  }),
];

function submitOwner(state: PlatformState, driver: Driver, { shopOwnerId, ...input }: ShipOwnerAuthInput) {
  const { shipOwner: held, papers, user } = driver;
  if (shopOwnerId !== (held?.id ?? '') || input.loginAccountName !== driver.phone) throw refused('船东信息不符');
  if (papers?.auditState === 'audited' || papers?.auditState === 'auditing') throw refused('司机不能认证为船东');
  if (held && (held.name !== input.name || held.idNo !== input.idNo)) throw refused('姓名和身份证号不可修改');
  if (state.drivers.some((other) => other !== driver && other.shipOwner?.idNo === input.idNo)) {
    throw invalid('IdNo', 'IdNo已被其他账号认证');
  }
  demandChangeable(state, 'shipOwner', held);
  demandChosen(state, 'shipowner', input);
  driver.shipOwner = { ...input, id: user.personID, auditState: 'auditing' };
  Object.assign(user, { accountType: 'shipOwner', shipOwnerState: 'auditing', personName: input.name });
}

function submitShip(state: PlatformState, driver: Driver, input: ShipAuthInput) {
  if (state.drivers.some((other) => other !== driver && other.ship?.tripartiteId === input.tripartiteId)) {
    throw invalid('TripartiteId', 'TripartiteId已被其他船舶使用');
  }
  demandChangeable(state, 'ship', driver.ship);
  demandChosen(state, 'ship', input);
  const loadCapacity = input.loadCapacity ? Number(input.loadCapacity) : undefined;
  if (Number.isNaN(loadCapacity)) throw invalid('LoadCapacity', 'LoadCapacity不是数字');
  driver.ship = { ...input, loadCapacity, id: `ship-${input.tripartiteId}`, auditState: 'auditing' };
}

function demandChangeable(
  { settings }: PlatformState,
  kind: 'shipOwner' | 'ship',
  held: ShipOwnerAuthRecord | ShipAuthRecord | null,
) {
  const isOpen = settings.business.UpdateDriverAndCarData === '1' || isRenewable(kind, held);
  if (held?.auditState === 'audited' && !isOpen) throw refused('已审核的认证不可修改');
}
