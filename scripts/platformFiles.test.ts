/** The compiler reads only the declaration of a platform function, and not its versions for phones and browsers. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { project, sourceFiles } from './sourceFiles';

const read = (file: string) => readFileSync(join(project, file), 'utf8');

const declared = sourceFiles
  .filter((file) => /\.tsx?$/.test(file))
  .flatMap((file) => [...read(file).matchAll(/^export declare \w+ (\w+)/gm)].map(([, name]) => ({ file, name })));

test.each(['native', 'web'])('all that is declared has its place in a .%s file', (platform) => {
  const isWritten = ({ file, name }: (typeof declared)[number]) =>
    new RegExp(`^export .*\\b${name}\\b`, 'm').test(read(file.replace('.ts', `.${platform}.ts`)));
  expect(declared).not.toEqual([]);
  expect(declared.filter((one) => !isWritten(one))).toEqual([]);
});
