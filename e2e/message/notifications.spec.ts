import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { recordShellCalls } from '../shellCalls';
import { mineTab } from '../steps';

test('notifications are switched off and on, and the choice outlasts a restart', async ({ page, open }) => {
  const calls = recordShellCalls(page);
  const toggle = page.getByRole('switch', { name: '初始化sdk推送' });
  const openSwitch = async () => {
    await expect(mineTab(page)).toBeVisible();
    await navigate(page, 'push', 'JpushConfig');
  };
  await open();
  await openSwitch();
  await expect(toggle).toBeChecked();
  await toggle.click();
  await expect.poll(() => calls.at(-1)).toEqual(['setPushStopped', true]);

  await page.reload();
  await openSwitch();
  await expect(toggle).not.toBeChecked();
  await toggle.click();
  await expect.poll(() => calls.slice(-2)).toEqual([['initPush'], ['setPushStopped', false]]);
  expect(await page.evaluate('localStorage.jpushState')).toBe('open');
});
