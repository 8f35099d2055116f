import type { Locator, Page } from '@playwright/test';
import testIds from '@/model/testIds.json';
import type { HubMessage, Platform } from '../../server';
import { audit } from '../../server/certification/audit';
import { announce } from '../../server/message/announcements';
import { hubSamples } from '../../server/message/samples';
import { assignWaybill } from '../../server/waybill/assignments';
import { changePapers, driverOf, drivers } from '../client';
import { test as base, expect } from '../fixtures';
import { hold } from '../network';
import {
  button,
  dialog,
  heading,
  isFirstInTurn,
  loginScreen,
  lookAway,
  mineTab,
  press,
  row,
  shown,
  storedToken,
} from '../steps';

const phone = drivers.certified;
type Method = keyof ReturnType<typeof hubSamples>;

const SPOKEN = 'spoken';
const text = (shown: string) => (page: Page) => page.getByText(shown).filter({ visible: true }).first();

/** What each kind leads to: its data is spoken, these endpoints are asked, or this comes into sight. */
const effects: Record<Method, typeof SPOKEN | string[] | ((page: Page) => Locator)> = {
  'Auth.NotifyUserOffline': text('您的账号已在其他设备登录'),
  'Auth.AccountInfo.CheckUserPassExpire': text('您的密码已到期，请修改密码登录。'),
  'Auth.Driver.GetDriverDetail': ['GetCurrentDriver', 'GetUserInfo'],
  'Auth.Driver.GetShipOwnerDetailById': ['GetCurrentShipOwner', 'GetUserInfo'],
  'Auth.Car.GetCarDetail': ['GetCurrentCar', 'GetCurrentCar'],
  'Auth.Car.GetShipById': ['GetCurrShips', 'GetUserInfo'],
  'Auth.EnterPrise.GetEnterpriseDetail': ['GetUserInfo'],
  'Auth.AuditingInDriverTeam': text('new'),
  'Auth.DriverStatusInDriverTeam': ['GetUserInfo', 'IsApplyTeamDriver'],
  'Auth.UpdateDriverTeamStatus': ['GetUserInfo', 'IsExitDriverTeam'],
  'Auth.NewWebMessage': ['HasNewFeedMessage', 'GetNoReadNumber', 'GetListOfDriver'],
  'Auth.NewsCement.PushNewsCement': (page) => button(page, '消息').getByRole('img', { name: '有新内容' }),
  'Bill.LoadAduitBack': ['GetListOfDriver'],
  'Bill.NotifyDriverSignAgreementAgain': text('需要重新补签的合同'),
  'Bill.SubmitScrambleResultStatus': text('抢单成功'),
  'Bill.PaySubmitScrambleResult': text('抢单成功'),
  'Bill.OverTimeExceptionStatus': SPOKEN,
  'Bill.OverWeightExceptionStatus': SPOKEN,
  'Bill.OverLossExceptionStatus': SPOKEN,
  'Bill.TrackExceptionStatus': SPOKEN,
  'Bill.TrackExcpetionStopStatus': SPOKEN,
  'Bill.LoadExceptionStatus': SPOKEN,
  'Bill.SignExceptionStatus': SPOKEN,
  'Bill.GPSExceptionPushApp': SPOKEN,
  'Bill.OverSpeedExceptionStatus': SPOKEN,
  'Bill.OverDrivingExceptionStatus': SPOKEN,
  Pay: ['GetView', 'Balance'],
  'OilCards.PayedValidEvent': text('油卡余额不足'),
  'OilCards.PayedBackReceived': text('优惠金额'),
  'OilCards.TransferOilCardSuccess': ['GetMyOilCard'],
  'Bill.SettingItems.Modify': ['GetDriverSetting', 'GetProcessSetting'],
  'System.ClientConfig.Modify': ['GetAppInfo', 'GetFormatSetting', 'GetProcessSetting'],
  'System.FieldsConfig.Modify': ['GetSettingFields'],
  'System.Version.Push': ['GetVersion'],
};

const kinds = Object.entries(effects) as [Method, (typeof effects)[Method]][];
const sample = ({ state }: Platform, method: Method): HubMessage => ({ method, ...hubSamples(state, phone)[method] });
const push = (platform: Platform, method: Method, to: string = phone, asText = false) =>
  platform.hub.push(to, sample(platform, method), { asText });
const spoken = (page: Page) => page.evaluate('spoken');

/** `start` gives a client that has loaded all it needs and listens to the hub. */
const test = base.extend<{ start: (as?: string) => Promise<void> }>({
  start: ({ page, open, platform }, use) =>
    use(async (as = phone) => {
      await page.clock.install();
      await isFirstInTurn(page);
      await page.addInitScript('window.spoken = []; speechSynthesis.speak = ({ text }) => spoken.push(text)');
      await open('/', { as });
      await platform.hub.connected(as);
      await page.waitForLoadState('networkidle');
    }),
});

test('what has gone stale is loaded again, and exceptions are spoken', async ({ page, start, platform }) => {
  test.slow();
  await start();
  await page.getByTestId(testIds.TestTabbar.taskTab).click();
  await expect(shown(page, '暂无数据')).toBeVisible();
  const said: unknown[] = [];
  for (const [method, effect] of kinds) {
    if (typeof effect === 'function') continue;
    await page.clock.fastForward(1000);
    const { requests } = platform.state;
    const before = requests.length;
    push(platform, method, phone, said.length % 2 === 1);
    if (effect === SPOKEN) {
      said.push(sample(platform, method).data);
      await expect.poll(() => spoken(page), method).toEqual(said);
    } else {
      const asked = () => requests.slice(before).map(({ path }) => path.split('/').at(-1) ?? '');
      await expect
        .poll(
          () =>
            asked()
              .filter((name) => effect.includes(name))
              .sort(),
          method,
        )
        .toEqual(effect.toSorted());
    }
  }
});

for (const [method, effect] of kinds) {
  if (typeof effect !== 'function') continue;
  test(`${method} is seen at once`, async ({ page, start, platform }) => {
    const as = method === 'Auth.AuditingInDriverTeam' ? drivers.teamLeader : phone;
    // Nothing waits for him yet.
    platform.state.messages.length = 0;
    platform.state.switches.add({ path: 'GetAuditingCount', answer: { json: { success: true, result: 0 } } });
    await start(as);
    if (as !== phone) await mineTab(page).click();
    await expect(effect(page)).toBeHidden();
    push(platform, method, as, true);
    await expect(effect(page)).toBeVisible();
  });
}

test('what was pushed while the hub was away is caught up with, on the screen and behind it', async ({
  page,
  start,
  platform,
}) => {
  const { state, hub } = platform;
  state.messages.length = 0;
  changePapers(platform, phone, { auditState: 'auditing' });
  await start();
  await expect(button(page, '拒绝')).toHaveCount(1);
  hub.dismiss(phone);
  audit(state, phone, 'driver', 'audited');
  assignWaybill(state, phone);
  await expect(button(page, '拒绝')).toHaveCount(2);
  // All else is asked for some time within half a minute.
  await page.clock.fastForward(30_000);
  await expect(button(page, '消息').getByRole('img', { name: '有新内容' })).toBeVisible();
  await mineTab(page).click();
  await expect(row(page, '司机认证')).toContainText('已认证');

  driverOf(platform, phone).wallet.balanceFen = 205;
  // A connection that has lasted half a minute counts as steady. After a shorter one the client would wait longer.
  await page.clock.fastForward(30_000);
  hub.dismiss(phone);
  await expect(page.getByText('2.05')).toBeVisible();
});

test('an offer that was pushed before a slow first connection stood is shown, and nothing else is asked for again', async ({
  page,
  open,
  platform,
}) => {
  await page.clock.install();
  const connection = await hold(page, '/negotiate');
  await open('/', { as: phone });
  await expect(button(page, '拒绝')).toHaveCount(1);
  await connection.started;
  const asked = () => platform.state.requestsTo('GetUserInfo').length;
  const before = asked();
  assignWaybill(platform.state, phone);
  await page.clock.fastForward(2000);
  await connection.arrive();
  await expect(button(page, '拒绝')).toHaveCount(2);
  await page.clock.fastForward(29_000);
  expect(asked()).toBe(before);
});

test('an announcement has its dot though it was pushed in vain, and keeps it through a return', async ({
  page,
  start,
  platform,
}) => {
  const { state, hub } = platform;
  const dot = button(page, '消息').getByRole('img', { name: '有新内容' });
  state.messages.length = 0;
  await start();
  await expect(dot).toBeHidden();
  hub.dismiss(phone);
  announce(state);
  await lookAway(page);
  await expect(dot).toBeVisible();
  await press(page, '消息');
  await press(page, '返回');
  await expect(dot).toBeHidden();

  await hub.connected(phone);
  announce(state);
  await expect(dot).toBeVisible();
  await Promise.all([page.waitForResponse(/GetNoReadNumber/), lookAway(page)]);
  await page.clock.runFor(500);
  await expect(dot).toBeVisible();
});

test('a return catches up as well, though no hub can be reached', async ({ page, start, platform }) => {
  changePapers(platform, phone, { auditState: 'auditing' });
  await start();
  await mineTab(page).click();
  await expect(row(page, '司机认证')).toContainText('认证中');
  await page.route('**/ws/hubs/**', (route) => route.abort());
  platform.hub.dismiss(phone);
  audit(platform.state, phone, 'driver', 'audited');
  await lookAway(page);
  await expect(row(page, '司机认证')).toContainText('已认证');
});

test('a message may name its kind itself, and one that cannot be read is reported', async ({
  page,
  start,
  platform,
}) => {
  const reports: string[] = [];
  await start();
  page.on('console', (line) => line.text().includes('[crash report]') && reports.push(line.text()));
  for (const content of ['{"data":', '您已超速', 7])
    platform.hub.invoke(phone, 'Bill.OverSpeedExceptionStatus', content);
  platform.hub.invoke(phone, 'receive', sample(platform, 'Bill.OverSpeedExceptionStatus'));
  await expect.poll(() => spoken(page)).toEqual(['您已超速，请减速慢行']);
  expect(reports).toHaveLength(3);
});

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone)' });

  test('an exception is spoken once the page has been touched', async ({ page, start, platform }) => {
    await start();
    // A browser does not speak until a touch has made it speak once.
    await page.evaluate(`{
      const { speak } = speechSynthesis;
      let isAllowed = false;
      speechSynthesis.speak = (utterance) => {
        isAllowed ||= window.event?.type === 'click';
        if (isAllowed) speak(utterance);
      };
    }`);
    await mineTab(page).click();
    push(platform, 'Bill.OverSpeedExceptionStatus');
    await expect.poll(() => spoken(page)).toEqual(['', sample(platform, 'Bill.OverSpeedExceptionStatus').data]);
  });
});

test('without data no kind does harm, and the forced log-out still leads to the login', async ({
  page,
  start,
  platform,
}) => {
  const reports: string[] = [];
  await start();
  page.on('console', (line) => line.text().includes('[crash report]') && reports.push(line.text()));
  const asked = platform.state.requestsTo('GetUserInfo').length;
  for (const [method] of kinds.slice(1)) platform.hub.push(phone, { method });
  await expect.poll(() => platform.state.requestsTo('GetVersion').length).toBeGreaterThan(1);
  await page.clock.fastForward(1000);
  await expect(mineTab(page)).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);
  expect(platform.state.requestsTo('GetUserInfo')).toHaveLength(asked + 1);

  platform.hub.push(phone, { method: 'Auth.NotifyUserOffline' });
  await expect(dialog(page)).toContainText('您的账号已下线，请重新登录');
  await press(page, '确定');
  await expect(loginScreen(page)).toBeVisible();
  expect([reports, await spoken(page), await storedToken(page)]).toEqual([[], [], null]);
});

test('alerts wait their turn, and the forced log-out goes first', async ({ page, start, platform }) => {
  await start();
  push(platform, 'OilCards.PayedValidEvent');
  push(platform, 'Auth.AccountInfo.CheckUserPassExpire');
  await expect(dialog(page)).toContainText('油卡余额不足');
  push(platform, 'Auth.NotifyUserOffline');
  platform.hub.push(phone, { method: 'OilCards.PayedValidEvent', data: { code: 1, message: '油站已关闭' } });
  await expect(dialog(page)).toContainText('您的账号已在其他设备登录');
  await page.keyboard.press('Escape');
  await press(page, '确定');
  await expect(dialog(page)).toContainText('油卡余额不足');
  await press(page, '确定');
  // Nobody is left whose password could be changed.
  await expect(dialog(page)).toHaveCount(0);
  await expect(loginScreen(page)).toBeVisible();
});

test('an expired password is mentioned, or must be changed', async ({ page, start, platform, toast }) => {
  const method = 'Auth.AccountInfo.CheckUserPassExpire';
  await start();
  platform.hub.push(phone, { method, data: { passwordIsExpire: false, isForceModifyPassword: true } });
  platform.hub.push(phone, { method, data: { passwordIsExpire: true, isForceModifyPassword: false } });
  await expect(toast).toHaveText('您的密码已到期，请及时修改密码。');
  await expect(dialog(page)).toHaveCount(0);
  push(platform, method);
  push(platform, method);
  await press(page, '确定');
  await expect(heading(page, '修改密码')).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);
  // Who does not know his old password can have it reset there.
  await press(page, '返回');
  await press(page, '确定');
  await expect(loginScreen(page)).toBeVisible();
});
