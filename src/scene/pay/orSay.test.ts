import { Toast } from 'orvik-app-basic-module';
import { orSay } from './orSay';

test.each([
  ['fail', '银行卡已挂失', '银行卡已挂失'],
  ['success', '绑卡成功', '验证失败'],
] as const)('while a %s stands there that says "%s", a failure is told as "%s"', async (kind, text, told) => {
  Toast[kind](text);
  await expect(Promise.reject([]).catch(orSay('pay.ban_59' /* 验证失败 */))).rejects.toEqual([]);
  expect(Toast.message?.text).toBe(told);
  Toast.hideAll();
});
