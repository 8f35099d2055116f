import { runInAction } from 'mobx';
import type { ConsignmentDetail } from '@/model/api';
import { settings } from '@/shell/settings/settings';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { actionsOf, lineUpOf, startingNodeOf } from './cardRules';

jest.mock('@/stores/certification/certification', () => ({ isShowButton: (id: string) => id === 'me' }));
jest.mock('@/stores/fleet/CarTeamStore', () => ({ CarTeamStore: {} }));

const waybill = (fields: Partial<ConsignmentDetail>) => ({ id: 'w', driverId: 'me', pickUpQrCode: 'TD1', ...fields });
const signedByOthers = { status: 'acceptance', sourceOrderPattern: 'varel', signResult: 'none' } as const;
const set = (store: object, fields: object) => runInAction(() => Object.assign(store, fields));

beforeEach(() => {
  TaskProcessStore.setProcessSettings([
    { currentStatus: 'goingLoad', targetStatus: 'loadable', requirePic: 0, picMaxNum: '' },
    { currentStatus: 'loadable', targetStatus: 'onRoad', requirePic: 0, picMaxNum: '' },
    { currentStatus: 'onRoad', targetStatus: 'arrived', requirePic: 0, picMaxNum: '' },
  ]);
  set(settings, { isOpenDriverCancelConsignment: true });
  set(CarTeamStore, { isCancarTeamChangePeopleAndCar: true });
});

test.each<[Partial<ConsignmentDetail>, string[]]>([
  [{ status: 'loadable' }, ['转单', '提单二维码', '取消运输']],
  [{ status: 'onRoad' }, ['提单二维码']],
  [{ status: 'onRoad', driverId: 'member' }, []],
  [{ status: 'carrierRefused' }, []],
  [signedByOthers, ['签收']],
  [{ ...signedByOthers, signResult: 'success' }, []],
  [{ ...signedByOthers, driverId: 'member' }, []],
])('a waybill with %j offers %j', (fields, texts) => {
  expect(actionsOf(waybill(fields), () => {}).actions.map(({ text }) => text)).toEqual(texts);
});

test.each<[isLoadLineup: boolean, skipsAccept: boolean, ConsignmentDetail['status'], string, string | undefined]>([
  [true, false, 'loadable', '接单数:0 排队数:4', '装车'],
  [true, true, 'goingLoad', '排队数:4', undefined],
  [true, false, 'onRoad', '', undefined],
  [false, false, 'loadable', '', undefined],
])('line-up %s, acceptance skipped %s, %s', (isLoadLineup, isSkipDriverAcceptNode, status, line, btnText) => {
  set(TaskProcessStore, { isLoadLineup });
  set(settings, { isSkipDriverAcceptNode, isOpenGoingLoadNode: true });
  const waiting = waybill({ status, lineUpNum: 4 });
  expect([lineUpOf(waiting), startingNodeOf(waiting)]).toEqual([line, btnText]);
});
