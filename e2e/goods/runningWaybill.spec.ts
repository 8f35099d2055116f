import type { ConsignmentDetail } from '@/model/api';
import { coal } from '../../server/goods/records';
import { waybill } from '../../server/waybill/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { recordShellCalls, type ShellCall } from '../shellCalls';
import { lookAway } from '../steps';

const last = (calls: ShellCall[], call: string) => calls.findLast(([name]) => name === call)?.[1];

const starts: [where: string, Partial<ConsignmentDetail>, isRecorded: boolean][] = [
  ['on the road', { status: 'onRoad' }, true],
  ['at its end', { status: 'arrived' }, false],
  ['on the water', { status: 'onRoad', vehiclesType: 'cargoVessel' }, false],
];

for (const [where, own, isRecorded] of starts) {
  test(`a start with a waybill ${where} opens it and resumes its report`, async ({ page, open, platform }) => {
    platform.state.waybills.unshift(waybill(90, drivers.teamMember, coal, { trackKey: '鲁B2M638', ...own }));
    const calls = recordShellCalls(page);
    await open('/', { as: drivers.teamMember });
    await expect(page.getByText('任务详情')).toBeVisible();
    await expect
      .poll(() => last(calls, 'updateLocation'))
      .toMatchObject({ shippingNoteNumber: 'YD88000090', vehicleNumber: '鲁B2M638', driverName: '刘德海' });
    expect(last(calls, 'saveProgressTask')).toBe(isRecorded);
  });
}

test('the way of a waybill that was called off is recorded until the driver looks again', async ({
  page,
  open,
  platform,
}) => {
  platform.state.waybills.unshift(waybill(90, drivers.teamMember, coal, { trackKey: '鲁B2M638', status: 'onRoad' }));
  const calls = recordShellCalls(page);
  await open('/', { as: drivers.teamMember });
  await expect.poll(() => last(calls, 'saveProgressTask')).toBe(true);
  platform.state.waybills.shift();
  await lookAway(page);
  await expect.poll(() => last(calls, 'saveProgressTask')).toBe(false);
});

test("a leader's phone neither opens nor follows the waybill of one of his drivers", async ({
  page,
  open,
  platform,
}) => {
  platform.state.waybills.unshift(waybill(90, drivers.teamMember, coal, { trackKey: '鲁B2M638', status: 'onRoad' }));
  const calls = recordShellCalls(page);
  await open('/', { as: drivers.teamLeader });
  await expect.poll(() => last(calls, 'saveProgressTask')).toBe(false);
  await expect(page.getByRole('tab', { name: '任务' })).toHaveAttribute('aria-selected', 'true');
  expect(platform.state.requestsTo('GetEnterPriseReporting')).toEqual([]);
});
