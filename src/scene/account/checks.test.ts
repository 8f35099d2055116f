import { runInAction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { PromoterStore } from '@/stores/account/PromoterStore';
import { setServerRules } from '@/utils/ruleTable';
import { canBindPhone, canChangePassword, canRegister, canResetPassword } from './checks';

const complete = {
  phone: '13800000001',
  checkcode: '123456',
  pwd: 'secret',
  recommendCode: '',
  passwrod: 'secret',
  checkpasswrod: 'secret',
  oldpwd: 'former',
  newpwd: 'secret',
  againpwd: 'secret',
  hasAgreed: true,
  hasPromoters: true,
};

const checks = {
  registration: canRegister,
  reset: canResetPassword,
  change: canChangePassword,
  binding: canBindPhone,
};

test.each<[keyof typeof checks, Partial<typeof complete>, string | undefined]>([
  ['registration', {}, undefined],
  ['registration', { phone: '1380000000', checkcode: '' }, '请输入正确的手机号'],
  ['registration', { checkcode: '12', pwd: '' }, '请输入3-7位数字'],
  ['registration', { pwd: '', hasAgreed: false }, '请输入登录密码!'],
  ['registration', { hasAgreed: false, recommendCode: '12' }, '请同意用户协议！'],
  ['registration', { recommendCode: '12' }, '推广码错误'],
  ['registration', { recommendCode: '12', hasPromoters: false }, undefined],
  ['reset', {}, undefined],
  ['reset', { phone: '' }, '请输入登录账号!'],
  ['reset', { passwrod: '   ' }, '密码不正确!'],
  ['reset', { checkpasswrod: '' }, '请输入确认密码!'],
  ['reset', { checkpasswrod: 'Secret' }, '两次密码输入不一致!'],
  ['change', {}, undefined],
  ['change', { oldpwd: '', newpwd: '', againpwd: '' }, '旧密码不正确'],
  ['change', { newpwd: 'a b' }, '新密码不正确'],
  ['change', { oldpwd: 'secret' }, '新密码不能与旧密码相同'],
  ['change', { againpwd: 'other' }, '两次密码输入不一致!'],
  ['binding', {}, undefined],
  ['binding', { checkcode: '', hasAgreed: false }, '请输入验证码!'],
  ['binding', { hasAgreed: false }, '请先同意注册协议'],
])('%s with %j: %s', (name, changes, message) => {
  const form = { ...complete, ...changes };
  runInAction(() => {
    PromoterStore.open = form.hasPromoters;
  });
  Toast.hideMessages();
  expect([checks[name](form, form.hasAgreed), Toast.message?.text]).toEqual([message === undefined, message]);
});

const rule = '密码须有8位以上，含字母和数字';

test.each([
  [rule, [rule, rule, rule]],
  // The platform may send back the built-in words, which tell nothing of its pattern, or none.
  ['请输入密码', ['请输入密码', '密码不正确!', '新密码不正确']],
  [undefined, ['请输入密码', '密码不正确!', '新密码不正确']],
])("a new password must fit the operator's rule, and the old one may be older: %s", (message, told) => {
  setServerRules({ password: { regex: '^(?=.*[a-z])(?=.*\\d)\\S{8,}$', message } });
  const refusals = [canRegister, canResetPassword, canChangePassword].map((isFit) => {
    Toast.hideMessages();
    return !isFit(complete, true) && Toast.message?.text;
  });
  expect(refusals).toEqual(told);
  expect(canChangePassword({ ...complete, newpwd: 'secret2026', againpwd: 'secret2026' })).toBe(true);
  setServerRules({});
});
