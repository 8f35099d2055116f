import type { ProcessSetting } from '@/model/api';
import { BillReview } from '@/net/services';
import { type NodeKind, nextNode, nodeOfText, photoRule, type WaybillProgress } from './nodes';
import { TaskProcessStore } from './TaskProcessStore';

const step = (currentStatus: string, targetStatus: string, requirePic = 0, picMaxNum = ''): ProcessSetting => ({
  currentStatus,
  targetStatus,
  requirePic,
  picMaxNum,
});

const usual = [
  step('goingLoad', 'loadable', 3),
  step('loadable', 'onRoad', 1, '1,3'),
  step('onRoad', 'arrived', 3),
  step('arrived', 'acceptance', 1, '2,5'),
];

const via = { status: 'onRoad', orderPattern: 'via' } as const;
const atVia = { ...via, currentViaStatus: 'viaArrivedLoad' } as const;

beforeEach(() => TaskProcessStore.setProcessSettings(usual));

test.each<[WaybillProgress, NodeKind | undefined]>([
  [{}, undefined],
  [{ status: 'onRoad', currentViaStatus: 'none' }, 'arriveStation'],
  [{ status: 'acceptance' }, undefined],
  [{ status: 'onRoad', loadAditStatus: 'noPass' }, 'loadAgain'],
  [{ status: 'cancel', loadAditStatus: 'noPass' }, undefined],
  [{ status: 'acceptance', loadAditStatus: 'noPass', allowReAcceptance: true }, 'signAgain'],
  [{ ...via, status: 'loadable', currentViaStatus: 'none' }, 'load'],
  [{ ...via, currentViaStatus: 'none' }, 'arriveVia'],
  [{ ...via, status: 'arrived', currentViaStatus: 'viaOnLoad' }, 'arriveVia'],
  [{ ...atVia, currentLoadType: 'loading' }, 'viaLoad'],
  [{ ...atVia, currentLoadType: 'unLoading' }, 'viaUnload'],
  [{ ...atVia, currentLoadType: 'none' }, undefined],
  [{ ...via, currentViaStatus: 'viaAllFinished' }, 'arriveStation'],
])('the next node of %j is %s', (waybill, node) => {
  expect(nextNode(waybill)).toBe(node);
});

test('an answer without the steps takes no waybill its next node', async () => {
  const ask = jest.spyOn(BillReview.getConsignmentService(), 'getProcessSetting');
  ask.mockResolvedValue({ items: null } as never);
  TaskProcessStore.getProcessSetting();
  await new Promise((settled) => setTimeout(settled));
  expect([ask.mock.calls.length, nextNode({ status: 'arrived' })]).toEqual([1, 'sign']);
});

test('of several settings for a status the last with a known target names the node', () => {
  TaskProcessStore.setProcessSettings([
    ...usual,
    step('onRoad', 'acceptance'),
    step('onRoad', ''),
    step('onRoad', 'x'),
  ]);
  expect(nextNode({ status: 'onRoad' })).toBe('sign');
});

test('only the text of a node names one', () => {
  expect(['装车', '确认装车', 'task.node_11' /* 装车 */, '', undefined].map(nodeOfText)).toEqual([
    'load',
    'viaLoad',
    undefined,
    undefined,
    undefined,
  ]);
});

test.each<[WaybillProgress, NodeKind, object]>([
  [{ status: 'goingLoad' }, 'arriveLoading', { skipsSheet: true, isRequired: false, max: 2 }],
  [{ status: 'loadable' }, 'load', { isRequired: true, min: 1, max: 3 }],
  [{ status: 'onRoad', loadAditStatus: 'noPass' }, 'loadAgain', { isRequired: true, min: 1, max: 3 }],
  [atVia, 'viaUnload', { skipsSheet: false, isRequired: false, max: 5 }],
  [{ status: 'arrived' }, 'sign', { isRequired: true, min: 2, max: 5 }],
  [{ status: 'exception' }, 'arriveStation', { skipsSheet: false, isRequired: false }],
])('the photos of %j at %s', (waybill, node, rule) => {
  expect(photoRule(waybill, node)).toMatchObject(rule);
});

test('a loading that is made again wants its photos also where no arrival comes before it', () => {
  TaskProcessStore.setProcessSettings([step('goingLoad', 'onRoad', 1, '1,3'), step('onRoad', 'arrived', 3)]);
  const rule = { isRequired: true, skipsSheet: false, min: 1, max: 3 };
  expect(photoRule({ status: 'onRoad' }, 'loadAgain')).toEqual(rule);
});

test('a demand for photos may come as a text', () => {
  TaskProcessStore.setProcessSettings([step('loadable', 'onRoad', '1' as never)]);
  expect(photoRule({ status: 'loadable' }, 'load').isRequired).toBe(true);
});

test.each(['4', '1,4,5', 'a,b', ',', null])('the photo bounds %j change nothing', (bounds) => {
  TaskProcessStore.setProcessSettings([step('loadable', 'onRoad', 1, bounds as string)]);
  expect(photoRule({ status: 'loadable' }, 'load')).toMatchObject({ isRequired: true, min: 1, max: 3 });
});

test('photos that the operator wants can be added, also where he has left their number at 0', () => {
  TaskProcessStore.setProcessSettings([step('loadable', 'onRoad', 1, '0,0')]);
  expect(photoRule({ status: 'loadable' }, 'load')).toMatchObject({ isRequired: true, min: 1, max: 3 });
});
