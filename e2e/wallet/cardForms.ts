import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { type ChannelChoice, setChannel } from '../../server/wallet/channelSwitch';
import { drivers, openClient } from '../client';
import { button, field, mineTab, press, row } from '../steps';

export const NEW_CARD = '6228480402564890018';
export const BANK_PHONE = '13912345678';

/** Opens "我的银行卡" on the My tab for the certified driver. Which page that is depends on his payment channel. */
export async function pressCards(page: Page, platform: Platform, choice: ChannelChoice) {
  const wallet = setChannel(platform.state, drivers.certified, choice);
  await page.clock.install();
  await openClient(page, platform, '/', { as: drivers.certified });
  await mineTab(page).click();
  await button(page, '我的银行卡').click();
  return wallet;
}

/** By the rows' labels. */
export async function fill(page: Page, values: Record<string, string>) {
  for (const [label, text] of Object.entries(values)) await field(page, label).fill(text);
}

/** Opens the row's chooser, and picks the entry with this name. */
export async function pick(page: Page, label: string, name: string) {
  await page.clock.fastForward(2000);
  await row(page, label).click();
  await press(page, name);
}

export const lastCode = ({ state }: Platform) => state.smsCodes.sent.at(-1)?.code ?? '';
