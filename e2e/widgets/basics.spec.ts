import { expect, test } from '../fixtures';

test('a button takes one press of a double tap, and the next one after its pause', async ({ page, open }) => {
  await page.clock.install();
  await open('/dev/widgets/basics');
  const button = page.getByRole('button', { name: 'once in 1.5 s' });
  await button.dblclick();
  await page.getByRole('button', { name: 'disabled' }).click({ force: true });
  await expect(page.getByText('pressed 1 times')).toBeVisible();
  await page.clock.fastForward(1500);
  await button.click();
  await expect(page.getByText('pressed 2 times')).toBeVisible();
});

test('a card keeps its failure to itself and leads to the main screen', async ({ page, open }) => {
  await open('/dev/widgets/basics');
  const text = page.getByText('its own colour, the default spaces');
  await expect(text).toHaveCSS('color', 'rgb(201, 58, 40)');
  await expect(text).toHaveCSS('padding-top', '14px');
  await page.getByText('let the card fail').click();
  await expect(page.getByText('哎，系统开了个小差~')).toBeVisible();
  await expect(page.getByText('once in 1.5 s')).toBeVisible();
  await page.getByRole('button', { name: '回到首页' }).click();
  await expect(page.getByText('once in 1.5 s')).toBeHidden();
});
