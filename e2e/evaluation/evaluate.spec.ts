import type { Page } from '@playwright/test';
import testIds from '@/model/testIds.json';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { bodiesOf, hold, loseAnswer } from '../network';
import { button, input, press, tab } from '../steps';

const opinion = (page: Page) => input(page, '您可以在此处填写其他意见');

const rate = (page: Page, criterion: number, stars: number) =>
  page
    .getByRole('radiogroup')
    .nth(criterion)
    .getByRole('radio')
    .nth(stars - 1)
    .click();

test.beforeEach(async ({ page, open }) => {
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await page.getByTestId(testIds.TestTabbar.taskTab).click();
  await tab(page, '已完结').click();
});

test("a driver rates a shipper once, and reads the shipper's opinion of him", async ({ page, toast }) => {
  const sent = bodiesOf(page, 'AddEvaluateInfo');
  await button(page, '待评价').first().click();
  await rate(page, 0, 2);
  await rate(page, 1, 1);
  await expect(button(page, '提交')).toBeVisible();
  await rate(page, 2, 2);
  await expect(button(page, '投诉并提交')).toBeVisible();
  await rate(page, 1, 5);
  await opinion(page).fill(' 装货排队太久 ');
  await button(page, '提交').dblclick();
  await expect(toast).toContainText('评价成功');
  expect(sent).toEqual([
    {
      consignmentId: 'waybill-2',
      evaluateDirection: 'driverToShipper',
      evaluateStatus: 'evaluate',
      otherOpinions: ' 装货排队太久 ',
      scores: [
        { evaluateConfigId: 11, score: 2 },
        { evaluateConfigId: 12, score: 5 },
        { evaluateConfigId: 13, score: 2 },
      ],
    },
  ]);

  await press(page, '已评价');
  await expect(page.getByRole('region', { name: '司机评价' })).toContainText('装货排队太久 运单判定暂无评价总分9');
  await expect(page.getByRole('radio')).toHaveCount(0);
  await tab(page, '来自对方的评价').click();
  await expect(page.getByRole('region', { name: '企业评价' })).toContainText('运单判定按时送达,回单齐全评价总分14');
});

test('the form waits for what it needs, and a lost answer is no failure', async ({ page, toast }) => {
  const sent = bodiesOf(page, 'AddEvaluateInfo');
  const existence = await hold(page, 'GetIsHasEvaluateData.*driverToShipper');
  const criteria = await hold(page, 'EvaluateConfigOuput');
  await button(page, '待评价').first().click();
  await existence.started;
  await expect(tab(page, '我进行的评价')).toBeVisible();
  await expect(page.getByText('签收时间')).toHaveCount(0);
  await existence.arrive();
  await criteria.fail();
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(button(page, '提交')).toHaveCount(0);
  await press(page, '加载失败，点击重试');

  for (const criterion of [0, 1, 2]) await rate(page, criterion, 1);
  await loseAnswer(page, 'AddEvaluateInfo');
  await press(page, '投诉并提交');
  await expect(toast).toContainText('评价成功');
  await expect(button(page, '已评价')).toBeVisible();
  expect(sent).toMatchObject([{ evaluateStatus: 'complaint' }]);
});
