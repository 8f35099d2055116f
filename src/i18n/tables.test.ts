import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { getTranslateData } from './I18nManager';
import { hintTable, uiTables } from './tables';
import guessed from './tables/guessed.json';

const { appDriverUi, appDriverHint } = getTranslateData();

const isKnown = (key: string) => {
  const [, isHint, name = ''] = /^(?:(appDriverHint:)|appDriverUi:)?(.*)$/.exec(key) ?? [];
  return Boolean((isHint ? appDriverHint : appDriverUi)[name]) && !(name in guessed.texts);
};

test('every table is merged, no key has two owners, and no text is empty', () => {
  const texts = uiTables.flatMap((table) => Object.values(table.texts));
  expect(uiTables.length + 1).toBe(readdirSync(join(__dirname, 'tables')).length);
  expect(Object.keys(appDriverUi)).toHaveLength(texts.length);
  expect([...texts, ...Object.values(hintTable.texts)]).not.toContain('');
});

// The compiler checks the keys that are given to `t`; these are the ones that it cannot see.
test('every key that a form configuration or a plain lookup names has a text, and no guess', () => {
  const root = join(__dirname, '..');
  const keys = readdirSync(root, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.(tsx?|json)$/.test(file))
    .flatMap((file) => {
      const source = readFileSync(join(root, file), 'utf8');
      const places = source.match(/\btranslation"?: \{[^}]*\}|getI18nTextByStr\('[^']*'/g) ?? [];
      return places.flatMap((place) => place.match(/(?<=(: |\()["'])[^"']+/g) ?? []);
    });
  expect(keys).not.toEqual([]);
  expect(keys.filter((key) => !isKnown(key))).toEqual([]);
});
