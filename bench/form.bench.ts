import type { Page } from '@playwright/test';
import { fieldNames, type PlatformFieldName } from '@/model/fieldNames';
import testIds from '@/model/testIds.json';
import { drivers, openClient } from '../e2e/client';
import { changeFieldSettings } from '../server/certification/fieldSettings';
import { type Benchmark, type Measure, scriptTime } from './benchmark';

async function typeIn(page: Page, label: string) {
  await page.getByRole('textbox', { name: label, exact: true }).fill('');
  const presses = [...'37010219850'].map((key) => () => page.keyboard.press(key));
  return { 'script for a key press, ms': await scriptTime(page, presses) };
}

/** The form at its largest: the operator asks for every row and every photo. */
const driverForm: Measure = async (page, platform) => {
  changeFieldSettings(platform.state, { require: Object.keys(fieldNames.driver) as PlatformFieldName[] });
  await openClient(page, platform, '/', { as: drivers.newcomer });
  await page.getByTestId(testIds.TestTabbar.mineTab).click();
  await page.getByText('司机认证').click();
  return typeIn(page, '身份证号');
};

const smallForm: Measure = async (page, platform) => {
  // A goods link leads a visitor who is not logged in to the login screen.
  await openClient(page, platform, '/findGoods?id=1');
  await page.getByText('忘记密码').click();
  return typeIn(page, '账号');
};

export default {
  title: 'A key press in a form',
  aim: 'under 8 ms of script, and hardly more in the largest form than in a small one',
  runs: 5,
  subjects: {
    'driver certification': driverForm,
    'new password': smallForm,
  },
} satisfies Benchmark;
