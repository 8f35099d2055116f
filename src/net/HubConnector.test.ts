import { HubConnector } from './HubConnector';

const SECOND = 1000;

/** When the client tries to connect, in seconds since the platform has gone. */
async function triesInOutage({ random }: { random: number }) {
  jest.spyOn(Math, 'random').mockReturnValue(random);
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

test('clients that one outage has cut off drift apart, and each tries again within half a minute', async () => {
  jest.useFakeTimers();
  expect(await triesInOutage({ random: 0 })).toEqual([0, 2, 12, 42, 72, 102]);
  expect(await triesInOutage({ random: 0.5 })).toEqual([0, 1.5, 9, 31.5, 54, 76.5, 99]);
});
