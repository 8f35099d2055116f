import type { Page } from '@playwright/test';
import { StorageKeys } from '@/model/StorageKeys';
import testIds from '@/model/testIds.json';
import { appProfile } from '@/utils/appProfile';
import type { Platform, SwitchAnswer } from '../../server';
import { changePapers, driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { hold, holdBack, loseAnswer } from '../network';
import { watchLine } from '../quiet';
import { button, goToLogin, input, logIn, loginScreen, lookAway, mineTab, press, pressUntil, tab } from '../steps';

const phone = drivers.certified;
const beforeConsent = { [StorageKeys.storeKey + appProfile.clientKey]: '6.47.0.100' };

const notice = (page: Page) => page.getByRole('dialog');
const storedContract = (page: Page) => page.evaluate((key) => localStorage.getItem(key), phone);

async function askToSign(platform: Platform, billCode = 'YD88000002', driverMobile: string = phone) {
  await platform.hub.connected(phone);
  platform.state.contractsToSign.add(billCode);
  platform.hub.push(phone, { method: 'Bill.NotifyDriverSignAgreementAgain', data: { driverMobile, billCode } });
}

test('nothing starts before the driver has agreed, and all of it afterwards', async ({ page, open, platform }) => {
  const calls: string[] = [];
  page.on('console', (line) =>
    calls.push(...(/^\[shell] (init\w+|\w+Alias|\w+Trajectory)/.exec(line.text())?.slice(1) ?? [])),
  );
  await page.clock.install();
  await open('/', { as: drivers.onTheRoad, stored: beforeConsent });
  await expect.poll(() => platform.state.requestsTo('GetEnterPriseReporting')).not.toEqual([]);
  await page.clock.fastForward(9000);
  await page.keyboard.press('Escape');
  await expect(notice(page)).toContainText('个人信息保护指引');
  expect(calls).toEqual([]);

  await button(page, '同意').click();
  await page.clock.fastForward(9000);
  await expect.poll(() => calls.slice(0, 4)).toEqual(['initSDK', 'initPush', 'setPushAlias', 'startTrajectory']);
});

test('the privacy notice makes room for the policy and comes back, as it does after a refusal', async ({
  page,
  open,
}) => {
  await open('/', { stored: beforeConsent });
  await page.getByRole('link', { name: '隐私政策' }).click();
  await expect(page.getByRole('heading', { name: '隐私政策' })).toBeVisible();
  await expect(notice(page)).toBeHidden();
  await page.goBack();
  await button(page, '拒绝').click();
  await page.waitForURL('about:blank');
  await page.goBack();
  await expect(button(page, '同意')).toBeVisible();
});

test.describe('a contract to sign again', () => {
  test.beforeEach(({ open }) => open('/', { as: phone }));

  test('is pushed from /dev, outlasts a restart, and is gone once signed', async ({
    page,
    context,
    platform,
    toast,
  }) => {
    await platform.hub.connected(phone);
    const dev = await context.newPage();
    await dev.goto('/dev');
    await expect(dev.locator('#drivers')).toContainText('connected');
    await dev.getByLabel('Ready-made').selectOption('Sign a contract again');
    await button(dev, 'Push').click();
    await expect(notice(page)).toContainText('请进行补签');

    await page.reload();
    await button(page, '是').click();
    await expect(toast).toContainText('合同签署成功');
    await expect(notice(page)).toBeHidden();

    await page.reload();
    await mineTab(page).click();
    await expect(page.getByText(phone)).toBeVisible();
    await expect(notice(page)).toBeHidden();
    expect(await storedContract(page)).toBeNull();
  });

  test('is heard of from the message about its waybill, when the push was missed', async ({
    page,
    platform,
    toast,
  }) => {
    platform.state.contractsToSign.add('YD88000003');
    await press(page, '消息');
    await page.getByText('运单已签收', { exact: true }).click();
    await expect(notice(page)).toContainText('需要重新补签的合同');
    await button(page, '是').click();
    await expect(toast).toContainText('合同签署成功');
    expect(await storedContract(page)).toBeNull();
  });

  test('is signed by hand, after the driver has backed out once', async ({ page, platform, toast, loading }) => {
    platform.state.settings.business.TolvaDriverSign = '1';
    const confirm = page.frameLocator('iframe').getByText('确认签署');
    await askToSign(platform);
    await button(page, '是').click();
    await expect(confirm).toBeVisible();
    await expect(loading).toBeHidden();
    await page.keyboard.press('Escape');

    await expect(button(page, '取消')).toBeVisible();
    await pressUntil(button(page, '是'), confirm);
    await confirm.click();
    await expect(toast).toContainText('合同签署成功');
    await expect(notice(page)).toBeHidden();
    expect([...platform.state.signedContracts]).toEqual(['waybill-2']);
  });

  for (const [way, TolvaDriverSign] of [
    ['by hand', '1'],
    ['with one request', '0'],
  ] as const)
    test(`is dropped when its waybill is gone, to be signed ${way}`, async ({ page, platform, loading }) => {
      platform.state.settings.business.TolvaDriverSign = TolvaDriverSign;
      await askToSign(platform, 'YD00000000');
      await button(page, '是').click();
      await expect(notice(page)).toBeHidden();
      await expect(loading).toBeHidden();
      expect(await storedContract(page)).toBeNull();
    });

  const failures: [path: string, answer: SwitchAnswer, told: string][] = [
    ['GetSettingByTop', 500, '服务器内部错误'],
    ['SignAgreementAgainByDriver', 'html', '重签合同失败，重新签署'],
    [
      'SignAgreementAgainByDriver',
      { json: { success: true, result: { code: 1, message: '证书已失效' } } },
      '证书已失效',
    ],
    [
      'SignAgreementAgainByDriver',
      { status: 400, json: { error: { validationErrors: [{ memberNames: [], errorMessage: '证书已过期' }] } } },
      '证书已过期',
    ],
  ];
  for (const [path, answer, told] of failures) {
    test(`can be signed after "${told}"`, async ({ page, platform, loading }) => {
      platform.state.switches.add({ path, answer, once: true });
      await askToSign(platform);
      await button(page, '是').click();
      await expect(page.getByText(told)).toBeVisible();
      await expect(loading).toBeHidden();
      await pressUntil(button(page, '是'), notice(page), 'hidden');
    });
  }

  test('can be put off once the signing has failed, and comes again after a return and a restart', async ({
    page,
    platform,
    toast,
  }) => {
    const mend = platform.state.switches.add({ path: 'SignAgreementAgainByDriver', answer: 500 });
    const putOff = async () => {
      await expect(notice(page)).toContainText('请进行补签');
      await expect(button(page, '取消')).toBeHidden();
      await pressUntil(button(page, '是'), button(page, '取消'));
      await button(page, '取消').click();
      await mineTab(page).click();
      await expect(notice(page)).toBeHidden();
    };
    await askToSign(platform);
    await putOff();
    await lookAway(page);
    await putOff();
    await page.reload();
    mend();
    await button(page, '是').click();
    await expect(toast).toContainText('合同签署成功');
  });

  test('is found to be signed though the answer was lost, if need be at the next press', async ({
    page,
    platform,
    toast,
  }) => {
    platform.state.switches.add({ path: 'DiverBeginSignAgreementAgain', answer: 500, once: true });
    await loseAnswer(page, 'SignAgreementAgainByDriver');
    await askToSign(platform);
    await button(page, '是').click();
    await expect(notice(page)).toContainText('重签合同失败');
    await pressUntil(button(page, '是'), notice(page), 'hidden');
    await expect(toast).toContainText('合同签署成功');
    expect(await storedContract(page)).toBeNull();
  });

  test('is found to be signed where the platform gives no page to sign it by hand any more', async ({
    page,
    platform,
    toast,
  }) => {
    platform.state.settings.business.TolvaDriverSign = '1';
    platform.state.switches.add({ path: 'GetTolvaDriverSignUrl', answer: 500 });
    await askToSign(platform);
    await button(page, '是').click();
    await expect(page.getByTestId('toast')).toHaveText(['服务器内部错误', '获取手写签名地址失败']);
    platform.state.contractsToSign.clear();
    await pressUntil(button(page, '是'), notice(page), 'hidden');
    await expect(toast).toContainText('合同签署成功');
  });

  test('is signed once however often he presses, and the next one after it', async ({ page, platform, toast }) => {
    platform.state.switches.add({ path: 'SignAgreementAgainByDriver', wait: 3000 });
    await askToSign(platform);
    await button(page, '是').click();
    await askToSign(platform, 'YD88000003');
    await askToSign(platform, 'YD88000004', drivers.onTheRoad);
    // The button ignores a second press for a while. This one is held down until that time is over.
    await button(page, '是').click({ delay: 1600 });
    await expect(toast).toContainText('合同签署成功');
    await expect(notice(page)).toBeVisible();
    expect(platform.state.requestsTo('SignAgreementAgainByDriver')).toHaveLength(1);
    expect(await storedContract(page)).toBe('YD88000003');
    await pressUntil(button(page, '是'), notice(page), 'hidden');
    expect(await storedContract(page)).toBeNull();
  });

  test('leaves the login screen free, and is back after the login', async ({ page, platform }) => {
    await askToSign(platform);
    platform.state.closeSessionsOf(phone);
    // Any other request may be refused first, and close the notice.
    await pressUntil(button(page, '是'), loginScreen(page));
    await logIn(page, phone);
    await expect(notice(page)).toContainText('请进行补签');
  });
});

test('reminders come one after the other after a login', async ({ page, open, platform }) => {
  changePapers(platform, phone, { cardTips: '驾驶证' });
  const card = { id: 'card-1', isUnfinished: true };
  platform.state.switches.add({ path: 'GetMyOilCard', answer: { json: { success: true, result: card } } });
  await open();
  await goToLogin(page);
  await logIn(page, phone);
  const change = page.waitForRequest(/UpdateMyMobileRetry/);
  await button(page, '是').click();
  expect((await change).postDataJSON()).toEqual({ id: 'card-1' });
  await expect(notice(page)).toContainText('您的驾驶证已过期');
  await button(page, '知道了').click();
  await expect(notice(page)).toBeHidden();
});

test('a refused driver reads why and is led to his certification', async ({ page, open, platform }) => {
  changePapers(platform, phone, {
    auditState: 'auditReject',
    refuseInfo: '照片模糊',
  });
  await open('/', { as: phone });
  await expect(notice(page)).toContainText('拒绝原因：照片模糊');
  await button(page, '去认证').click();
  await expect(notice(page)).toBeHidden();
  await expect(button(page, '返回')).toBeVisible();
});

test('a notice whose code does not come blocks nothing, and comes later', async ({ page, open, platform }) => {
  await page.route('**/driverNotices*', (route) => route.abort(), { times: 1 });
  await open('/', { as: phone });
  const failed = page.waitForEvent('requestfailed');
  await askToSign(platform);
  await failed;
  await mineTab(page).click();
  await expect(notice(page)).toContainText('请进行补签');
});

const guideIn = (page: Page) => page.getByTestId(testIds.TestModal.guideButton);

test('each guide is shown once, over the scene that it points into', async ({ page, open }) => {
  const guide = guideIn(page);
  const seen = () => page.evaluate(() => localStorage.getItem('guideList'));
  await page.clock.install();
  await open('/', { stored: { guideList: 'CarAuth' } });
  await expect(tab(page, '接单')).toBeVisible();
  await page.clock.runFor(4000);
  await expect(guide).toContainText('点这里接单');
  await guide.click();
  await goToLogin(page);
  await expect(guide).toContainText('点这里登录');
  expect(await seen()).toBe('CarAuth,ReceivingOrder,Login');
  const register = await page.getByText('立即注册').boundingBox();
  const hint = await guide.getByText('点这里登录').boundingBox();
  expect(hint?.y).toBeGreaterThan((register?.y ?? Infinity) + (register?.height ?? 0));
  await guide.click();
  await button(page, '跳过').click();
  await expect(guide).toBeHidden();

  await page.reload();
  await goToLogin(page);
  await expect(guide).toBeHidden();
});

test('a guide whose code comes late waits until the driver has done typing', async ({ page, open }) => {
  const code = await hold(page, 'GuideOverlay-');
  await page.clock.install();
  await open('/', { stored: { guideList: 'ReceivingOrder' } });
  await goToLogin(page);
  await code.started;
  const number = input(page, '请输入登录手机号');
  await number.pressSequentially('138');
  await code.arrive();
  await page.clock.runFor(6000);
  await page.keyboard.type('00000');
  await expect(number).toHaveValue('13800000');
  await number.blur();
  await page.clock.runFor(6000);
  await expect(guideIn(page)).toContainText('点这里登录');
});

test('nobody is shown the button with which he is logging in', async ({ page, open }) => {
  const code = await hold(page, 'GuideOverlay-');
  await page.clock.install();
  await open('/', { stored: { guideList: 'ReceivingOrder' } });
  await goToLogin(page);
  await code.started;
  await holdBack(page, 'PostLogin');
  await logIn(page, drivers.certified);
  await code.arrive();
  await page.clock.runFor(6000);
  await expect(guideIn(page)).toHaveCount(0);
});

const hints = (page: Page) => page.getByText('点这里，');

test('a newcomer is led to his own papers, then to those of his vehicle, and only where he sees them', async ({
  page,
  open,
}) => {
  const rows = page.getByTestId('mineRows');
  const code = await hold(page, 'MineScreen-');
  const papersCome = await holdBack(page, 'GetCurrentDriver');
  const settled = watchLine(page);
  await open('/', { as: drivers.newcomer, stored: { guideList: 'ReceivingOrder' } });
  await mineTab(page).click();
  await code.started;
  await tab(page, '任务').click();
  await code.arrive();
  await expect(rows).toBeAttached();
  await mineTab(page).click();
  await expect(rows).toBeVisible();
  await tab(page, '任务').click();
  papersCome();
  await settled();
  await expect(hints(page)).toHaveCount(0);
  await mineTab(page).click();
  await expect(hints(page)).toHaveText('先点这里，完成司机认证');
  await hints(page).click();
  await expect(hints(page)).toHaveText('再点这里，认证您的车辆');
});

for (const [who, as, papers] of [
  ['a certified driver', phone, '司机认证已认证'],
  ['a newcomer who has become a ship owner', drivers.newcomer, '船东认证已认证'],
] as const)
  test(`${who} is led to neither`, async ({ page, open, platform }) => {
    driverOf(platform, drivers.newcomer).shipOwner = driverOf(platform, drivers.shipOwner).shipOwner;
    const settled = watchLine(page);
    await open('/', { as, stored: { guideList: 'ReceivingOrder' } });
    await mineTab(page).click();
    await expect(page.getByTestId('mineRows')).toContainText(papers);
    await settled();
    await expect(hints(page)).toHaveCount(0);
  });
