import { expect, test } from '../fixtures';

test('the code button counts to a fixed end, however long the phone sleeps, and rests while offline', async ({
  page,
  context,
  open,
  toast,
}) => {
  await page.clock.install();
  await open('/dev/widgets/small-fields');
  const button = (name: string) => page.getByRole('group', { name, exact: true }).getByRole('button');
  const countdown = button('FormCountdown');
  await expect(button('FormCountdown, starts by itself')).toHaveText(/^1\d\ds后重新获取$/);

  await countdown.click();
  await expect(countdown).toBeDisabled();
  // As on a phone that sleeps: meanwhile the button's timer does not run.
  await page.clock.fastForward(20_000);
  await expect(countdown).toHaveText(/^(40|3\d)s后重新获取$/);
  await page.clock.fastForward(40_000);
  await expect(toast).toHaveText('over');
  await expect(countdown).toHaveText('重新获取');

  await context.setOffline(true);
  await expect(countdown).toBeDisabled();
  await context.setOffline(false);
  await countdown.click();
  await expect(countdown).toHaveText(/^(60|5\d)s后重新获取$/);
});

test('a radio keeps one tick, a check box several', async ({ page, open }) => {
  await open('/dev/widgets/small-fields');
  const ticked = (role: 'radio' | 'checkbox') =>
    page.getByRole(role, { checked: true }).evaluateAll((ticks) => ticks.map((tick) => tick.ariaLabel));
  await page.getByRole('radio', { name: '粮食' }).click();
  for (const name of ['粮食', '煤炭', '钢材']) await page.getByRole('checkbox', { name }).click();
  await expect.poll(() => ticked('radio')).toEqual(['粮食']);
  await expect.poll(() => ticked('checkbox')).toEqual(['煤炭', '粮食']);
});
