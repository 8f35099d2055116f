import { Failure, Toast } from 'orvik-app-basic-module';
import { FormErrorMapper } from './FormErrorMapper';

const rows = [
  { name: 'number', serverName: 'idNo', label: '身份证号' },
  { name: 'end', serverName: 'ext.EndTime', label: '有效期' },
  { name: 'start', serverName: 'ext.StartTime', label: '起始日' },
  { name: 'note' },
];
const fault = (errorMessage: string, ...memberNames: string[]) => ({ memberNames, errorMessage });

afterEach(() => Toast.hideMessages());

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
  ['no fault', [], [], undefined],
])('a refusal with %s', (_, faults, messages, toast) => {
  expect(FormErrorMapper.dealCatch(new Failure('invalid', '', faults), rows)).toEqual(
    messages.map((errMsg) => ({ serverName: 'idNo', name: 'number', errMsg })),
  );
  expect(Toast.message?.text).toBe(toast);
});
