import { Toast } from 'orvik-app-basic-module';
import { checkSubmitStr } from './checkSubmitStr';

test.each([
  [' \n', '请输入投诉原因'],
  ['NUll', '请输入正确的投诉原因'],
  ['货 主 拖 欠 运 费 三 个 月', '投诉原因长度不能小于10位'],
  ['货主拖欠运费三个月了', undefined],
])('%j is answered with %s', (typed, told) => {
  Toast.hideMessages();
  expect([checkSubmitStr(typed, '投诉原因', 10), Toast.message?.text]).toEqual([!told, told]);
});
