import { factorOf } from './photoSize';

const loading = [1440, 2560] as const;
const form = [1000, 1000] as const;

test.each([
  ['a photo for a loading', [3000, 4000], loading, [1440, 1920]],
  ['a wide slip', [1800, 300], loading, [1440, 240]],
  ['a small photo', [800, 600], form, [800, 600]],
  ['what a phone shows at once', [1080, 2400], form, [450, 1000]],
  ['a slip that is cut out', [4000, 1200], form, [1800, 540]],
  ['a long screenshot', [1080, 6000], form, [540, 3000]],
  ['one of a cheap phone', [720, 9000], form, [360, 4500]],
  ['a very long one', [1080, 20_000], loading, [540, 10_000]],
  ['the longest', [1080, 60_000], loading, [295, 16_384]],
] as const)('%s of %j within %j gets %j', (_what, [width, height], limits, size) => {
  const factor = factorOf(width, height, limits[0], limits[1]);
  expect([width, height].map((side) => Math.round(side * factor))).toEqual(size);
});
