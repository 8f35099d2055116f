import { drivers } from '../client';
import { expect, test } from '../fixtures';

test.beforeEach(({ open }) => open('/dev/widgets/dialogs', { as: drivers.certified }));

test('the back key and the backdrop cancel what may be closed, and never reach the page', async ({ page }) => {
  const dialog = page.getByRole('dialog');
  const reported = page.getByTestId('reported');
  const tapBackdrop = () => page.getByTestId('backdrop').click({ position: { x: 5, y: 5 } });

  await page.getByText('must be answered').click();
  await page.keyboard.press('Escape');
  await tapBackdrop();
  await dialog.getByRole('button', { name: '确定' }).click();
  await expect(reported).toHaveText('"submit"');

  await page.getByText('confirm').dblclick();
  await expect(reported).toHaveText('"submit"');
  await tapBackdrop();
  await expect(reported).toHaveText('"cancel"');

  await page.getByText('alert').click();
  await expect(dialog.getByRole('button')).toHaveText(['确定']);
  await page.goBack();
  await expect(dialog).toBeHidden();
  await expect(reported).toBeVisible();

  await page.keyboard.press('Escape');
  await expect(reported).toBeHidden();
});

test('the keyboard stays in a dialog, and returns to where it was', async ({ page }) => {
  const opener = page.getByRole('button', { name: 'confirm' });
  await opener.press('Enter');
  await expect(page.getByRole('dialog', { name: '提示' })).toBeFocused();
  await expect(opener).toHaveCount(0);
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: '取消' })).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(page.getByRole('button', { name: 'custom', exact: true, includeHidden: true })).not.toBeFocused();
  await page.keyboard.press('Escape');
  await expect(opener).toBeFocused();
});

test('a dialog that a button of another one opens stays, and one with an input waits for its caller', async ({
  page,
}) => {
  const dialog = page.getByRole('dialog');
  await page.getByText('own buttons').click();
  await dialog.getByText('转单').click();
  await expect(dialog).toContainText('已转给车队');
  await dialog.getByText('确定').click();

  await page.getByText('stays open').click();
  await expect(dialog.getByRole('textbox')).toBeFocused();
  await dialog.getByText('确定').click();
  await expect(page.getByTestId('reported')).toHaveText('"submit"');
  await dialog.getByText('取消').click();
  await expect(dialog).toBeHidden();

  await page.getByText('stays open').click();
  await dialog.getByRole('textbox').press('Escape');
  await expect(dialog).toBeHidden();
});

test('a long text scrolls above buttons that stay on the screen', async ({ page }) => {
  await page.getByText('long text').click();
  await expect(page.getByRole('button', { name: '确定' })).toBeInViewport({ ratio: 1 });
});

test('the tips dialog has a message and a button even when it was given none', async ({ page }) => {
  await page.getByText('tips without a message').click();
  await expect(page.getByRole('dialog')).toHaveText('出错了！确定');
});

test('the map chooser hands the station to the app that was chosen', async ({ page }) => {
  await page.evaluate(() => {
    window.open = (address) => {
      document.title = String(address);
      return null;
    };
  });
  await page.getByText('map', { exact: true }).click();
  await page.getByText('使用高德地图导航').click();
  await expect(page).toHaveTitle(/^androidamap:.*&lon=114.51&lat=38.04&poiname=[^&]+$/);
  await expect(page.getByRole('dialog')).toBeHidden();
});
