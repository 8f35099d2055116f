import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Platform } from 'react-native';
import { layOutWithLetters } from './client';
import { display } from './device';
import type { Laid } from './layout';
import { layoutFaultsIn } from './layoutFaults';

/** How large a driver may have his letters, as a multiple of the usual size. The last one stays. */
const LETTERS = [1.3, 1];

/** Fails when a driver could not read what is shown. `npm run phone` asks for its picture, as a page for a browser. */
export async function expectReadable(isInTab = false) {
  const faults: string[] = [];
  const screens: Laid[] = [];
  for (const letters of LETTERS) {
    const screen = await layOutWithLetters(letters);
    screens.unshift(screen);
    const found = layoutFaultsIn(screen, isInTab ? 0 : display.above);
    faults.push(...found.map((fault) => `With letters × ${letters} ${fault}`));
  }
  const { currentTestName: name = '' } = expect.getState();
  const folder = process.env.PHONE_PAGES;
  if (folder) {
    const { paint } = await import('./paint');
    writeFileSync(join(folder, `${name.replaceAll('/', ' ').trim()}.html`), paint(screens));
  }
  if (faults.length === 0) return;
  const command = `npm run phone -- ${name.split(' ', 1)}${Platform.OS === 'ios' ? ' --ios' : ''}`;
  throw new Error([...faults, `See it with: ${command}`].join('\n'));
}
