import { autorun, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { FormDataStore, type RowChange } from './FormDataStore';

class Store extends FormDataStore {
  @observable accessor authData = { name: '', idNo: '', typeId: '' };

  protected override customSetDataDealer(_field: string, _data: object, key: string) {
    return key === 'idNo';
  }

  protected override customSetTextDealer({ name, index }: RowChange) {
    if (name === 'type') this.authData.typeId = `type-${index}`;
    return name === 'type';
  }
}

const rows = [
  { name: 'number', serverName: 'idNo', label: '身份证号' },
  { name: 'end', serverName: 'ext.EndTime', label: '有效期' },
  { name: 'start', serverName: 'ext.StartTime', label: '起始日' },
  { name: 'note' },
];
const fault = (errorMessage: string, ...memberNames: string[]) => ({ memberNames, errorMessage });

afterEach(() => Toast.hideMessage());

test('values reach the record unless a hook takes them', () => {
  const store = new Store();
  const seen: object[] = [];
  autorun(() => seen.push({ ...store.authData }));
  store.setData('authData', { name: '张建国', idNo: '1', typeId: 'a' });
  store.setText('authData', { name: 'type', value: 'A2', index: 2 });
  store.setText('authData', { name: 'idNo', value: '37', index: 0 });

  expect(seen.slice(1)).toEqual([
    { name: '张建国', idNo: '', typeId: 'a' },
    { name: '张建国', idNo: '', typeId: 'type-2' },
    { name: '张建国', idNo: '37', typeId: 'type-2' },
  ]);
});

test("a server's record gives the template's keys, in their form for display", () => {
  const template = { end: '', type: '', name: '', note: '' };
  const record = { end: 1, end_Str: '2030-01-01', type: 2, type_Str: '', typeShow: 'A2', name: '张', other: 1 };
  const store = new Store();
  expect(store.getDtoConvertData(template, record)).toEqual({ end: '2030-01-01', type: 'A2', name: '张' });
  expect(store.getDtoConvertData(template, null)).toBe(template);
});

test.each([
  ['a member in another case', [fault('The IdNo is Wrong', 'IDNO', 'note')], ['the 身份证号 is wrong'], undefined],
  ['a member without a row, beside one with', [fault('地址有误', 'Address'), fault('a', 'IdNo')], ['a'], '地址有误'],
  [
    'nested members',
    [fault('EndTime有误', 'EndTime'), fault('StartTime有误', 'StartTime')],
    [],
    '起始日有误\n有效期有误',
  ],
  ['errors that name no member', [fault('已提交'), fault('请稍候')], [], '已提交\n请稍候'],
  ['a text', '不在电子围栏内', [], undefined],
  ['an exception', new Error('x'), [], undefined],
])('a refusal with %s', (_, error, messages, toast) => {
  expect(new Store().handleErrorSubmit({ error, rowData: rows })).toEqual(
    messages.map((errMsg) => ({ serverName: 'idNo', name: 'number', errMsg })),
  );
  expect(Toast.message?.text).toBe(toast);
});
