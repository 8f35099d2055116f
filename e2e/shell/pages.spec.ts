import type { Page } from '@playwright/test';
import { tour } from '../../phones/tour';
import { drivers } from '../client';
import { addPhoto } from '../files';
import { doubleTap } from '../finger';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { button, expectLoggedIn, loginScreen, mineTab, openSettings, row } from '../steps';

const back = (page: Page) => page.keyboard.press('Escape');

test.describe('pages', () => {
  test.beforeEach(({ open }) => open('/dev/widgets/pages'));

  test('a burst of events is one reload, for which a covered page and a hidden tab wait', async ({ page }) => {
    await button(page, 'another').click();
    await button(page, 'burst').click();
    await expect(page.getByTestId('page 2')).toHaveText('page 2: 1');
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(page.getByTestId('page 2')).toHaveText('page 2: 2');
    await expect(page.getByTestId('page 1')).toHaveText('page 1: 0');

    await back(page);
    await expect(page.getByTestId('page 1')).toHaveText('page 1: 1');
    await expect(page.getByTestId('tab 1')).toHaveText('tab: 0');
    await button(page, 'select the tab').click();
    await expect(page.getByTestId('tab 1')).toHaveText('tab: 1');
  });

  test('a page closes itself and no other, and only once', async ({ page }) => {
    await button(page, 'another').click();
    await button(page, 'another').click();
    await button(page, 'close page 2').click();
    await expect(page.getByTestId('page 2')).toHaveCount(0);
    await button(page, 'close page 2').click();
    await expect(page.getByTestId('page 3')).toBeVisible();
    await back(page);
    await expect(page.getByTestId('page 1')).toBeVisible();
  });

  test('going back to a scene keeps its parameters, and does nothing when it is not open', async ({ page }) => {
    await button(page, 'back to the login').click();
    await button(page, 'a login between').click();
    await button(page, 'back to the login').click();
    await expect(loginScreen(page)).toBeVisible();
    await button(page, '返回').click();
    await expect(page.getByTestId('page 1')).toBeVisible();
  });
});

test('what a page says cannot be changed while it is on its way', async ({ page, open, platform }) => {
  await open('/', { as: drivers.certified });
  await page.route('**/api/**', (route) => (route.request().method() === 'POST' ? undefined : route.fallback()));
  for (const [key, name, text] of [
    ['EvaluateTab', '提交', '很好'],
    ['ComplaintPage', '提交', '卸货等了两天没人管理'],
    ['RepresentationsPage', '提交', '当天按时到达'],
    ['RefuseReasonPage', '提交', '车辆在修'],
    ['DriverRelieveCarTeamApplyPage', '提交申请', '换车队'],
    ['Feedback', '提交反馈', '地图一直打不开'],
    ['ConfirmOrder', '确认下单', '2'],
  ] as const) {
    await navigate(page, 'push', key, tour[key](platform).params);
    const box = page.getByRole('textbox').filter({ visible: true });
    await box.fill(text);
    await button(page, name).click();
    await expect(box, key).toHaveCSS('pointer-events', 'none');
  }
});

test('once a foldable is closed, its narrower screen has room for the photos of a form', async ({ page, open }) => {
  await page.setViewportSize({ width: 430, height: 900 });
  await open('/', { as: drivers.newcomer });
  await mineTab(page).click();
  await row(page, '司机认证').click();
  const photos = page.getByRole('button', { name: /^驾驶员身份证/ });
  await expect(photos).toHaveCount(2);
  await page.setViewportSize({ width: 320, height: 900 });
  const edges = () =>
    photos.evaluateAll((tiles) =>
      tiles.map((tile) => tile.getBoundingClientRect()).flatMap((at) => [at.left, at.right]),
    );
  await expect.poll(async () => (await edges()).every((edge, index, all) => edge > (all[index - 1] ?? 0))).toBe(true);
  expect(Math.max(...(await edges()))).toBeLessThan(320);
});

test('the back key takes the toast of an upload along', async ({ page, open, platform, loading }) => {
  platform.state.switches.add({ path: 'UploadFile', answer: 'nothing' });
  await open('/dev/widgets/photos', { as: drivers.certified });
  await addPhoto(button(page, '身份证人像面'));
  await expect(loading).toContainText('正在上传...');
  await back(page);
  await expect(loading).toBeHidden();
});

test.describe('the second half of a double tap', () => {
  async function middleOf(page: Page, name: string) {
    const box = await button(page, name).boundingBox();
    if (!box) throw new Error(`There is no button "${name}".`);
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  }

  for (const pause of [60, 300]) {
    test(`answers no question after ${pause} ms`, async ({ page, open }) => {
      await page.clock.install();
      await open('/', { as: drivers.shipOwner });
      await expectLoggedIn(page, drivers.shipOwner);
      await openSettings(page);
      await button(page, '退出登录').click();
      const confirmation = await middleOf(page, '确定');
      await button(page, '取消').click();
      // Moves the button to where the dialog had its answer, whatever rows the page has.
      const { y } = await middleOf(page, '退出登录');
      await button(page, '退出登录').evaluate((own, by) => own.style.setProperty('top', `${by}px`), confirmation.y - y);

      await doubleTap(page, confirmation, pause);
      await expect(page.getByRole('dialog')).toBeVisible();
      await button(page, '确定').click();
      await expect(loginScreen(page)).toBeVisible();
    });
  }

  test('acts on nothing that a panel of chips has covered', async ({ page, open }) => {
    await page.clock.install();
    await open('/dev/widgets/kit');
    const overOpener = await middleOf(page, 'filter');
    await doubleTap(page, overOpener, 200);
    const panel = page.getByRole('radiogroup', { name: '货源类型' });
    await expect(panel).toBeVisible();
    await doubleTap(page, overOpener, 200);
    await expect(panel).toBeHidden();
  });

  test('acts on nothing although it has waited behind a long drawing', async ({ page, open }) => {
    await page.clock.install();
    await open('/dev/widgets/kit');
    const { x, y } = await middleOf(page, 'list');
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 2000);
    await page.touchscreen.tap(x, y);
    await page.clock.fastForward(1000);
    await page.touchscreen.tap(x, y);
    await expect(page.getByRole('dialog')).toBeVisible();
  });

  test('acts on no scene that the first half has opened', async ({ page, open }) => {
    await page.clock.install();
    await open('/dev/widgets/pages');
    await doubleTap(page, await middleOf(page, 'another'), 200);
    await back(page);
    await expect(page.getByTestId('page 1')).toBeVisible();
  });
});
