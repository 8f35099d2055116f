import { siteFolder } from '../../scripts/exportClient';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { contentsOf } from '../inside';
import { shown, tab } from '../steps';

test('a client with the first template fetches none of the second', async ({ page, open }) => {
  const held = contentsOf(siteFolder);
  const fetched: string[] = [];
  page.on('response', (response) => {
    for (const { source } of held[new URL(response.url()).pathname] ?? []) fetched.push(source);
  });
  await open('/', { as: drivers.certified });
  for (const [name, content] of Object.entries({ 任务: '已接受', 账单: '未收款', 我的: '钱包余额' })) {
    await tab(page, name).click();
    await expect(shown(page, content).first()).toBeVisible();
  }
  expect(fetched).toContain('src/scene/mine/MineScreen.tsx');
  expect(fetched.filter((source) => source.startsWith('src/scene/template2/'))).toEqual([]);
});
