import { maskIn, shownValues } from './shownValues';

test("a platform's record gives the template's keys, in their form for display", () => {
  const template = { end: '', type: '', name: '', note: '' };
  const record = { end: 1, end_Str: '2030-01-01', type: 2, type_Str: '', typeShow: 'A2', name: '张', other: 1 };
  expect(shownValues(template, record)).toEqual({ end: '2030-01-01', type: 'A2', name: '张' });
  expect(shownValues(template, null)).toBe(template);
});

test.each([
  [{ name: '张建国', name_Str: '张*国' }, '张建国', '张*国'],
  [{ name: '张建国', nameShow: '张*国' }, '张建国', '张*国'],
  [{ name: '张*国' }, undefined, '张*国'],
  [{ name: '张建国', nameShow: '张建国' }, '张建国', undefined],
])('of %j the value is %s and the mask %s', (record, name, mask) => {
  expect([shownValues({ name: '' }, record).name, maskIn(record, 'name')]).toEqual([name, mask]);
});
