// Writes beside each key of a text what stands on the screen: 'commons.com_83' /* 取消 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { isDeepStrictEqual } from 'node:util';
import { hintTable, uiTables } from '@/i18n/tables';

const LONGEST_NOTE = 24;

const texts = new Map<string, string>([
  ...uiTables.flatMap((table) => Object.entries<string>(table.texts)),
  ...Object.entries<string>(hintTable.texts).map(([key, text]) => [`appDriverHint:${key}`, text] as const),
]);

function noteOf(text: string) {
  const line = text.replace(/\s+/g, ' ');
  return line.length > LONGEST_NOTE ? `${line.slice(0, LONGEST_NOTE)}…` : line;
}

const annotate = (code: string) =>
  code.replace(/('([\w:-]+\.[\w.-]+)')(?: \/\* .*? \*\/)?/g, (all, literal: string, key: string) => {
    const text = texts.get(key);
    return text === undefined ? all : `${literal} /* ${noteOf(text)} */`;
  });

type Row = Record<string, unknown> & { translation?: Record<string, string> };

/** A row shows the texts of its keys. The plain texts beside the keys only repeat them for whoever reads the form. */
function correctRow(_: string, row: Row) {
  for (const [field, key] of Object.entries(row?.translation ?? {}))
    if (field in row) row[field] = texts.get(key) ?? row[field];
  return row;
}

function correct(json: string) {
  const form = JSON.parse(json, correctRow);
  return isDeepStrictEqual(form, JSON.parse(json)) ? json : `${JSON.stringify(form, null, 2)}\n`;
}

const folder = join(__dirname, '../src');

/** The files whose notes are missing or no longer true, with what should stand in them. */
export const outdatedNotes = () =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$|FormConfig\.json$/.test(file))
    .map((file) => {
      const code = readFileSync(join(folder, file), 'utf8');
      return { file, code, annotated: file.endsWith('.json') ? correct(code) : annotate(code) };
    })
    .filter(({ code, annotated }) => annotated !== code);

if (require.main === module)
  for (const { file, annotated } of outdatedNotes()) writeFileSync(join(folder, file), annotated);
