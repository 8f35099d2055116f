import { BugsnagHelper, withoutPrivateData } from 'orvik-app-basic-module';
import type { CodeFailure, LateCode } from './lateCode';

/** The largest file comes within this even on a very slow line. */
const PATIENCE = 20_000;
/** Before the second try: a line that breaks off is often back by then. */
const PAUSE = 1000;

// In development there is none: the bundler's own loader asks the bundler.
const { lateCode } = globalThis as { lateCode?: LateCode };

const loads = new Map<string, Promise<void>>();
/** Addresses for which the browser may have cached a wrong response. */
const misanswered = new Set<string>();
const reported = new Set<number>();
/** The file behind each `blob:` address from which code has run. */
const fileOf = new Map<string, string>();

/** In Safari a stack names these addresses, which are others in each run, in place of the files. */
export const withFileNames = (stack: string) =>
  [...fileOf].reduce((text, [address, file]) => text.replaceAll(address, file), stack);

export async function importLate<Exports>(moduleId: number, run: () => Promise<Exports>) {
  await Promise.all(lateCode?.needs[moduleId]?.map((position) => loadOnce(lateCode.files[position] ?? '')) ?? []);
  try {
    return await run();
  } catch (error) {
    // A module that has thrown throws at each further import. The reporter may be one, and each report imports it.
    const isNew = !reported.has(moduleId);
    reported.add(moduleId);
    if (isNew) BugsnagHelper.notify(error instanceof Error ? error : new Error(String(error)));
    throw 'faulty' satisfies CodeFailure;
  }
}

/** A running load may have begun without a network. If it fails, a caller that has joined it starts a new one. */
const loadOnce = (address: string) => loads.get(address)?.catch(() => begin(address)) ?? begin(address);

function begin(address: string) {
  const running =
    loads.get(address) ??
    loadInTwoTries(address).catch((failure) => {
      loads.delete(address);
      throw failure;
    });
  loads.set(address, running);
  return running;
}

async function loadInTwoTries(address: string) {
  const start = performance.now();
  try {
    await load(address);
  } catch (failure) {
    // After a load that has hung, the driver has waited long enough.
    if (failure === 'outdated' || performance.now() - start > PATIENCE / 2) throw failure;
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    await load(address);
  }
}

/** Not through a script element's `src`: that cannot be broken off, and takes a web page for a script that has come. */
async function load(address: string) {
  const code = await textAt(address, misanswered.has(address) ? 'reload' : 'default');
  if (!code.startsWith('__d(')) {
    misanswered.add(address);
    throw ((await isReplaced()) ? 'outdated' : 'unreachable') satisfies CodeFailure;
  }
  await runScript(code, location.origin + address);
}

/** From a `blob:` address: the site's policy refuses code that a script adds to the page as text. */
async function runScript(code: string, file: string) {
  const script = document.createElement('script');
  script.src = URL.createObjectURL(new Blob([`${code}//# sourceURL=${file}`], { type: 'text/javascript' }));
  // In the form that a report has: there the digits of some addresses are masked like a phone number.
  fileOf.set(withoutPrivateData(script.src), file);
  try {
    await new Promise((resolve, reject) => {
      script.onload = resolve;
      script.onerror = () => reject('unreachable' satisfies CodeFailure);
      document.head.append(script);
    });
  } finally {
    URL.revokeObjectURL(script.src);
    script.remove();
  }
}

/** Whether the site's page now starts another script than this one. */
async function isReplaced() {
  const newest = /src="(\/_expo\/[^"]+)" defer/.exec(await textAt('/', 'no-cache'))?.[1];
  return newest !== undefined && !document.querySelector(`script[src="${newest}"]`);
}

async function textAt(address: string, cache: RequestCache) {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), PATIENCE);
  try {
    return await (await fetch(address, { cache, signal: request.signal })).text();
  } catch {
    throw 'unreachable' satisfies CodeFailure;
  } finally {
    clearTimeout(timer);
  }
}
