import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { bodiesOf } from '../network';
import { button, heading, press, tab } from '../steps';
import { cards } from './lists';
import { atThePort, block, publish, toConfirmation } from './planSteps';

test.use(atThePort);

async function chooseMember(page: Page, position: number) {
  await press(page, '选择');
  await button(page, '委托').nth(position).click();
  await expect(heading(page, '抢单信息确认')).toBeVisible();
}

test('a fleet’s leader grabs for the member whom he chose last, with that one’s vehicle', async ({
  page,
  platform,
  open,
  toast,
}) => {
  platform.state.settings.grabDelay = 0;
  platform.state.orders.length = 0;
  publish(platform);
  const sent = bodiesOf(page, 'DriverSubmitScramble');
  await page.clock.install();
  await open('/', { as: drivers.teamLeader });
  await expect(page.getByRole('tab', { name: '账单' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '接单' }).click();
  await tab(page, '找货').click();
  await cards(page, 'goods').getByRole('button', { name: '转单' }).click();
  await toConfirmation(page, '抢单转单', '30');
  await button(page, '抢单转单').click();
  await expect(toast).toHaveText('请选择转单司机');

  await chooseMember(page, 0);
  await press(page, '修改');
  // The platform lists the trailers of the user. Here that is the leader, and he has none.
  platform.state.switches.add({ path: 'SearchDriverGuaCar', answer: { json: { success: true, result: null } } });
  const trailers = page.waitForResponse(/SearchDriverGuaCar/);
  await button(page, '选择鲁B2M638').click();
  await trailers;
  await expect(button(page, '抢单转单')).toBeEnabled();
  await expect(block(page, '车辆信息')).toContainText('鲁B73T5挂');
  await chooseMember(page, 1);
  await expect(block(page, '车辆信息')).toContainText('鲁B4R905');
  await press(page, '修改');
  await expect(button(page, '选择鲁B4R905')).toBeVisible();
  await button(page, '关闭').click();

  await press(page, '抢单转单');
  await expect(toast).toHaveText('转单成功');
  await expect(page.getByRole('tab', { name: '接单' })).toBeVisible();
  expect(sent).toMatchObject([{ isTeamerScramble: true, driverTeamName: '赵卫东', driverTeamTel: drivers.teamLeader }]);
  expect(platform.state.waybills[0]).toMatchObject({ driverId: 'driver-13800000012', plateNumber: '鲁B4R905' });
});
