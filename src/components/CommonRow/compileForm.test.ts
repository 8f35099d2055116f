import { autorun, observable, runInAction } from 'mobx';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { I18nManager } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { Regular } from '@/shell/settings/Regular';
import { bindForm } from './compileForm';
import type { PageOptions } from './expression';

const submit = () => undefined;
const pageOptions = { submit, title: '添加车辆', count: 3, addView: () => 'a view' };
const rootObj = {
  authData: { name: '张建国', idNo: '' },
  list: ['this.authData'],
  isCanEdit: true,
  onBlurText: () => {},
  echo: (...values: unknown[]) => values,
  getTips() {
    return { label: this.authData.name };
  },
};
const roots = { AuthFieldSettingStore: { VIN: {} }, LocationInit: { isOpen: true } };

const rowOf = (row: object, options: PageOptions = pageOptions): Record<string, unknown> => ({
  ...bindForm({ array: [row] }, { rootObj, pageOptions: options, roots }).array?.[0],
});

const reports = jest.spyOn(BugsnagHelper, 'notify');
beforeEach(() => reports.mockClear());

test.each([
  ['this.authData.name', '张建国'],
  ["this.authData.name||''", '张建国'],
  ["this.authData.missing||''", ''],
  ["this.authData.idNo||''||none", 'none'],
  ['!this.isCanEdit', false],
  ['this.onBlurText', rootObj.onBlurText],
  ['this.list', ['this.authData']],
  ['this.echo()', []],
  ["this.echo('idCard')", ['idCard']],
  ['this.echo(EngineNo,false)', ['EngineNo', 'false']],
  ['this.echo(submit)', [submit]],
  ['this.echo(submit,x)', ['submit', 'x']],
  ['!this.echo(x)', false],
  ['this.getTips().label', '张建国'],
  ['!AuthFieldSettingStore.VIN.isRequired', true],
  ['LocationInit.isOpen', true],
  ['Regular.ID', Regular.ID],
  ['TestDriverAuth.realNameInput', testIds.TestDriverAuth.realNameInput],
  ['submit', submit],
  ['count', 3],
  ['!count', false],
  ['dealCatch', undefined],
  ['{{title}} ({{count}})', '添加车辆 (3)'],
  ['addView()', 'a view'],
  ['undefined', undefined],
  ['Fill in this.authData.name', 'Fill in this.authData.name'],
  ['styles.RegBtn', 'styles.RegBtn'],
  ['toString', 'toString'],
  [
    { width: 'count', list: ['!this.isCanEdit', 1, null] },
    { width: 3, list: [false, 1, null] },
  ],
])('%j reads as its value', (value, expected) => {
  expect(rowOf({ value }).value).toEqual(expected);
  expect(reports).not.toHaveBeenCalled();
});

test.each([
  'this.echo.constructor(return)',
  'this.authData.__proto__',
  'this.echo.prototype',
  'this.echo(a, b)',
  'this.echo(',
])('%s is refused, and stays a text', (value) => {
  expect(rowOf({ value }).value).toBe(value);
  expect(reports).toHaveBeenCalledTimes(1);
});

test("a row's name is not taken for a page's own option", () => {
  expect(rowOf({ name: 'count' }).name).toBe('count');
});

test('a request button gets the getter of its pair, which is not called for drawing', () => {
  const getPair = jest.fn();
  const button = { requestPromise: 'this.requestPromise(submit)', dealResponse: 'this.dealResponse(submit)' };
  expect(rowOf({ buttons: [button] }, { submit: getPair }).buttons).toEqual([{ request: getPair }]);
  expect(getPair).not.toHaveBeenCalled();
});

describe('translations', () => {
  test("a text of the server's is final, however much it looks like an expression", async () => {
    const appDriverUi = {
      'register.submitText' /* 注册 */: 'submit',
      'register.title' /* 用户注册 */: 'this.authData.name',
    };
    I18nManager.connect(async () => JSON.stringify({ values: { appDriverUi } }));
    await I18nManager.getNetworkData(() => {});
    const row = rowOf({
      translation: { text: 'register.submitText' /* 注册 */, label: 'register.title' /* 用户注册 */ },
      text: '注册',
    });
    expect(row).toEqual({ text: 'submit', label: 'this.authData.name' });
  });

  test('a key without a text leaves the written one, and is reported once', () => {
    jest.spyOn(console, 'error').mockImplementation(() => {});
    const row = { label: '账号', translation: { label: 'register.noSuchKey' } };
    expect([rowOf(row).label, rowOf(row).label]).toEqual(['账号', '账号']);
    expect(reports).toHaveBeenCalledTimes(1);
  });
});

test('a changed value wakes the row that shows it, not its neighbour and not the page', () => {
  const store = observable({ name: '', idNo: '' });
  const config = { array: [{ initValue: 'this.name' }, { initValue: 'this.idNo' }] };
  const drawn: unknown[] = [];
  let rows: readonly object[] = [];
  autorun(() => {
    rows = bindForm(config, { rootObj: store }).array ?? [];
    drawn.push('page');
  });
  for (const row of rows) autorun(() => drawn.push({ ...row }));
  drawn.length = 0;
  runInAction(() => {
    store.name = '张';
  });
  expect(drawn).toEqual([{ initValue: '张' }]);
});
