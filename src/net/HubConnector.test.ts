import { HubConnector } from './HubConnector';

const SECOND = 1000;

/** In seconds from its beginning, with this share of chance in each pause. */
async function triesInOutage(chance: number) {
  jest.spyOn(Math, 'random').mockReturnValue(chance);
  const tries: number[] = [];
  const start = Date.now();
  jest.spyOn(HubConnector as unknown as { build(): unknown }, 'build').mockImplementation(async () => {
    tries.push((Date.now() - start) / SECOND);
    throw new Error('502');
  });
  void HubConnector.connect('token');
  await jest.advanceTimersByTimeAsync(120 * SECOND);
  HubConnector.stop();
  return tries;
}

test('whom one outage has cut off knock ever further apart, and not less often than every half minute', async () => {
  jest.useFakeTimers();
  expect(await triesInOutage(0)).toEqual([0, 2, 12, 42, 72, 102]);
  expect(await triesInOutage(0.5)).toEqual([0, 1.5, 9, 31.5, 54, 76.5, 99]);
});
