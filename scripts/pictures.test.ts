import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import pictures from '@/shell/base/images.json';

const folder = join(__dirname, '../public/images');

const filesNamedIn = (names: object): string[] =>
  Object.values(names).flatMap((entry) => (typeof entry === 'string' ? entry : filesNamedIn(entry)));

test('every picture has a file, and every file is shown somewhere', () => {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const kept = files.filter((file) => statSync(join(folder, file)).isFile()).map((file) => file.replaceAll('\\', '/'));
  expect(kept.sort()).toEqual([...new Set(filesNamedIn(pictures))].sort());
});
