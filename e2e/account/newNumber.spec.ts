import type { Platform } from '../../server';
import { changePapers, driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { assign, sheet, startAt, tiles, weigh } from '../node/steps';
import { recordShellCalls, type ShellCall } from '../shellCalls';
import { dialog, logIn } from '../steps';

const NEW_NUMBER = '13900000001';

/** The operator writes the new number into the driver's account. */
function changeNumber(platform: Platform) {
  const driver = driverOf(platform, drivers.certified);
  changePapers(platform, drivers.certified, { loginAccountName: NEW_NUMBER });
  Object.assign(driver.user, { accountName: NEW_NUMBER, loginId: NEW_NUMBER });
  driver.phone = NEW_NUMBER;
}

/** The alias by which the push service knows whose notifications this phone gets. */
const lastAlias = (calls: readonly ShellCall[]) => calls.findLast(([name]) => name === 'setPushAlias')?.at(-1);

test('notifications and contracts to sign again reach a driver under his new number also after a restart', async ({
  page,
  open,
  platform,
}) => {
  const calls = recordShellCalls(page);
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  changeNumber(platform);
  platform.hub.push(drivers.certified, { method: 'Auth.Driver.GetDriverDetail' });
  await expect.poll(() => lastAlias(calls)).toBe(NEW_NUMBER);
  const contract = { driverMobile: NEW_NUMBER, billCode: 'YD88000002' };
  platform.hub.push(drivers.certified, { method: 'Bill.NotifyDriverSignAgreementAgain', data: contract });
  await expect(dialog(page)).toContainText('请进行补签');

  calls.length = 0;
  await page.reload();
  await expect(dialog(page)).toContainText('请进行补签');
  expect(calls.filter(([name]) => name === 'setPushAlias')).toEqual([['setPushAlias', 6, NEW_NUMBER]]);
});

test('a driver who logs in with his new number finds what he has entered for a loading', async ({ page, platform }) => {
  const calls = recordShellCalls(page);
  await page.clock.install();
  assign(platform, { status: 'loadable' });
  await weigh(await startAt(page, platform, '装车'), '31');
  await platform.hub.connected(drivers.certified);
  changeNumber(platform);
  platform.hub.push(drivers.certified, { method: 'Auth.Driver.GetDriverDetail' });
  await expect.poll(() => lastAlias(calls)).toBe(NEW_NUMBER);
  platform.state.closeSessionsOf(NEW_NUMBER);
  await page.reload();
  await logIn(page, NEW_NUMBER);
  const loading = sheet(page, '装车');
  await expect(loading.getByRole('textbox', { name: '装车数量' })).toHaveValue('31');
  await expect(tiles(loading)).toHaveCount(1);
});
