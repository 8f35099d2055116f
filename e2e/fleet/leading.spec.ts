import { audit } from '../../server/certification/audit';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { dialog, mineTab, openSettings, press, row } from '../steps';
import { cards, openFleet } from './steps';

test('a driver whose application to lead a fleet was sent back applies again, and has one once the operator agrees', async ({
  page,
  open,
  platform,
}) => {
  await page.clock.install();
  driverOf(platform, drivers.certified).fleet = { auditState: 'auditRepulse', carIds: [] };
  await open('/', { as: drivers.certified });
  await openSettings(page);
  await expect(row(page, '车队长认证')).toContainText('认证打回');
  await row(page, '车队长认证').click();
  await expect(dialog(page)).toContainText('您正在申请成为车队长');
  await press(page, '确定');
  await expect(mineTab(page)).toBeVisible();
  await expect.poll(() => platform.hub.isConnected(drivers.certified)).toBe(true);
  audit(platform.state, drivers.certified, 'fleet', 'audited');
  await expect(row(page, '我的车队')).toBeVisible();
  await openFleet(page);
  await expect(page.getByRole('tab')).toHaveText(['司机', '车辆']);
  await expect(cards(page)).toHaveCount(0);
});
