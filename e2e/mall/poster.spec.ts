import { readFileSync } from 'node:fs';
import { decode } from 'jpeg-js';
import decodeQR from 'qr/decode.js';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button } from '../steps';
import { activities, activity, goToMall } from './steps';

test("the saved poster holds the driver's number, and the same picture is shared", async ({
  page,
  open,
  platform,
  toast,
}) => {
  await page.addInitScript('navigator.share = async ({ files }) => { window.sharedBytes = files[0].size; }');
  let downloads = 0;
  page.on('download', () => downloads++);
  await open('/', { as: drivers.certified });
  await goToMall(page);
  await activity(page, activities.invitation).click();
  // On a bad line the goods in the tab below may get no picture.
  await page.route(/GetFile/, () => {});
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, '保存图片到手机').click()]);
  await expect(toast).toContainText('请截屏保存');
  const picture = readFileSync(await download.path());
  expect(decodeQR(decode(picture, { useTArray: true }))).toBe(
    `${platform.url}/scan_code/scan_code.html?promotionCode=${drivers.certified}&packageName=com.orvik.driver`,
  );

  await button(page, '分享推广码海报').click();
  await expect.poll(() => page.evaluate('window.sharedBytes')).toBe(picture.length);
  expect(downloads).toBe(1);
  await button(page, '活动规则').click();
  await expect(page.frameLocator('iframe').getByText('好友扫描您的推广码')).toBeVisible();
});
