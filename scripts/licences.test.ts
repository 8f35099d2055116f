import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { writeLicences } from './licences';

test('a build has the licence of each library in it, once, and of what is in none of its bundles', () => {
  const build = mkdtempSync(join(tmpdir(), 'orvik-'));
  const modules = ['react/index.js', 'react/cjs/react.production.js', '@noble/hashes/sha2.js'];
  writeLicences(build, ['src/start/index.ts', ...modules.map((module) => `node_modules/${module}`)]);
  const text = readFileSync(join(build, 'licences.txt'), 'utf8').slice('\uFEFF'.length);
  rmSync(build, { recursive: true });
  const names = text.match(/^\S+(?= [\d.]+, .+$)/gm);
  expect(names).toEqual(['@iconify-json/ph', '@noble/hashes', 'core-js', 'pdfjs-dist', 'react']);
  expect(text).toMatch(/^react [\d.]+, MIT\n\nMIT License\n\nCopyright \(c\) Meta/m);
  expect(text).toMatch(/^@iconify-json\/ph [\d.]+, MIT\n\nCopyright \(c\) 2023 Phosphor Icons\n\nPermission/m);
});
