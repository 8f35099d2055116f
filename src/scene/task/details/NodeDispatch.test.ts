import { runInAction } from 'mobx';
import type { ConsignmentDetail } from '@/model/api';
import { runNode } from '@/scene/task/node/runNode';
import { DriverAuthStore } from '@/stores/certification/certification';
import type { NodeKind } from '@/stores/waybill/nodes';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { type DetailsPage, NodeDispatch } from './NodeDispatch';

jest.mock('@/scene/task/node/runNode');

beforeEach(() => {
  jest.mocked(runNode).mockClear();
  runInAction(() => Object.assign(DriverAuthStore, { record: { id: 'me' } }));
  TaskProcessStore.setProcessSettings([
    { currentStatus: 'onRoad', targetStatus: 'arrived', requirePic: 3, picMaxNum: '' },
    { currentStatus: 'arrived', targetStatus: 'acceptance', requirePic: 3, picMaxNum: '' },
  ]);
});

test.each<[string, 'nodeCall' | 'offer', NodeKind, Partial<ConsignmentDetail>, boolean]>([
  ['an arrival without a sheet, asked for', 'nodeCall', 'arriveStation', { status: 'onRoad' }, true],
  ['the same, unasked', 'offer', 'arriveStation', { status: 'onRoad' }, false],
  ['a signing, unasked', 'offer', 'sign', { status: 'arrived' }, true],
  ['a node that is not the next', 'nodeCall', 'sign', { status: 'onRoad' }, false],
  ["another driver's node", 'nodeCall', 'sign', { status: 'arrived', driverId: 'other' }, false],
])('%s', (_, how, node, own, runs) => {
  const page = { waybill: { dataSource: { id: 'w', driverId: 'me', ...own } }, isOpen: () => true } as DetailsPage;
  new NodeDispatch(page)[how](node);
  expect(runNode).toHaveBeenCalledTimes(Number(runs));
});
