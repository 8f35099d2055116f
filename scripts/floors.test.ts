/**
 * Holds the floors of the README, "Where things are". A lower floor that must cause something above it offers a place
 * to register, such as `session.register`.
 */
import { readFileSync } from 'node:fs';
import { join, posix } from 'node:path';
import { project, sourceFiles } from './sourceFiles';

/** From the ground up. */
const floors = [['model', 'utils'], ['platform'], ['i18n'], ['net'], ['shell'], ['stores'], ['components'], ['scene']];

const floorOf = (file: string) => {
  const floor = floors.findIndex((folders) => folders.includes(file.split('/')[1] ?? ''));
  return floor < 0 ? floors.length : floor;
};
const featureOf = (file: string) => /^src\/scene\/(\w+)/.exec(file)?.[1];

/** All imports between the client's files, each with the file that contains it. */
const imports = sourceFiles
  .filter((file) => /\.[jt]sx?$/.test(file))
  .flatMap((from) => {
    const code = readFileSync(join(project, from), 'utf8');
    const names = [...code.matchAll(/(?:from|import|require|mock)\s*\(?\s*'([^']+)'/g)].map(([, name = '']) => name);
    return names.map((name) => ({ from, name, to: posix.join(name.startsWith('.') ? posix.dirname(from) : '', name) }));
  })
  .map(({ to, ...rest }) => ({ ...rest, to: to.replace(/^@\//, 'src/') }))
  .filter(({ to }) => to.startsWith('src/'));

test.each<[rule: string, isBroken: (one: (typeof imports)[number]) => boolean]>([
  ['a file imports from its own floor or a lower one', ({ from, to }) => floorOf(to) > floorOf(from)],
  ['the package knows nothing of the client', ({ from }) => from.startsWith('packages/')],
  ['an import names the place, and not the way to it', ({ name }) => name.startsWith('..')],
  [
    "a feature does not know another feature's screens, but for the second template",
    ({ from, to }) =>
      featureOf(from) !== 'template2' && Boolean(featureOf(from) && featureOf(to)) && featureOf(from) !== featureOf(to),
  ],
])('%s', (_rule, isBroken) => {
  // If no file imports from a lower floor, the imports were not read at all.
  expect(imports.some(({ from, to }) => floorOf(to) < floorOf(from))).toBe(true);
  expect(imports.filter(isBroken).map(({ from, name }) => `${from} imports ${name}`)).toEqual([]);
});
