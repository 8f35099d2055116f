import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { bodiesOf, hold } from '../network';
import { button, goBack, press } from '../steps';
import { goToMall } from './steps';

const COURSE = '雨雪天气安全驾驶';
const RECORD = `course-1-${drivers.certified}`;

const position = (page: Page) => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);

test('a video goes on where the driver left it', async ({ page, open, platform }) => {
  const { watched } = platform.state.mall;
  watched.set(RECORD, 20);
  const reports = bodiesOf(page, 'DriverLearnRecord');
  await open('/', { as: drivers.certified });
  await goToMall(page);
  await button(page, COURSE).click();
  await expect(page.getByRole('timer')).toHaveText(/0:2[2-9]/);
  await button(page, '暂停').click();
  await expect(page.locator('video')).toHaveJSProperty('paused', true);
  const left = Math.floor(await position(page));
  await expect(page.getByRole('timer')).toHaveText(`0:${left}`);

  await button(page, '横竖屏切换').click();
  await expect(page.locator('video')).toBeInViewport({ ratio: 0.99 });
  expect(await page.locator('video').evaluate((video) => video.clientWidth > video.clientHeight)).toBe(true);

  const reloaded = page.waitForResponse(/GetLearnRecordByDriver/);
  await goBack(page);
  await (await reloaded).finished();
  expect(reports.at(-1)).toEqual({ id: RECORD, duration: left });
  await button(page, COURSE).click();
  await expect(page.getByRole('timer')).not.toHaveText('0');
  expect(await position(page)).toBeGreaterThanOrEqual(left);
});

test('it does so too when the platform has not yet heard where that was', async ({ page, open, platform, loading }) => {
  const report = await hold(page, 'DriverLearnRecord');
  const file = await hold(page, 'GetFileInfo');
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await goToMall(page);
  await button(page, COURSE).click();
  await expect(loading).toHaveText('加载中···');
  await file.arrive();
  await expect(page.getByRole('timer')).not.toHaveText('0');
  await expect(loading).toHaveCount(0);
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    video.currentTime = 25;
  });
  await expect(page.getByRole('timer')).toHaveText(/0:[23]\d/);
  await goBack(page);
  await report.started;
  await press(page, COURSE);
  await expect(page.getByRole('timer')).not.toHaveText('0');
  expect(await position(page)).toBeGreaterThanOrEqual(25);
  expect(platform.state.mall.watched.has(RECORD)).toBe(false);
});

test('a video that fails is tried again, and one that has ended starts anew', async ({ page, open, platform }) => {
  const { watched } = platform.state.mall;
  watched.set(RECORD, 39);
  await page.route(/GetVideoFile/, (route) => route.fulfill({ status: 500 }), { times: 1 });
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToMall(page);
  await button(page, COURSE).click();
  await expect(page.getByText('视频加载失败')).toBeVisible();
  await button(page, '重试').click();
  await expect.poll(() => watched.get(RECORD)).toBe(40);

  const reloaded = page.waitForResponse(/GetLearnRecordByDriver/);
  await goBack(page);
  await (await reloaded).finished();
  await press(page, COURSE);
  await button(page, '播放').click();
  await expect(page.getByRole('timer')).toHaveText(/0:0[1-9]/);
});
