/** The operator chooses the colours, and the phone's owner the size of texts: so no screen sets either by hand. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { project, sourceFiles } from './sourceFiles';

const tokens = ['src/shell/base/theme.ts', 'packages/orvik-app-basic-module/src/colors.ts'];

const lines = sourceFiles
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file) && !tokens.includes(file))
  .flatMap((file) =>
    readFileSync(join(project, file), 'utf8')
      .split('\n')
      .map((line) => `${file}: ${line.trim()}`),
  );

test.each([
  ['colours come from `colors`', /(color|ground)(: |=)["']#/i],
  ['sizes of texts come from `textStyles` or `px2sp`', /fontSize: \d/],
])('%s', (_rule, byHand) => {
  expect(lines).not.toEqual([]);
  expect(lines.filter((line) => byHand.test(line))).toEqual([]);
});
