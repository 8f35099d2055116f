import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { getTranslateData } from './I18nManager';
import { hintTable, uiTables } from './tables';

const { appDriverUi, appDriverHint } = getTranslateData();

const exists = (key: string) => {
  const [, isHint, name = ''] = /^(?:(appDriverHint:)|appDriverUi:)?(.*)$/.exec(key) ?? [];
  return Boolean((isHint ? appDriverHint : appDriverUi)[name]);
};

test('every table is merged, no key has two owners, and no text is empty', () => {
  const texts = uiTables.flatMap((table) => Object.values(table.texts));
  expect(uiTables.length + 1).toBe(readdirSync(join(__dirname, 'tables')).length);
  expect(Object.keys(appDriverUi)).toHaveLength(texts.length);
  expect([...texts, ...Object.values(hintTable.texts)]).not.toContain('');
});

const root = join(__dirname, '..');
const sources = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.(tsx?|json)$/.test(file) && !file.startsWith(join('i18n', 'tables')))
  .map((file) => readFileSync(join(root, file), 'utf8'));

// The compiler checks the keys that are given to `t`; these are the ones that it cannot see.
test('every key that a form configuration or a plain lookup names has a text', () => {
  const keys = sources.flatMap((source) => {
    const places = source.match(/\btranslation"?: \{[^}]*\}|getI18nTextByStr\('[^']*'/g) ?? [];
    return places.flatMap((place) => place.match(/(?<=(: |\()["'])[^"']+/g) ?? []);
  });
  expect(keys.length).toBeGreaterThan(100);
  expect(keys.filter((key) => !exists(key))).toEqual([]);
});

/** The platform's keys whose words are not known. What the tables say there is a guess. */
const guessed = `
  ReceiptPage.EntrustPage. receiptOrder receiptTips, car_leader.see_ 122 122_2 123, car_leader.sub_ 156 156_1 156_2
  196 200, components.ban_ 30 38 76, components.car_ 45, components.com_ 20, components.max_ 21 32, components.scr_ 24
  25 82 83, components.sel_ 28, components.sin_ 22, components.tip_ 19 20, handCarAuth. title titleDetail,
  language.ind_ 4 27 28 29 30 31 33 34 40 47 48 49 50 51 52 53 54 55 56 57 58 59 60 61 62 63 64 65 66 67 68 73 74 75
  76 78 81, mine.cob_ 113, mine.ind_ 376 398 399, mine.inp_ 53 68, mine.min_ 141 395 417 418, mine.oil_ 152, mine.use_
  180, pay.bal_ 29 32 42 43 46_1 46_2 54 61 63 67 83 86 92 95 96 115 120 125 130 147 182 186 197 218 220 226 243 259
  265 349, pay.ban_ 28 30 32 45 49 53 55 57 62 64 67 69 81 85_2 86 95 178 188 191 193 228 232 233, pay.bank_ 249_1,
  pay.cas_ 23 71 80 83 88 101 106, pay.cash_ 41 52_1 52_2, pay.che_ 43 60 64 73 75 77 101 106 110_1 110_2 112 112_1
  114_1 117_1 117_2 120_1 120_2, pay.check_ 102_1 102_2, pay.fin_ 96 98 106 162 173, pay.ope_ 65 79 80 102 131 132 142
  148, pay.pay_ 26 31 49 55 60 92 101 107, pay.pwd_ 95, pay.rec_ 26 31 32_1 34 35_1 35_2, pay.sms_ 95 96 98, pay.ver_
  58 59, receipt.fin_ 149 240 241 412 413, receipt.rec_ 610 619 620, receipt.sou_ 361 428 437 525, stores.aut_ 589 592
  595 598 601, stores.ope_ 29 32 44 59 68 70 78 85 88_1 94 96 102 104 105 107 110 111 116 118 118_2 119 120 126 131
  133 146 148 149 160 162 171 179 181 181_1 183 190 200 227, task.car_ 30 53 70, task.dri_ 111, task.oth_ 144
`
  .split(',')
  .flatMap((group) => {
    const [start, ...ends] = group.trim().split(/\s+/);
    return ends.map((end) => start + end);
  });

test('no page shows a guess, for which the platform may send the words of something else', () => {
  expect(guessed.filter((key) => !exists(key))).toEqual([]);
  const named = new Set(sources.flatMap((source) => source.match(/(?<=['"])\w+\.[\w.]+(?=['"])/g) ?? []));
  expect(guessed.filter((key) => named.has(key))).toEqual([]);
});
