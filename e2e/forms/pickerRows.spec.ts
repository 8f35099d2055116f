import type { Page } from '@playwright/test';
import { StorageKeys } from '@/model/StorageKeys';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { pressUntil } from '../steps';
import { expectWheels, turnDownTo, wheel } from '../wheels';

function sample(page: Page, name: string) {
  const group = page.getByRole('group', { name, exact: true });
  const field = group.getByRole('button');
  return {
    field,
    open: () => pressUntil(field, page.getByRole('dialog')),
    expectReport: (value: unknown) => expect(group.getByTestId('reported')).toHaveText(JSON.stringify(value)),
  };
}

const press = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).click();

test.beforeEach(async ({ page, open }) => {
  await open('/dev/widgets/picker-rows', { as: drivers.certified });
  await page.waitForFunction((key) => key in localStorage, StorageKeys.AreaKey);
});

test('of two options that begin alike, the chosen one is reported, whole and by its place in the list', async ({
  page,
}) => {
  const row = sample(page, 'PickerRowView');
  const name = '山东鲁运现代智慧物流集团有限公司济南历城分公司';
  await row.open();
  await wheel(page, '请选择').press('End');
  await expectWheels(page, ['山东鲁运现代智慧物流集团有限公司济...']);
  await press(page, '确定');
  await row.expectReport([name, 3]);
  await expect(row.field).toHaveText(name);

  // The wheel opens on the chosen option again, not on the one with the same name. A cancel reports nothing.
  await row.open();
  await wheel(page, '请选择').press('ArrowUp');
  await expectWheels(page, ['山东鲁运现代智慧物流集团有限公司济...']);
  await press(page, '取消');
  await row.expectReport([name, 3]);
});

test('an empty list opens no wheel', async ({ page, toast }) => {
  await sample(page, 'PickerRowView, empty').field.click();
  await expect(toast).toContainText('暂无数据');
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a city without districts can be chosen', async ({ page }) => {
  const row = sample(page, 'pickerAddr');
  await row.open();
  await expectWheels(page, ['北京市', '北京市', '朝阳区']);
  await turnDownTo(page, '省', '广东省');
  await expectWheels(page, ['广东省', '深圳市', '罗湖区']);
  await turnDownTo(page, '市', '东莞市');
  await press(page, '确定');
  await row.expectReport({
    province: { name: '广东省', id: 'area-440000', pyCode: 'guangdong' },
    city: { name: '东莞市', id: 'area-441900', pyCode: 'dongguan' },
    district: { name: '', id: '', pyCode: '' },
  });
  await expect(row.field).toHaveText('广东省东莞市');
});

test('the bank regions come with their codes, from a table that is fetched at the first tap', async ({
  page,
  toast,
}) => {
  const [address, city] = [sample(page, 'bankAddr'), sample(page, 'bankCity')];
  await page.route('**/RegionCodeTable*', (route) => route.abort(), { times: 2 });
  await address.field.click();
  await expect(toast).toContainText('网络');

  await address.open();
  await expectWheels(page, ['北京', '北京市', '朝阳区']);
  await turnDownTo(page, '省', '河北省');
  await press(page, '确定');
  const shijiazhuang = { province: { name: '河北省', code: '130000' }, city: { name: '石家庄市', code: '130100' } };
  await address.expectReport({ ...shijiazhuang, district: { name: '长安区', code: '130102' } });

  await city.open();
  await turnDownTo(page, '省', '河北省');
  await press(page, '确定');
  await city.expectReport(shijiazhuang);
});

test('the plate keyboard takes a province first, stops at the length and keeps what was typed', async ({ page }) => {
  const plate = sample(page, 'PlateKeyboard, trailer');
  await plate.open();
  for (const key of ['京', '删除', '鲁', ...'A1234挂9']) await press(page, key);
  await page.keyboard.press('Escape');
  await press(page, '完成');
  await plate.expectReport([...'鲁A1234挂']);

  await plate.open();
  await press(page, '删除');
  await expect(page.getByRole('dialog').getByRole('status')).toHaveText('鲁A1234');
});
