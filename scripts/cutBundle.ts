/**
 * Cuts the browser's bundle into the file of the start and the files that `import()` fetches. Left to itself, the
 * bundler would put all that any two screens share into one file, and each of them would wait for it.
 */
import { createHash } from 'node:crypto';
import { posix } from 'node:path';
import type { LateCode } from '@/platform/lateCode';

/** What `metro.config.js` notes of each module of the bundle. */
export interface Module {
  id: number;
  /** Its path in the project. */
  source: string;
  imports: number[];
  /** What it imports by `import()`. */
  lateImports: number[];
}

export interface ScriptFile {
  /** Its path on the site. */
  address: string;
  code: string;
  modules: HeldModule[];
}

export interface HeldModule extends Module {
  /** Its library, or its folder. */
  origin: string;
  /** Length of its code, in characters. */
  length: number;
}

const SCRIPTS = '/_expo/static/js/web';

/** Shorter code is not worth a request: each file that needs it gets a copy, and the runtime uses the first one. */
const SMALL = 4000;

/** The first file is the one that the client starts with. It contains the table of the others. */
export function cutBundle(bundle: string, modules: readonly Module[]): [ScriptFile, ...ScriptFile[]] {
  const { prelude, definitions, ending } = partsOf(bundle);
  const codeOf = (some: Module[]) => some.map(({ id }) => definitions.get(id) ?? unreadable()).join('');
  const { start, needs } = whoNeedsWhat(modules, ending.match(/\d+/g)?.map(Number) ?? []);
  const homeOf = homesOf(needs);

  const contents = new Map<string, Set<Module>>();
  const placesOf = new Map<Module, Set<string>>();
  for (const [entry, needed] of needs) {
    const places = new Set<string>();
    placesOf.set(entry, places);
    for (const home of new Set(needed.map(homeOf))) {
      const group = needed.filter((module) => homeOf(module) === home);
      const place = codeOf(group).length < SMALL ? entry.source : home;
      contents.set(place, new Set([...(contents.get(place) ?? []), ...group]));
      places.add(place);
    }
  }

  const describe = (module: Module) => ({
    ...module,
    origin: libraryOf(module) ?? posix.dirname(module.source),
    length: codeOf([module]).length,
  });
  const order = [...contents.keys()];
  const later = [...contents].map(([place, [...held]]) => scriptFile(place, codeOf(held), held.map(describe)));
  const table: LateCode = {
    files: later.map(({ address }) => address),
    needs: Object.fromEntries(
      [...placesOf].map(([{ id }, [...places]]) => [id, places.map((one) => order.indexOf(one))]),
    ),
  };
  const code = `globalThis.lateCode=${JSON.stringify(table)};\n${prelude}${codeOf(start)}${ending}`;
  return [scriptFile('index', code, start.map(describe)), ...later];
}

/** In a module's path, the folder of the package that it belongs to, and that package's name. */
export const LIBRARY = /.*node_modules\/((?:@[^/]+\/)?[^/]+)/;

/** Undefined for the client's own modules. */
const libraryOf = ({ source }: Module) => LIBRARY.exec(source)?.[1];

/** The modules that the start needs, and for each module that `import()` loads those that it needs in addition. */
function whoNeedsWhat(modules: readonly Module[], firstIds: number[]) {
  const byId = new Map(modules.map((module) => [module.id, module]));
  const moduleOf = (id: number) => byId.get(id) ?? [];
  const withImports = (ids: number[]) => {
    const found = new Set(ids.flatMap(moduleOf));
    for (const { imports } of found) for (const module of imports.flatMap(moduleOf)) found.add(module);
    return [...found];
  };
  const start = new Set(withImports(firstIds));
  const entries = new Set(modules.flatMap(({ lateImports }) => lateImports).flatMap(moduleOf));
  const needs = new Map([...entries].map((entry) => [entry, withImports([entry.id]).filter((one) => !start.has(one))]));
  return { start: [...start], needs };
}

/** Each library gets a file, and all that only one `import()` needs shares one. The others get a file per folder. */
function homesOf(needs: Map<Module, Module[]>) {
  const homes = new Map<Module, string>();
  for (const [entry, needed] of needs)
    for (const module of needed)
      homes.set(module, libraryOf(module) ?? (homes.has(module) ? posix.dirname(module.source) : entry.source));
  return (module: Module) => homes.get(module) ?? '';
}

export function scriptFile(place: string, code: string, modules: HeldModule[] = []): ScriptFile {
  const name = posix.basename(place).replace(/\.(tsx?|json)$/, '');
  const digest = createHash('sha256').update(code).digest('hex').slice(0, 16);
  return { address: `${SCRIPTS}/${name}-${digest}.js`, code, modules };
}

/** A bundle is its runtime, a line `__d(code,id,[imports]);` for each module, and a line `__r(id);` for each to run. */
function partsOf(bundle: string) {
  const end = bundle.search(/^__r\(\d+\);$/m);
  if (end < 0) unreadable();
  const [prelude = '', ...lines] = bundle.slice(0, end).split(/^(?=__d\()/m);
  const idOf = (line: string) => Number(/,(\d+),\[[^[]*\]\);\n$/.exec(line)?.[1] ?? unreadable());
  return { prelude, definitions: new Map(lines.map((line) => [idOf(line), line])), ending: bundle.slice(end) };
}

function unreadable(): never {
  throw new Error('The bundler writes its modules in a form that is not known here.');
}
