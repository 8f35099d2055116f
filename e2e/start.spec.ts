import { drivers } from './client';
import { expect, test } from './fixtures';

test('smoke', async ({ page, open }) => {
  await open('/dev/widgets', { as: drivers.certified });
  await page.getByText('widgets/toasts').click();
  await page.getByText('success').click();
  await expect(page.getByText('提交成功')).toBeVisible();
  await page.screenshot({ path: '/tmp/a.png' });
});
