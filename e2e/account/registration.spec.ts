import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { hold } from '../network';
import {
  button,
  expectLoggedIn,
  goToLogin,
  input,
  logIn,
  loginScreen,
  lookAway,
  press,
  storedToken,
  typeCode,
} from '../steps';
import { AGREE, fillIn, NEW_PASSWORD, NEW_PHONE, readAndAgree, terms } from './registering';

test.beforeEach(({ page }) => page.clock.install());

test('an invited driver registers with a promoter and is logged in', async ({ page, open, platform, toast }) => {
  await open(`/register?promotionCode=${drivers.teamLeader}`);
  await press(page, '注册');
  await expect(page.getByRole('alert')).toHaveText('请输入手机号');
  const code = await fillIn(page, platform);
  await input(page, '请输入推广码(选填)').fill('8889');
  await expect(page.getByRole('dialog')).toContainText(/合作商:\s*账号:/);
  await button(page, '知道了').click();
  await input(page, '请输入推广码(选填)').fill('8888');
  await expect(page.getByRole('dialog')).toContainText('合作商: 济南顺达车务');
  await button(page, '知道了').click();

  await typeCode(page, '000000');
  await readAndAgree(page);
  await expect(toast).toContainText('验证码错误或已过期');
  await expect(input(page, '请输入登录密码')).toHaveValue(NEW_PASSWORD);

  await typeCode(page, code);
  const registration = await hold(page, 'RegisterAccount');
  await readAndAgree(page);
  await registration.started;
  await expect(input(page, '请输入登录密码')).toHaveCSS('pointer-events', 'none');
  await registration.arrive();
  await expect(toast).toContainText('登录成功');
  await expectLoggedIn(page, NEW_PHONE);
  expect(platform.state.driverWithPhone(NEW_PHONE)).toMatchObject({
    password: NEW_PASSWORD,
    about: `新注册，推广码 8888，邀请人 ${drivers.teamLeader}`,
  });
});

test('a platform that keeps its settings for drivers disturbs no visitor', async ({ page, open, platform }) => {
  const { state } = platform;
  for (const path of ['Setting', 'GetSysConfig', 'GetAppInfo']) state.switches.add({ path, answer: 401 });
  const comeBack = async () => {
    const asked = state.requestsTo('GetSysConfig').length;
    await lookAway(page);
    await expect
      .poll(() => state.requestsTo('GetSysConfig').filter(({ status }) => status).length)
      .toBeGreaterThan(asked);
  };
  await open('/register');
  await fillIn(page, platform);
  await comeBack();
  await expect(input(page, '请输入登录密码')).toHaveValue(NEW_PASSWORD);

  await button(page, '返回').click();
  await goToLogin(page);
  const login = await hold(page, 'PostLogin');
  await logIn(page, drivers.certified);
  await login.started;
  await comeBack();
  state.switches.clear();
  await login.arrive();
  await expectLoggedIn(page, drivers.certified);
});

test('nobody agrees to terms that he could not read, or had no time to', async ({ page, open, platform, toast }) => {
  await open('/register');
  await fillIn(page, platform);
  platform.state.switches.add({ path: 'GetHelpCenterToHtml', answer: 500, once: true });
  await press(page, '注册');
  await expect(toast).toContainText('服务器内部错误');
  await page.clock.fastForward(6000);
  await page.keyboard.press('Escape');
  await expect(button(page, `${AGREE}5s`)).toBeDisabled();

  const opened = Date.now();
  await page.clock.setFixedTime(opened);
  await button(page, '加载失败，点击重试').click();
  await expect(terms(page)).toBeVisible();
  await page.clock.setFixedTime(opened + 4500);
  await expect(button(page, `${AGREE}1s`)).toBeDisabled();
  await button(page, '不同意').click();
  await expect(page.getByRole('checkbox')).toBeChecked();
  expect(platform.state.requestsTo('RegisterAccount')).toEqual([]);
});

test('where a login needs a code, the new driver finds his phone on the login screen', async ({
  page,
  open,
  platform,
  toast,
}) => {
  Object.assign(platform.state.settings, { loginValidType: '2', promoterCodes: 'off', mall: 'NONE' });
  await open();
  await goToLogin(page);
  await button(page, '立即注册').click();
  await fillIn(page, platform);
  await expect(page.getByPlaceholder('选填')).toHaveCount(0);
  await readAndAgree(page);
  await expect(input(page, '请输入登录手机号')).toHaveValue(NEW_PHONE);
  await expect(toast).toContainText('注册成功');
  expect(await storedToken(page)).toBeNull();
});

test('an invitation that the platform refuses can be taken back, also where no driver is asked for one', async ({
  page,
  open,
  platform,
  toast,
}) => {
  platform.state.settings.mall = 'NONE';
  await open('/register?promotionCode=13700000000');
  await fillIn(page, platform);
  await readAndAgree(page);
  await expect(toast).toContainText('邀请码不存在');
  await input(page, '请输入邀请码(选填)').clear();
  await readAndAgree(page);
  await expect(toast).toContainText('登录成功');
  await expectLoggedIn(page, NEW_PHONE);
});

test('an invited driver who has an account is led to the login', async ({ page, open }) => {
  await open('/register');
  await page.getByText('请点击登录').click();
  await expect(loginScreen(page)).toBeVisible();
});
