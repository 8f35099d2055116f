import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { loseAnswer } from '../network';
import { button, expectLoggedIn, press } from '../steps';

async function choosePicture(page: Page) {
  const buffer = await page.screenshot();
  await press(page, '头像');
  const chooser = page.waitForEvent('filechooser');
  await button(page, '从相册选择').click();
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
  await button(page, '确定').click();
}

test('a picture is changed only when the account has it, and then it stays', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await expectLoggedIn(page, drivers.certified);
  const picture = button(page, '头像').locator('img');
  const old = await picture.getAttribute('src');
  platform.state.switches.add({ path: 'UploadFile', answer: 500, once: true });
  await choosePicture(page);
  await expect(toast).toContainText('服务器内部错误');
  await expect(picture).toHaveAttribute('src', old ?? '');
  expect(platform.state.requestsTo('UpdateAccountHeadPicture')).toEqual([]);

  await loseAnswer(page, 'UpdateAccountHeadPicture');
  await choosePicture(page);
  await expect(toast).toContainText('头像修改成功');
  const fileId = platform.state.driverWithPhone(drivers.certified)?.user.headPicture;
  expect([...platform.state.files.keys()]).toEqual([fileId]);

  await page.reload();
  await expectLoggedIn(page, drivers.certified);
  await expect(picture).toHaveAttribute('src', new RegExp(`Id=${fileId}`));
});
