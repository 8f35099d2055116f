import { drivers } from '../client';
import { expect, test } from '../fixtures';

const path = 'DeleteDiskFile';

test.beforeEach(({ open }) => open('/dev/widgets/buttons', { as: drivers.certified }));

test('a double tap sends once, and the button rests until the answer', async ({ page, platform, loading }) => {
  platform.state.switches.add({ path, wait: 800 });
  const button = page.getByRole('button', { name: '提交' });
  await button.dblclick();
  await expect(button).toBeDisabled();
  await expect(loading).toHaveText('提交中...');
  await expect(page.getByTestId('reported')).toHaveText('["answer"]');
  await expect(button).toBeEnabled();
  await expect(loading).toBeHidden();
  expect(platform.state.requestsTo(path)).toHaveLength(1);
});

test('a refusal that nobody shows becomes a message, and the next tap sends again', async ({
  page,
  platform,
  toast,
}) => {
  const send = page.getByRole('button', { name: '提交' });
  platform.state.switches.add({ path, answer: 400, once: true });
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 1000);
  await send.click();
  await expect(toast).toContainText('提交的内容有误');
  // The second half of a double tap.
  await send.click();
  await page.clock.fastForward(500);
  expect(platform.state.requestsTo(path)).toHaveLength(1);
  await send.click();
  await expect(page.getByTestId('reported')).toHaveText('["failure","answer"]');
  expect(platform.state.requestsTo(path)).toHaveLength(2);
});

test('a button is usable again however its confirmation was closed', async ({ page, platform }) => {
  const dialog = page.getByRole('dialog');
  for (const leave of [
    () => dialog.getByRole('button', { name: '关闭' }).click(),
    () => page.keyboard.press('Escape'),
  ]) {
    await page.getByRole('button', { name: '自行处理' }).click();
    await expect(dialog).toBeVisible();
    await leave();
  }
  for (const answer of ['取消', '确定']) {
    await page.getByRole('button', { name: '先确认' }).click();
    await dialog.getByRole('button', { name: answer }).click();
  }
  await expect(page.getByTestId('reported')).toHaveText('["answer"]');
  expect(platform.state.requestsTo(path)).toHaveLength(1);
});

test('a gate that lets a press through twice sends once', async ({ page }) => {
  const reported = page.getByTestId('reported');
  await page.clock.install();
  await page.getByRole('button', { name: '先检查' }).click();
  await expect(reported).toHaveText('["answer"]');
  await page.clock.runFor(1000);
  await page.getByRole('button', { name: '拒绝' }).click();
  await expect(reported).toHaveText('["answer","answer"]');
  await page.getByRole('button', { name: '查看' }).dblclick();
  await expect(reported).toHaveText('["answer","answer","click"]');
});

test("a store's runner stays busy, and then in doubt, for a sheet that is opened anew", async ({ page, platform }) => {
  const send = page.getByRole('button', { name: '装车' });
  const open = () => page.getByRole('button', { name: 'in a sheet' }).click();
  platform.state.switches.add({ path, answer: 'html' });
  platform.state.switches.add({ path: 'GetRepeatedCarConfig', answer: 'nothing', once: true });
  await page.clock.install();
  await open();
  await send.click();
  await expect.poll(() => platform.state.requestsTo('GetRepeatedCarConfig')).toHaveLength(1);
  await page.keyboard.press('Escape');
  await open();
  await expect(send).toBeDisabled();
  await page.clock.fastForward(8000);
  await send.click();
  await expect(page.getByTestId('reported')).toHaveText('["asked"]');
  expect(platform.state.requestsTo(path)).toHaveLength(1);
});

test('a page that is left takes its loading toast along', async ({ page, platform, loading }) => {
  platform.state.switches.add({ path, answer: 'nothing' });
  await page.getByRole('button', { name: '提交' }).click();
  await expect(loading).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(loading).toBeHidden({ timeout: 2000 });
});
