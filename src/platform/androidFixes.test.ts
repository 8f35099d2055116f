import { type AndroidPositions, nextFix } from './androidFixes';

/** Sources with the time that each needs, and the accuracy of what it brings; without one it finds nothing. */
type Sources = Record<string, [time: number, accuracy?: number]>;

const positions = (sources: Sources): AndroidPositions => ({
  sources: async () => Object.keys(sources),
  lastKnown: async () => null,
  next: (source) =>
    new Promise((resolve, reject) => {
      const [time, accuracy] = sources[source] ?? [0];
      const end = () => (accuracy ? resolve({ longitude: 117, latitude: 36, accuracy, age: 0 }) : reject(new Error()));
      setTimeout(end, time);
    }),
});

test.each<[string, Sources, { accuracy?: number; waited: number }]>([
  ['a precise one is taken at once', { gps: [1000, 8], network: [200, 900] }, { accuracy: 8, waited: 1000 }],
  ['else the best of three seconds', { gps: [9000, 8], a: [200, 900], b: [900, 300] }, { accuracy: 300, waited: 3000 }],
  ['else the first that comes', { gps: [5000, 8], network: [4000, 900] }, { accuracy: 900, waited: 4000 }],
  ['nobody waits when no source is left', { gps: [100], network: [200, 900] }, { accuracy: 900, waited: 200 }],
  ['none has one', { gps: [30_000], network: [200] }, { waited: 30_000 }],
  ['all are off', {}, { waited: 0 }],
])('%s', async (_, sources, expected) => {
  jest.useFakeTimers();
  const asked = Date.now();
  const answer = nextFix(positions(sources)).then(
    ({ accuracy }) => ({ accuracy, waited: Date.now() - asked }),
    () => ({ waited: Date.now() - asked }),
  );
  await jest.runAllTimersAsync();
  expect(await answer).toEqual(expected);
});
