import { getFileSuffix, localNameOf } from './documentKinds';

test.each([
  ['Application/PDF ; charset=utf-8', 'pdf'],
  ['application/octet-stream', 'docx'],
  ['text/html', undefined],
  [null, undefined],
])('the type %s is of the kind %s', (type, kind) => expect(getFileSuffix(type)).toBe(kind));

test.each([
  ['保单.PDF', '保单.PDF'],
  ['文档查看', '文档查看.pdf'],
  ['../../shared_prefs/token', 'shared_prefstoken.pdf'],
  ['..\\.hidden.pdf', 'hidden.pdf'],
  ['setup.exe', 'setup.exe.pdf'],
  ['/..', 'pdf.pdf'],
])('a PDF named %s is kept as %s', (name, local) => expect(localNameOf(name, 'pdf')).toBe(local));
