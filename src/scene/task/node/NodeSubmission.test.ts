import { Failure, Toast } from 'orvik-app-basic-module';
import type { ConsignmentDetail } from '@/model/api';
import { transformResult } from '@/net/replies';
import { BillReview } from '@/net/services';
import { consent } from '@/platform/consent';
import { session } from '@/shell/base/session';
import { AuthStateStore } from '@/stores/certification/certification';
import { MapManager } from '@/stores/location/MapManager';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { recordedWaybill, recordTrajectoryOf } from '@/stores/location/trajectory';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import type { NodeHost } from './NodeHost';
import { type NodePost, submissionOf } from './NodeSubmission';

const before: ConsignmentDetail = { id: 'w', status: 'loadable' };
const loaded: ConsignmentDetail = { id: 'w', status: 'onRoad' };

const noAnswer = () => transformResult('/post', { kind: 'timeout' }, '');

/** What the platform holds; nothing while it cannot be reached. */
let held: ConsignmentDetail | undefined;

const hostAt = (waybill: ConsignmentDetail) =>
  ({
    waybill,
    node: 'load',
    async reload() {
      if (!held) await noAnswer().catch(() => {});
      return held;
    },
    hasGone: () => false,
    hideModal: jest.fn(),
  }) as Partial<NodeHost> as NodeHost;

const send = jest.fn<Promise<unknown>, []>();
const whenRecorded = jest.fn();

const post: NodePost = {
  tag: 'loading',
  body: () => ({}),
  send,
  needsAnswer: true,
  isShownBy: ({ status }) => status === 'onRoad',
  success: '装车成功',
  whenRecorded,
};

async function press() {
  Toast.notePress();
  void submissionOf(before).submit({ post: () => post });
  await jest.advanceTimersByTimeAsync(1000);
}

const texts = () => Toast.messages.map(({ text }) => text);

const counts = () => ({ sent: send.mock.calls.length, recorded: whenRecorded.mock.calls.length });

beforeEach(async () => {
  jest.useFakeTimers();
  session.end();
  held = before;
  send.mockReset().mockResolvedValue('track');
  whenRecorded.mockReset();
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);
  jest.spyOn(TaskProcessStore, 'renew').mockResolvedValue();
  await submissionOf(before).begin(hostAt(before));
});

afterEach(() => jest.useRealTimers());

test.each([
  ['no answer', noAnswer],
  ['an empty answer', async () => ''],
])('after %s it is sent again only while the waybill does not show it', async (_, answer) => {
  send.mockImplementation(answer);
  await press();
  expect(Toast.message?.text).toBe('尚未提交成功，请重试');
  await press();
  expect(counts()).toEqual({ sent: 2, recorded: 0 });

  // The platform has worked it off only after it was asked.
  held = loaded;
  await press();
  expect(counts()).toEqual({ sent: 2, recorded: 1 });
  expect(texts().slice(-2)).toEqual(['装车成功', '请核对已提交的内容']);
});

test.each([
  ['has moved on', loaded, 1],
  ['stands as before', before, 0],
])('a refusal is told of, and the sheet closes if the waybill %s', async (_, waybill, closings) => {
  TaskProcessStore.setProcessSettings([
    { currentStatus: 'loadable', targetStatus: 'onRoad', requirePic: 0, picMaxNum: '' },
  ]);
  const host = hostAt(before);
  await submissionOf(before).begin(host);
  Toast.success('图片上传成功');
  send.mockRejectedValue(new Failure('refused'));
  held = waybill;
  await press();
  expect(Toast.message?.text).toBe('尚未提交成功，请重试');
  expect(host.hideModal).toHaveBeenCalledTimes(closings);
});

test('a refusal closes the sheet of a step that the operator has taken out', async () => {
  TaskProcessStore.setProcessSettings([
    { currentStatus: 'loadable', targetStatus: 'onRoad', requirePic: 0, picMaxNum: '' },
  ]);
  jest.mocked(TaskProcessStore.renew).mockImplementation(async () => TaskProcessStore.setProcessSettings([]));
  const host = hostAt(before);
  await submissionOf(before).begin(host);
  send.mockRejectedValue(new Failure('refused'));
  await press();
  expect(host.hideModal).toHaveBeenCalledTimes(1);
});

test.each([
  ['a loading', 'load', before, loaded, 'w'],
  ['an arrival', 'arriveStation', loaded, { ...loaded, status: 'arrived' }, undefined],
] as const)(
  'a refusal of %s that his office has recorded tells his phone whether he is on the road',
  async (_, node, shown, waybill, recorded) => {
    session.begin('token');
    jest
      .spyOn(AuthStateStore, 'ownCertification', 'get')
      .mockReturnValue({ isKnown: true, record: { id: 'he' } } as never);
    const running = { ...waybill, trackKey: 'truck' };
    jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [running] });
    if (shown === loaded) recordTrajectoryOf(loaded, 'truck');
    await submissionOf(shown).begin({ ...hostAt(shown), node });
    send.mockRejectedValue(new Failure('refused'));
    held = waybill;
    await press();
    expect(recordedWaybill()).toBe(recorded);
  },
);

/** The platform has it, and its answer is lost. */
const arrives = () => {
  held = loaded;
  return noAnswer();
};

test.each([
  ['found at once is told of like any other', [arrives], ['装车成功']],
  ['found after a second press may have other entries', [noAnswer, arrives], ['装车成功', '请核对已提交的内容']],
  ['answered after a lost one has the newest', [noAnswer, async () => 'track'], ['装车成功']],
])('a post that is %s', async (_, answers, told) => {
  for (const answer of answers) {
    Toast.hideAll();
    send.mockImplementation(answer);
    await press();
  }
  expect(texts()).toEqual(told);
});

test.each([
  ['is recorded', async () => 'track', 1],
  // The driver may still correct what he has entered, and a tax platform would keep what it heard first.
  ['gets no answer', noAnswer, 0],
  ['is refused', () => Promise.reject(new Failure('refused')), 0],
])('whether a tax platform hears of a post that %s', async (_, answer, recorded) => {
  send.mockImplementation(answer);
  await press();
  expect(counts()).toEqual({ sent: 1, recorded });
});

test('a post that the platform works off late is noticed without another press', async () => {
  send.mockImplementation(noAnswer);
  await press();
  await jest.advanceTimersByTimeAsync(20_000);
  held = loaded;
  await jest.advanceTimersByTimeAsync(30_000);
  expect(counts()).toEqual({ sent: 1, recorded: 1 });
  expect(texts()).toEqual(['装车成功', '请核对已提交的内容']);
});

test.each([
  ['he is being located', () => jest.mocked(ThreeRetry.notPrecisePositioning), unknownPlace, 1],
  ['the second is on its way', () => send, 'track', 2],
])('a first post that shows up while %s is recorded once', async (_, slowStep, result, sent) => {
  send.mockImplementation(noAnswer);
  await press();
  (slowStep() as jest.Mock).mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 5000, result)));
  await press();
  held = loaded;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(counts()).toEqual({ sent, recorded: 1 });
});

test('while nobody can say what became of a post he reads that and what else has failed, and nothing is sent again', async () => {
  send.mockImplementation(() => {
    Toast.fail('图片上传失败');
    return noAnswer();
  });
  held = undefined;
  const notKnown = '网络不佳，暂时无法确认是否已提交，请稍后再点一次';
  for (const told of [['图片上传失败', notKnown], [notKnown]]) {
    Toast.hideAll();
    await press();
    expect(Toast.messages.map(({ text }) => text)).toEqual(told);
  }
  expect(counts()).toEqual({ sent: 1, recorded: 0 });
});

test('a driver who comes back to the next node settles the doubt, and keeps his sheet', async () => {
  send.mockImplementation(noAnswer);
  held = undefined;
  await press();
  const next = hostAt(loaded);
  expect(await submissionOf(before).begin(next)).toBe(true);
  expect(whenRecorded).toHaveBeenCalled();
  held = loaded;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(counts()).toEqual({ sent: 1, recorded: 1 });
  expect(next.hideModal).not.toHaveBeenCalled();
});

test('a sheet that has opened as its step was recorded sends nothing, and closes', async () => {
  const host = hostAt(before);
  await submissionOf(before).begin(host);
  await press();
  held = loaded;
  await press();
  expect(counts()).toEqual({ sent: 1, recorded: 1 });
  expect(host.hideModal).toHaveBeenCalledTimes(2);
});

test.each([
  ['cannot be asked', undefined, false],
  ['shows it', loaded, false],
  ['has sent it back', before, true],
])('a page still offers a recorded node, and the platform %s', async (_, waybill, mayBegin) => {
  await press();
  held = waybill;
  expect(await submissionOf(before).begin(hostAt(before))).toBe(mayBegin);
});

test('nothing is posted for a driver who logs out while he is being located', async () => {
  jest.mocked(ThreeRetry.notPrecisePositioning).mockRestore();
  consent.grant();
  jest.spyOn(MapManager, 'locate').mockImplementation(async () => {
    await Promise.resolve();
    session.end();
    return unknownPlace;
  });
  await press();
  expect(counts()).toEqual({ sent: 0, recorded: 0 });
});
