import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { screen } from '@testing-library/react-native/pure';
import { Platform } from 'react-native';
import { layOutWithLetters, press } from './client';
import { display } from './device';
import type { Laid } from './layout';
import { layoutFaultsIn } from './layoutFaults';

/** The text sizes that are checked, as multiples of the usual one. The last of them stays set. */
const LETTERS = [1.3, 1];

/** Fails when a driver could not read what is shown. `npm run phone` asks for its picture, as a page for a browser. */
export async function expectReadable(isInTab = false) {
  // `npm run phone -- --press` opens dialogs and sheets by these texts. In a list several cards may have the same text.
  for (const text of process.env.PHONE_PRESSES?.split('\n') ?? [])
    await press(() => screen.queryAllByText(text)[0] ?? screen.getByText(text));
  const faults: string[] = [];
  const layouts: Laid[] = [];
  for (const letters of LETTERS) {
    const layout = await layOutWithLetters(letters);
    layouts.unshift(layout);
    const found = layoutFaultsIn(layout, isInTab ? 0 : display.above);
    faults.push(...found.map((fault) => `With letters × ${letters} ${fault}`));
  }
  const { currentTestName: name = '' } = expect.getState();
  const folder = process.env.PHONE_PAGES;
  if (folder) {
    const { paint } = await import('./paint');
    writeFileSync(join(folder, `${name.replaceAll('/', ' ').trim()}.html`), paint(layouts));
  }
  if (faults.length === 0) return;
  const command = `npm run phone -- ${name.split(' ', 1)}${Platform.OS === 'ios' ? ' --ios' : ''}`;
  throw new Error([...faults, `See it with: ${command}`].join('\n'));
}
