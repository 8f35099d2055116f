import { statSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import type { LateCode } from '@/platform/lateCode';
import type { SceneKey } from '@/shell/base/scenes';
import { contentsOf, exportsOf } from '../inside';

/**
 * How many bytes the first opening of each scene can load at most: all that its code may import, and the notices that
 * may appear over it. Scenes whose code comes with the client's start are left out.
 */
export async function mostBytes(page: Page, site: string): Promise<Partial<Record<SceneKey, number>>> {
  const { files, needs } = await page.evaluate<LateCode>('lateCode');
  const modules = Object.values(contentsOf(site)).flat();
  const byId = new Map(modules.map((module) => [module.id, module]));
  const notices = modules.filter(({ source }) => source === 'src/start/notices.ts').map(({ id }) => id);

  const bytesOf = (entry: number) => {
    const late = new Set([entry]);
    const reached = new Set([entry, ...notices]);
    for (const id of reached) {
      const { imports = [], lateImports = [] } = byId.get(id) ?? {};
      for (const one of lateImports) late.add(one);
      for (const one of [...imports, ...lateImports]) reached.add(one);
    }
    const fetched = new Set([...late].flatMap((id) => needs[id] ?? []));
    return [...fetched].reduce((sum, position) => sum + statSync(join(site, `${files[position]}.br`)).size, 0);
  };
  const entries = Object.entries(await sceneModules(page, site));
  return Object.fromEntries(entries.map(([key, entry]) => [key, bytesOf(Number(entry))]));
}

/** Has each scene ask for its code, and notes the module instead of fetching it. */
const sceneModules = (page: Page, site: string) =>
  page.evaluate<Partial<Record<SceneKey, string>>>(`(() => {
    const { needs } = lateCode;
    const asked = {};
    for (const [key, { preload }] of Object.entries(${exportsOf('src/start/scenes.ts', site)}.scenes)) {
      lateCode.needs = new Proxy(needs, { get(_, id) { asked[key] = id; throw 'noted'; } });
      preload?.();
    }
    lateCode.needs = needs;
    return asked;
  })()`);
