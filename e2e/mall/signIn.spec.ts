import type { Page } from '@playwright/test';
import { daysFromNow } from '../../server/dates';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { holdAnswer, loseAnswer } from '../network';
import { button, goBack, press } from '../steps';
import { activities, activity, goToMall, score } from './steps';

const today = (page: Page) => page.getByRole('checkbox', { name: String(new Date().getDate()), exact: true });

test.beforeEach(async ({ page, open }) => {
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToMall(page);
});

test('a driver signs in once a day, and sees it in the calendar and in his points', async ({ page, toast }) => {
  await button(page, '积分详情').click();
  await button(page, '签到领积分').click();
  await expect(today(page)).not.toBeChecked();
  const weekday = page.getByText('日一二三四五六'.charAt(new Date().getDay()), { exact: true });
  const [day, name] = [await today(page).boundingBox(), await weekday.boundingBox()];
  expect(day && name && name.x > day.x && name.x < day.x + day.width).toBe(true);

  await button(page, '立即签到').click();
  await expect(today(page)).toBeChecked();
  await expect(score(page)).toHaveText('1435');
  await press(page, '立即签到');
  await expect(toast).toContainText('今日已签到');

  await button(page, '积分规则说明').click();
  await expect(page.frameLocator('iframe').getByText('每天可签到一次')).toBeVisible();
  await goBack(page);
  await goBack(page);
  await expect(score(page)).toHaveText('1435');
  await expect(page.getByRole('listitem').filter({ hasText: daysFromNow(0) })).toHaveText(/^每日签到.*\+5$/);
});

test('a sign-in whose answer is lost is looked up', async ({ page }) => {
  await loseAnswer(page, 'DriverSignIn');
  await activity(page, activities.signIn).click();
  await expect(today(page)).not.toBeChecked();
  await press(page, '立即签到');
  await expect(today(page)).toBeChecked();
});

test('a calendar that comes after the sign-in is asked for again', async ({ page, platform, loading }) => {
  const deliver = holdAnswer(page, /GetIntegralListByDriverId/);
  await activity(page, activities.signIn).click();
  await expect.poll(() => platform.state.requestsTo('GetIntegralListByDriverId')).toHaveLength(1);
  await press(page, '立即签到');
  await expect.poll(() => platform.state.requestsTo('DriverSignIn')[0]?.status).toBe(200);
  await expect(loading).toHaveCount(0);
  await (await deliver)();
  await expect(today(page)).toBeChecked();
});
