import type { AuditState } from '@/model/api';
import { EnteredValues } from './EnteredValues';

const empty = { name: '', day: '', weight: '', customAttachment: undefined as unknown };

const recordOf = (values: Partial<typeof empty>, auditState: AuditState = 'auditing') => ({ ...values, auditState });

const over = (record?: ReturnType<typeof recordOf>, showsDraft = false) =>
  new EnteredValues({ input: () => empty, showsDraft }, record);

test('a newer record shows through, but for what he has entered; what he took back or passed over is no entry', () => {
  const entered = over(recordOf({ name: '甲', day: '2030-01-05', weight: '31.50' }));
  entered.write({ name: '乙', day: '2030-1-5', weight: '3' });
  entered.write({ weight: '31.5' });
  entered.layOver(recordOf({ name: '丙', day: '2031-01-05', weight: '40' }));
  expect(entered.input).toMatchObject({ name: '乙', day: '2031-01-05', weight: '40' });
});

test('after a lost answer, what he takes back stays: the platform may have the other value, and show it late', () => {
  const entered = over(recordOf({ name: '甲' }));
  entered.write({ name: '乙' });
  entered.markSent();
  entered.write({ name: '甲' });
  entered.layOver(recordOf({ name: '甲' }));
  entered.layOver(recordOf({ name: '乙' }));
  expect(entered.input.name).toBe('甲');
});

test.each<[string, unknown, unknown, boolean]>([
  ['name', ' ab1', 'AB1', true],
  ['name', '甲', '乙', false],
  ['day', '2030-1-5', '2030-01-05 00:00:00', true],
  ['weight', '31.5', '31.5000', true],
  ['customAttachment', [{ name: 'contract', values: '' }], null, true],
  ['customAttachment', [{ name: 'contract', values: 'file' }], [{ name: 'a', values: 'file' }], true],
  ['customAttachment', [{ name: 'contract', values: 'file' }], null, false],
  ['besideTheRows', 'read from a photo', undefined, true],
])('%s: %j is in a record that has %j: %s', (key, value, held, isHeld) => {
  const entered = over();
  entered.write({ [key]: value });
  expect(entered.areHeldIn(recordOf({ [key]: held }))).toBe(isHeld);
});

test('a value that the platform hides in part counts as his while he waits to be told, and only if he has sent it', () => {
  const hidden = recordOf({ name: '张*国' });
  const entered = over(hidden);
  const isHeld = () => entered.areHeldIn(hidden);
  entered.write({ name: '张建国' });
  const before = isHeld();
  entered.markSent();
  const inDoubt = isHeld();
  entered.write({ name: '张爱国' });
  const typedSince = isHeld();
  entered.write({ name: '张建国' });
  entered.settle();
  expect([before, inDoubt, typedSince, isHeld()]).toEqual([false, true, false, false]);
});

test.each([true, false])('a record that was never submitted counts only where drafts are shown: %s', (showsDraft) => {
  const entered = over(recordOf({ name: '甲' }, 'none'), showsDraft);
  expect([entered.record !== undefined, entered.input.name]).toEqual([showsDraft, showsDraft ? '甲' : '']);
});
