import { addPhoto } from '../files';
import { expect } from '../fixtures';
import { loseAnswer } from '../network';
import { button, input, press } from '../steps';
import { test } from './detailsPage';

for (const answer of ['comes', 'is lost'] as const) {
  test(`an exception whose answer ${answer} stands once in the list`, async ({
    page,
    start,
    show,
    platform,
    toast,
  }) => {
    const { exceptions, switches } = platform.state;
    await start();
    await show({ status: 'onRoad' });
    await press(page, '申报异常');
    await press(page, '立即提交');
    await expect(toast).toHaveText('请填写异常描述');
    await page.getByRole('radio', { name: '车辆异常' }).click();
    await input(page, '请输入异常描述').fill('右后轮爆胎');
    await press(page, '立即提交');
    await expect(toast).toHaveText('请上传图片');
    await addPhoto(button(page, '添加照片'));
    await expect(page.locator('img[src*="Id="]').filter({ visible: true })).toHaveCount(1);

    switches.add({ path: 'AddException', answer: 400, wait: 2000, once: true });
    await press(page, '立即提交');
    await press(page, '立即提交');
    await expect(toast).toHaveText('正在提交');
    await expect(toast).toContainText('提交的内容有误');
    if (answer === 'is lost') await loseAnswer(page, 'AddException');
    await press(page, '立即提交');
    await expect(toast).toHaveText('提交成功');

    await page.clock.fastForward(2000);
    await page.getByRole('region', { name: '异常信息' }).click();
    await expect(page.getByRole('heading', { name: '异常详情' })).toBeVisible();
    await expect(page.getByRole('article')).toHaveText([/车辆异常.*右后轮爆胎异常图片$/]);
    await press(page, '图片 1');
    await expect(page.getByRole('dialog').locator('img')).toHaveAttribute(
      'src',
      new RegExp(`${exceptions[0]?.attachs}`),
    );
  });
}

test('a report that may have arrived keeps its photos, also when he takes one out', async ({
  page,
  start,
  show,
  platform,
  toast,
}) => {
  const { exceptions, files, switches } = platform.state;
  await start();
  await show({ status: 'onRoad' });
  await press(page, '申报异常');
  await input(page, '请输入异常描述').fill('右后轮爆胎');
  for (const count of [1, 2]) {
    await addPhoto(button(page, '添加照片'));
    await expect(page.locator('img[src*="Id="]').filter({ visible: true })).toHaveCount(count);
  }
  await loseAnswer(page, 'AddException');
  switches.add({ path: 'GetExceptionByConsignmentId', answer: 500 });
  await press(page, '立即提交');
  await expect(toast).toContainText('无法确认是否已提交');
  switches.clear();
  await press(page, '删除 图片 2');
  await press(page, '立即提交');
  await expect(page.getByRole('heading', { name: '提交异常' })).toHaveCount(0);
  expect(exceptions[0]?.attachs?.split(',').map((id) => files.has(id))).toEqual([true, true]);
});
