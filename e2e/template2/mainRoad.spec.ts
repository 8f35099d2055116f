import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { cards, search } from '../goods/lists';
import { atThePort, toConfirmation } from '../goods/planSteps';
import { begin, tap } from '../node/steps';
import { button, heading, listItem, mineTab, press, tab } from '../steps';

const GOODS = '热轧卷板';

test.use(atThePort);

test('a driver finds goods, grabs them, drives to the loading point, and sees what he has earned', async ({
  page,
  open,
  platform,
}) => {
  platform.state.settings.grabDelay = 0;
  await page.clock.install();
  await open('/', { as: drivers.certified, stored: { uiTemplate: '2' } });
  await test.step('he grabs goods', async () => {
    await press(page, '委托');
    await page.getByRole('radio', { name: '找货' }).click();
    await search(page, GOODS);
    await expect(cards(page, 'goods').first()).toContainText(GOODS);
    await cards(page, 'goods').getByRole('button', { name: '抢单' }).first().click();
    await expect(heading(page, '计划详情')).toBeVisible();
    await toConfirmation(page, '抢单', '32');
    await press(page, '抢单');
    await button(page, '前往任务界面').click();
  });

  await test.step('he drives to the loading point', async () => {
    const task = listItem(page, GOODS).filter({ visible: true });
    await tap(task, '到装货点', heading(page, '任务详情'));
    await tap(await begin(page, '到装货点'), '到装货点');
    await expect(button(page, '装车')).toBeVisible();
    await press(page, '返回');
    await expect(task).toContainText('装货中');
  });

  await test.step('he looks at his bills and at his wallet', async () => {
    await tab(page, '账单').click();
    await expect(page.getByRole('button', { name: /笔运单/ }).first()).toContainText('+2574.8');
    await mineTab(page).click();
    await expect(page.getByTestId('walletCard')).toContainText('1774.8');
  });
});
