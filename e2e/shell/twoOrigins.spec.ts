import type { Page } from '@playwright/test';
import { siteFolder } from '../../scripts/exportClient';
import { startSite } from '../../server/site';
import { assignWaybill } from '../../server/waybill/assignments';
import { drivers } from '../client';
import { test as base, expect } from '../fixtures';
import { assign, recordPosts, startAt, tap, weigh } from '../node/steps';
import { button, lookAway, pressUntil } from '../steps';

const phone = drivers.certified;

/** All other tests get the client from the platform itself; drivers do not. */
const test = base.extend<{ site: string }>({
  site: async ({ platform }, use) => {
    const site = await startSite(siteFolder, platform.url);
    await use(site.url);
    site.close();
  },
});

/** An operator can't change the page on which a contract is signed: it may not tell the client its address. */
const silencePages = (page: Page) =>
  page.route('**/Html/**', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace('send({ address', 'void ({ address') });
  });

test('a driver signs a contract by hand, sends a loading with a photo, and hears a push', async ({
  page,
  platform,
  site,
  toast,
}) => {
  await silencePages(page);
  const { settings } = platform.state;
  settings.contracts = 'template';
  Object.assign(settings.business, { DriverAcceptNode: '2', TolvaDriverSign: '1' });
  assign(platform, { status: 'loadable' });
  const posts = recordPosts(page);
  const loading = await startAt(page, platform, '装车', { site });
  await weigh(loading, '31');
  const tick = loading.getByRole('checkbox', { name: '货物运输合同' });
  await tick.click();
  const frame = page.frameLocator('iframe[title=手写签名]');
  await frame.getByRole('button', { name: '确认签署' }).click();
  await expect(frame.getByText('签署完成')).toBeVisible();
  await button(page, '返回').click();
  await expect(tick).toBeChecked();
  await tap(loading, '装车', toast.filter({ hasText: '装车成功' }));
  expect(posts).toHaveLength(1);

  await page.getByRole('tab', { name: '接单' }).click();
  await expect(button(page, '拒绝')).toHaveCount(1);
  await platform.hub.connected(phone);
  assignWaybill(platform.state, phone);
  await expect(button(page, '拒绝')).toHaveCount(2);
});

test('a contract to sign again locks nobody out who has signed it', async ({ page, platform, open, site, toast }) => {
  await silencePages(page);
  platform.state.settings.business.TolvaDriverSign = '1';
  await open('/', { as: phone, site });
  await platform.hub.connected(phone);
  const data = { driverMobile: phone, billCode: 'YD88000002' };
  platform.state.contractsToSign.add(data.billCode);
  platform.hub.push(phone, { method: 'Bill.NotifyDriverSignAgreementAgain', data });
  const frame = page.frameLocator('iframe[title=手写签名]');
  await pressUntil(button(page, '是'), frame.getByText('确认签署'));
  await frame.getByText('确认签署').click();
  await expect(frame.getByText('签署完成')).toBeVisible();
  await button(page, '返回').click();
  await expect(toast).toContainText('合同签署成功');
  await expect(button(page, '是')).toBeHidden();
});

test('a return asks for each thing once and without a preflight request, and a short look away asks for nothing', async ({
  page,
  platform,
  open,
  site,
}) => {
  const asked: string[] = [];
  const tools = await page.context().newCDPSession(page);
  await tools.send('Network.enable');
  tools.on('Network.requestWillBeSent', ({ request }) => asked.push(`${request.method} ${request.url}`));
  const askedBy = async (look: () => Promise<unknown>) => {
    asked.length = 0;
    await look();
    await page.waitForLoadState('networkidle');
    await page.waitForTimeout(1000);
    return [...asked];
  };
  await askedBy(() => open('/', { as: phone, site }));
  await platform.hub.connected(phone);
  // At first the client does not know which answers the browser would keep, and has it load each of them anew.
  for (const _ of ['first', 'second']) await askedBy(() => lookAway(page));
  const questions = await askedBy(() => lookAway(page));
  expect(questions.join('\n')).toContain('GetListOfDriver');
  expect(questions.filter((one, index) => questions.indexOf(one) < index)).toEqual([]);
  // The hub's library never uses the cache. With Playwright's `route` the browser would not use it either.
  const preflights = questions.filter((one) => one.startsWith('OPTIONS') && !one.includes('/negotiate'));
  expect(preflights).toEqual([]);
  expect(await askedBy(() => lookAway(page, { isBrief: true }))).toEqual([]);
});
