import { extractAndReplace, I18nManager, t } from './I18nManager';

const load = async (answer: unknown) => {
  I18nManager.connect(async () => (typeof answer === 'string' ? answer : JSON.stringify(answer)));
  await new Promise<void>((done) => void I18nManager.getNetworkData(done));
};

test('a text is found with and without its namespace, and an unknown key fails', () => {
  expect(t('mine.use_290' /* 中文 */)).toBe('中文');
  expect(I18nManager.getI18nTextByStr('appDriverUi:mine.use_290')).toBe('中文');
  expect(t('appDriverHint:toast.api_def113' /* 请勿重复操作！ */)).toBe('请勿重复操作！');
  jest.spyOn(console, 'error').mockImplementation();
  for (const key of [
    'mine.nothing',
    'appDriverHint:toast.nothing',
    'other:mine.use_290',
    'toString',
    'constructor:name',
  ]) {
    expect(() => I18nManager.getI18nTextByStr(key)).toThrow(`请检查国际化语言配置！错误字符串：${key}`);
  }
});

test.each([
  ['拒绝原因：{{why}}', { why: '照片模糊' }, '拒绝原因：照片模糊'],
  ['{{n}} / {{n}} {{other}}', { n: 3 }, '3 / 3 {{other}}'],
  ['{time}s {{name}}', undefined, '{time}s {{name}}'],
])('the placeholders of "%s"', (text, params, filled) => {
  expect(extractAndReplace(text, params)).toBe(filled);
});

test('the server replaces what it has; all else stays, however broken its answer is', async () => {
  for (const broken of ['', '<html>', '[]', 'null', '{"values": 3, "languages": "zh"}']) await load(broken);
  expect([t('login.submitText' /* 登录 */), I18nManager.languages]).toEqual(['登录', []]);
  await load({
    languages: [{ name: 'en-US' }, null, { name: '中文' }],
    values: { appDriverUi: { 'login.submitText' /* 登录 */: 'Log in' } },
  });
  expect([
    t('login.submitText' /* 登录 */),
    t('login.skip' /* 跳过 */),
    t('appDriverHint:toast.loading' /* 加载中··· */),
  ]).toEqual(['Log in', '跳过', '加载中···']);
  expect(I18nManager.languages).toHaveLength(1);
});
