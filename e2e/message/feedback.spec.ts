import type { Page } from '@playwright/test';
import { answerFeedback } from '../../server/message/feedback';
import { feedback, feedbackEntry, hoursAgo } from '../../server/message/records';
import { drivers } from '../client';
import { addPhoto } from '../files';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { bodiesOf, loseAnswer, loseRequest } from '../network';
import { answerRefusal, button, dialog, heading, input, press, row, shown } from '../steps';

const phone = drivers.certified;
const text = (page: Page) => input(page, '请输入6-200字的反馈内容');
const uploaded = (page: Page) => page.locator('img[src*="Id="]').filter({ visible: true });
const history = (page: Page) => row(page, '历史反馈');

async function openConversation(page: Page, start: string) {
  await page.clock.fastForward(2000);
  await answerRefusal(page);
  await history(page).click();
  await row(page, start).click();
  await expect(heading(page, '反馈进度')).toBeVisible();
}

test.beforeEach(async ({ page, open, platform }) => {
  await page.clock.install();
  await open('/', { as: phone });
  await platform.hub.connected(phone);
  await navigate(page, 'push', 'Feedback');
});

test('a feedback with a photo is checked, sent once although its answer is lost, and answered', async ({
  page,
  platform,
  toast,
}) => {
  const sent = bodiesOf(page, 'AddFeedBackInfo');
  const refusals = { ' \n ': '请输入您的意见～', '运费 不对  ': '意见必须大于等于6个字' };
  for (const [typed, refusal] of Object.entries(refusals)) {
    await text(page).fill(typed);
    await press(page, '提交反馈');
    await expect(toast).toHaveText(refusal);
  }
  await text(page).fill('运费 <3000\n不对');
  await addPhoto(button(page, '添加照片'));
  await expect(uploaded(page)).toHaveCount(1);
  await loseAnswer(page, 'AddFeedBackInfo');
  await press(page, '提交反馈');
  await expect(toast).toContainText('反馈成功');
  await expect(heading(page, '在线反馈')).toBeHidden();
  const picID = [...platform.state.files.keys()].slice(-1);
  expect(sent).toEqual([{ contents: '运费&lt;3000不对', feedBackID: '', feedBackFrom: 'fromDriver', picID }]);

  // The history begins with the last three months.
  platform.state.feedbacks.push(feedback(9, phone, [feedbackEntry('fromDriver', '半年前的', hoursAgo(4400))]));
  await navigate(page, 'push', 'Feedback');
  await openConversation(page, '运费<3000不对');
  await expect(page.getByRole('article')).toHaveText([/运费<3000不对$/]);
  await expect(button(page, '已解决')).toBeHidden();
  await press(page, '图片 1');
  await expect(dialog(page).locator('img')).toHaveAttribute('src', new RegExp(`Mode=source&Id=${picID}`));
  await press(page, '关闭');
  await press(page, '返回');
  await expect(page.getByText('共3条反馈')).toBeVisible();
  await press(page, '返回');

  answerFeedback(platform.state, phone);
  await expect(history(page).getByRole('img')).toBeVisible();
  await openConversation(page, '运费<3000不对.*平台已回复');
  await expect(button(page, '已解决')).toBeVisible();
  await press(page, '返回');
  await press(page, '返回');
  await expect(history(page).getByRole('img')).toBeHidden();
});

test('a reply form over a new one has a draft of its own, and the back key leaves the one below', async ({
  page,
  toast,
}) => {
  const sent = bodiesOf(page, 'AddFeedBackInfo');
  await text(page).fill('这是一条新的反馈');
  await addPhoto(button(page, '添加照片'));
  await expect(uploaded(page)).toHaveCount(1);
  await openConversation(page, '卸货磅单');
  await press(page, '未解决');
  await expect(shown(page, '0/200')).toBeVisible();
  await expect(uploaded(page)).toHaveCount(0);
  await expect(history(page)).toBeHidden();
  await press(page, '提交反馈');
  await expect(toast).toHaveText('请输入您的意见～');
  await text(page).fill('回单还没有退回来');
  await loseAnswer(page, 'AddFeedBackInfo');
  await press(page, '提交反馈');
  await expect(page.getByRole('article')).toHaveText([/卸货磅单/, /已请承运方/, /回单还没有退回来/]);

  await page.keyboard.press('Escape');
  await expect(row(page, '卸货磅单')).not.toContainText('平台已回复');
  await page.clock.fastForward(2000);
  await page.keyboard.press('Escape');
  await expect(text(page)).toHaveValue('这是一条新的反馈');
  await press(page, '提交反馈');
  await expect
    .poll(() => sent)
    .toMatchObject([
      { contents: '回单还没有退回来', feedBackID: 'feedback-1', picID: [] },
      { contents: '这是一条新的反馈', feedBackID: '', picID: [expect.any(String)] },
    ]);
});

test('after a rating that has failed he is asked again, and a solved matter takes no reply', async ({
  page,
  platform,
  toast,
}) => {
  const sent = bodiesOf(page, 'AddEvaFeedBack');
  await openConversation(page, '卸货磅单');
  await press(page, '已解决');
  await page.getByRole('radio', { name: '非常不满意' }).click();
  platform.state.switches.add({ path: 'AddEvaFeedBack', answer: 500, once: true });
  await press(page, '确定');
  await expect(toast).toBeVisible();
  await expect(page.getByRole('radio', { checked: true })).toHaveText('非常不满意');
  await expect(button(page, '未解决')).toBeHidden();
  await press(page, '确定');
  await expect(toast).toHaveText('提交成功');
  await expect(row(page, '卸货磅单')).toContainText('已解决');
  expect(sent.map(({ feedBackEva }) => feedBackEva)).toEqual(['veryDissatisfied', 'veryDissatisfied']);
  expect(platform.state.requestsTo('UpdateFeedBackSeeStatus')).toHaveLength(1);
});

test('a matter is solved without a rating too, and then asks nothing more', async ({ page, platform }) => {
  await openConversation(page, '卸货磅单');
  await press(page, '已解决');
  await press(page, '取消');
  await page.clock.fastForward(2000);
  await row(page, '卸货磅单.*已解决').click();
  await expect(page.getByRole('article')).toHaveCount(2);
  await expect(button(page, '未解决')).toBeHidden();
  expect(platform.state.requestsTo('AddEvaFeedBack')).toEqual([]);
});

test('an answer joins the conversation that is open, and the history below it', async ({ page, platform }) => {
  platform.state.feedbacks[0]?.entries.pop();
  // In so low a window even this conversation has to be scrolled.
  await page.setViewportSize({ width: 390, height: 320 });
  await openConversation(page, '卸货磅单');
  await expect(page.getByRole('article')).toHaveCount(1);
  answerFeedback(platform.state, phone, '已为您退回');
  await expect(page.getByRole('article')).toHaveText([/卸货磅单/, /已为您退回/]);
  await expect(page.getByText('已为您退回')).toBeInViewport();
  await expect(button(page, '已解决')).toBeVisible();
  await press(page, '返回');
  await expect(row(page, '卸货磅单')).toContainText('平台已回复');
  await press(page, '返回');
  await expect(history(page).getByRole('img')).toBeHidden();
});

test('words that he has sent before are not taken for those that never arrived', async ({ page, toast }) => {
  async function sendInVain() {
    await text(page).fill('卸货磅单上传后看不清，能重新传吗？');
    await loseRequest(page, 'AddFeedBackInfo');
    await press(page, '提交反馈');
    await expect(toast).toContainText('尚未提交成功');
  }
  await sendInVain();
  await openConversation(page, '卸货磅单');
  await press(page, '未解决');
  await sendInVain();
});

test('a rating that is stored for a waybill cannot be changed', async ({ page, toast }) => {
  await page.evaluate("localStorage.sample_driver = '3'");
  await page.goto('/dev/widgets/kit');
  const chips = page.getByRole('radiogroup', { name: '满意率评价' });
  await chips.getByRole('radio', { name: '一般' }).click();
  await expect(chips.getByRole('radio', { checked: true })).toHaveText('不满意');
  await expect(toast).toBeHidden();
});
