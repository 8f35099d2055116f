import { announce } from '../../server/message/announcements';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { expectOnTop } from '../inside';
import { button, press, shown, tab } from '../steps';

test('the message centre counts notices, opens what a message is about, and marks all as read', async ({
  page,
  open,
  platform,
}) => {
  await page.clock.install();
  await open('/', { as: drivers.certified, stored: { uiTemplate: '2' } });
  await platform.hub.connected(drivers.certified);
  announce(platform.state);
  await press(page, '消息');
  await expectOnTop(page, 'MessageScreen2');
  await shown(page, '运单已签收').first().click();
  await expect(shown(page, 'YD88000003').first()).toBeVisible();
  await press(page, '返回');

  const cards = page.getByTestId('messages').getByRole('article');
  const unread = cards.getByRole('img', { name: '有新内容' });
  await expect(unread).toHaveCount(1);
  await expect(tab(page, '资讯公告')).toHaveText('资讯公告1');
  await press(page, '全部已读');
  await expect(tab(page, '资讯公告')).toHaveText('资讯公告');
  await expect(unread).toHaveCount(0);
  await tab(page, '资讯公告').click();
  await expect(cards.first()).toContainText('新版运输合同');
  await press(page, '返回');
  await expect(button(page, '消息').getByRole('img')).toBeHidden();
});
