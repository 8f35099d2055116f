/** Does inside the running client what no tap can: what a notice, the native shell or a later feature would do. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, type Page } from '@playwright/test';
import type { AppEventName } from '@/shell/base/events';
import type { SceneKey } from '@/shell/base/scenes';
import type { HeldModule } from '../scripts/cutBundle';
import { CONTENTS, siteFolder } from '../scripts/exportClient';

export const contentsOf = (site: string): Record<string, HeldModule[]> =>
  JSON.parse(readFileSync(join(site, CONTENTS), 'utf8'));

/** A JavaScript expression that gives a module's exports when the page evaluates it. */
export function exportsOf(path: string, site = siteFolder) {
  const modules = Object.values(contentsOf(site)).flat();
  return `__r(${modules.find(({ source }) => source === path)?.id})`;
}

/** Opens a scene. A callback among its parameters becomes an empty function in the page. */
export async function navigate(page: Page, how: 'push' | 'popTo', key: SceneKey, params?: unknown, site = siteFolder) {
  const written = JSON.stringify(params, (_name, value) => (typeof value === 'function' ? '<callback>' : value));
  const Actions = `${exportsOf('src/shell/base/Actions.ts', site)}.Actions`;
  // As long as the client's start has not finished, it would close the scene again.
  const hasStarted = `${exportsOf('src/start/AppInit.ts', site)}.AppInit.hasLeftSplash`;
  await expect.poll(() => page.evaluate(hasStarted)).toBe(true);
  return page.evaluate(`${Actions}.${how}('${key}', ${written?.replaceAll('"<callback>"', '() => {}')})`);
}

export const emit = (page: Page, name: AppEventName, payload?: unknown) =>
  page.evaluate(`${exportsOf('src/shell/base/events.ts')}.AppEventEmitter.emit('${name}', ${JSON.stringify(payload)})`);

/** For scenes that cannot be told apart by their titles. */
export const expectOnTop = (page: Page, key: SceneKey) =>
  expect.poll(() => page.evaluate(`${exportsOf('src/shell/base/Actions.ts')}.Actions.currentScene`)).toBe(key);
