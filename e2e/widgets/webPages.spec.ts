import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { pressUntil } from '../steps';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const inFrame = (page: Page) => page.frameLocator('iframe');
const pressInPage = (page: Page, name: string) => inFrame(page).getByText(name, { exact: true }).click();

const foreignUrl = ({ url }: { url: string }) => url.replace('localhost', '127.0.0.1');

/** The page of samples is on top again, and no scene below it was closed. */
async function expectReports(page: Page, reports: string) {
  await expect(page.getByRole('heading', { name: 'widgets/web' })).toBeVisible();
  await expect(page.getByTestId('reports')).toHaveText(reports);
}

test.beforeEach(({ open }) => open('/dev/widgets/web', { as: drivers.certified }));

const waysOut: Record<string, (page: Page) => Promise<unknown>> = {
  'a double tap on the arrow': (page) => page.getByRole('button', { name: '返回' }).dblclick(),
  'the back key': (page) => page.goBack(),
  'a page that says "closeH5"': (page) => pressInPage(page, '我已阅读'),
};

for (const [way, leave] of Object.entries(waysOut)) {
  test(`an agreement left by ${way} reports it once`, async ({ page }) => {
    await press(page, 'ComAgreement');
    await expect(page.getByRole('heading', { name: '隐私政策' })).toBeVisible();
    await expect(inFrame(page).getByText('Orvik 隐私政策')).toBeVisible();
    // The page knows the driver by his token.
    await expect(inFrame(page).getByText('尊敬的')).toBeVisible();
    await leave(page);
    await expectReports(page, 'callBack');
  });
}

test('a page that says "closeH5" twice below another scene closes neither that nor its own', async ({ page }) => {
  const above = page.getByRole('heading', { name: '计划详情' });
  await press(page, 'ComAgreement');
  await expect(inFrame(page).getByText('我已阅读')).toBeVisible();
  await page.evaluate(() => location.assign('#/findGoods?id=scramble-1'));
  await expect(above).toBeVisible();
  // The page above has a frame as well, its map.
  await page.locator('iframe[title="隐私政策"]').evaluate(async ({ contentDocument }: HTMLIFrameElement) => {
    const heard = new Promise((resolve) => addEventListener('message', resolve));
    const button = contentDocument?.querySelector('button');
    button?.click();
    button?.click();
    await heard;
    // What the client does about it is drawn by then.
    await new Promise((resolve) => setTimeout(resolve, 300));
  });
  await expect(above).toBeVisible();
  await page.goBack();
  await pressInPage(page, '我已阅读');
  await expectReports(page, 'callBack');
});

test('an agreement on a foreign host gets no token', async ({ page, platform }) => {
  const url = `${foreignUrl(platform)}/Html/help?TypeId=privacyProtocol`;
  platform.state.switches.add({ path: 'GetHelpCenterToHtml', answer: { json: { success: true, result: url } } });
  await press(page, 'ComAgreement');
  await expect(page.locator('iframe')).toHaveAttribute('src', url);
  await pressInPage(page, '我已阅读');
});

test('a link in a web page opens the client in a window of its own', async ({ page, context, platform }) => {
  const client = 'https://client.test/';
  // As a release is served.
  const headers = { 'Cross-Origin-Opener-Policy': 'same-origin-allow-popups' };
  await context.route(client, (route) => route.fulfill({ headers, contentType: 'text/html', body: 'goods' }));
  const result = `${foreignUrl(platform)}/Html/help`;
  const body = `<script>parent.postMessage({ address: location.href }, '*')</script>
    <a target="_blank" href="${client}">to the goods</a>`;
  await page.route(result, (route) => route.fulfill({ contentType: 'text/html', body }));
  platform.state.switches.add({ path: 'GetHelpCenterToHtml', answer: { json: { success: true, result } } });
  await press(page, 'ComAgreement');
  const opened = context.waitForEvent('page');
  await pressInPage(page, 'to the goods');
  await expect((await opened).getByText('goods')).toBeVisible();
});

test('a contract whose address does not come can be asked for again, or left', async ({ page, platform, toast }) => {
  platform.state.switches.add({ path: 'GetAgreementUrl', answer: 500, once: true });
  await press(page, 'ConsignmentContract');
  await expect(page.getByRole('heading', { name: '货物运输合同' })).toBeVisible();
  const again = page.getByRole('button', { name: '加载失败，点击重试' });
  const reason = await toast.boundingBox();
  // The toast must not cover the button.
  expect((await again.boundingBox())?.y).toBeGreaterThan((reason?.y ?? Infinity) + (reason?.height ?? 0));
  await again.click();
  await expect(page.locator('iframe')).toBeVisible();
  await page.keyboard.press('Escape');
  await expectReports(page, 'callBack');
});

test('a scene that is left before its views have come reports it all the same', async ({ page }) => {
  await expectReports(page, '');
  await page.route('**/*.js', () => {});
  await press(page, 'AgreementWebview');
  await expect(page.getByRole('heading', { name: 'widgets/web' })).toBeHidden();
  await page.keyboard.press('Escape');
  await expectReports(page, 'callBack');
});

test('a page of a foreign host can close its own scene', async ({ page }) => {
  await press(page, 'CommonRNWebview');
  await pressInPage(page, '关闭页面');
  await expectReports(page, '');
});

test('the face check leads on to the certification, and stays below it', async ({ page }) => {
  await press(page, 'FaceWebview');
  await pressInPage(page, '识别通过');
  await expect(page.getByRole('heading', { name: '实名核验' })).toBeHidden();
  await press(page, '返回');
  await expect(page.getByRole('heading', { name: '实名核验' })).toBeVisible();
});

test('an article is decoded and runs no scripts', async ({ page }) => {
  await press(page, 'AgreementWebview');
  await expect(inFrame(page).getByText('雨雪天气请"减速慢行"。')).toBeVisible();
});

test('a signing page that is left does not count as signed', async ({ page }) => {
  await press(page, 'SignNameWebview');
  await expect(inFrame(page).getByText('确认签署')).toBeVisible();
  await page.keyboard.press('Escape');
  await expectReports(page, 'onBack');
});

test('the signing page closes when it has been signed', async ({ page, platform }) => {
  await press(page, 'SignNameWebview');
  await pressInPage(page, '确认签署');
  await expectReports(page, 'callBack');
  expect([...platform.state.signedContracts]).toEqual(['sample']);

  // The pages of the frame have not used up the back key.
  await page.evaluate(() => history.back());
  await expect(page.getByRole('heading', { name: 'widgets/web' })).toBeHidden();
});

test('a signing page of another origin closes by saying where it is', async ({ page, open, platform }) => {
  const serviceURL = foreignUrl(platform);
  const answerWith = (path: string, result: unknown) =>
    platform.state.switches.add({ path, answer: { json: { success: true, result } } });
  answerWith('GetSysConfig', { SysConfigObj: { serviceURL } });
  answerWith('GetTolvaDriverSignUrl', `${serviceURL}/Html/sign`);
  await open('/dev/widgets/web', { hasSettings: true });
  await press(page, 'SignNameWebview');
  await pressInPage(page, '确认签署');
  await expectReports(page, 'callBack');
});

test('a payment page closes only when it is paid, and the oil card is loaded again', async ({ page, platform }) => {
  const cardLoads = () => platform.state.requestsTo('GetMyOilCard').length;
  await press(page, 'PayWeb');
  await pressInPage(page, '支付失败');
  await pressInPage(page, '关闭页面');
  const before = cardLoads();
  await pressInPage(page, '支付成功');
  await expectReports(page, '');
  await expect.poll(cardLoads).toBe(before + 1);
});

test('a recharge closes the contract page', async ({ page }) => {
  await press(page, 'ContractWebview');
  await pressInPage(page, '充值成功');
  await expectReports(page, '');
});

test('an advert that closes itself leads to the tabs', async ({ page }) => {
  await press(page, 'ContractWebview, an advert');
  await pressInPage(page, '关闭页面');
  await expect(page.getByTestId('testID_Tabbar_我的')).toBeVisible();
});

test('a POST page gets its fields as they are', async ({ page }) => {
  await press(page, 'POST');
  await expect(inFrame(page).getByRole('listitem')).toHaveText(['备注: a&b=c', 'submit: 2']);
});

test("a bank's form posts itself", async ({ page }) => {
  await press(page, 'bank form');
  await expect(inFrame(page).getByRole('listitem')).toHaveText('户名: 张三');
});

test('the arrow of a page with the bridge leads through its history before it closes', async ({ page }) => {
  const back = page.getByRole('group', { name: 'WebViewSwitch' }).getByRole('button', { name: '返回' });
  await press(page, 'bridge');
  await pressInPage(page, '计价规则');
  await expect(inFrame(page).getByText('我已阅读')).toBeVisible();
  await back.click();
  await expect(inFrame(page).getByText('支付成功')).toBeVisible();
  await pressUntil(back, back, 'hidden');
});

for (const browser of ['a browser', 'Safari, which is silent about it']) {
  test(`without a network a page says so and can be loaded again, in ${browser}`, async ({ page, context }) => {
    await expectReports(page, '');
    if (browser !== 'a browser')
      await page.evaluate(() => {
        const hush = (event: Event) => navigator.onLine || event.stopImmediatePropagation();
        document.addEventListener('load', hush, true);
      });
    await context.setOffline(true);
    await press(page, 'history');
    await expect(page.getByText('网络异常，请检查网络设置')).toBeVisible();
    await expect(page.locator('img[src*="no_network"]')).not.toHaveJSProperty('naturalWidth', 0);
    await context.setOffline(false);
    await press(page, '重新加载');
    await expect(inFrame(page).getByText('充值成功')).toBeVisible();
  });
}

test("a page whose host cannot be reached is a failure, and the browser's error page is covered", async ({
  page,
  platform,
}) => {
  const result = 'http://127.0.0.1:9/help';
  platform.state.switches.add({ path: 'GetHelpCenterToHtml', answer: { json: { success: true, result } } });
  await press(page, 'ComAgreement');
  await expect(page.getByText('加载失败，点击重试')).toBeVisible();
});

test('a page that works although its host refuses to be asked is not lost, and a signing page not even covered', async ({
  page,
  platform,
}) => {
  await page.route('**/favicon.ico', (route) => route.abort());
  const result = `${foreignUrl(platform)}/Html/help?TypeId=privacyProtocol`;
  platform.state.switches.add({ path: 'GetHelpCenterToHtml', answer: { json: { success: true, result } } });
  await press(page, 'ComAgreement');
  await press(page, '仍要查看');
  await pressInPage(page, '我已阅读');

  const signing = 'https://sign.test/contract';
  await page.route(signing, (route) => route.fulfill({ contentType: 'text/html', body: '<input>' }));
  platform.state.switches.add({ path: 'GetTolvaDriverSignUrl', answer: { json: { success: true, result: signing } } });
  await press(page, 'SignNameWebview');
  await expect(inFrame(page).getByRole('textbox')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await inFrame(page).getByRole('textbox').click({ timeout: 5000 });
});

test('of a host that refuses to be asked, a page that never finishes is not covered, and one that fails late stays so', async ({
  page,
  platform,
}) => {
  const result = 'https://slow.test/help';
  platform.state.switches.add({ path: 'GetHelpCenterToHtml', answer: { json: { success: true, result } } });
  await page.route('https://slow.test/favicon.ico', (route) => route.abort());
  await page.route('https://slow.test/picture', () => {});
  const body = `<p>help</p><script>parent.postMessage({ address: location.href }, '*')</script><img src="/picture">`;
  await page.route(result, (route) => route.fulfill({ contentType: 'text/html', body }), { times: 1 });
  const anyway = page.getByRole('button', { name: '仍要查看' });
  await press(page, 'ComAgreement');
  await expect(inFrame(page).getByText('help')).toBeVisible();
  await page.waitForTimeout(2500);
  await expect(anyway).toBeHidden();
  await press(page, '返回');

  await page.route(result, async (route) => {
    await anyway.waitFor();
    await route.abort();
  });
  await press(page, 'ComAgreement');
  const frame = page.locator('iframe');
  await frame.evaluate((one) => new Promise((resolve) => one.addEventListener('load', () => setTimeout(resolve, 100))));
  await expect(anyway).toBeVisible();
});

for (const opener of ['DocumentPDF', 'ContractWebview, a PDF']) {
  test(`${opener} draws the Chinese text of a contract`, async ({ page, platform }) => {
    platform.state.settings.pdfCharset = 'utf-8';
    await press(page, opener);
    const firstPage = inFrame(page).getByRole('img', { name: /^货物运输合同/ });
    const darkPixels = await firstPage.evaluate((canvas: HTMLCanvasElement) => {
      const pixels = canvas.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height).data ?? [];
      return pixels.filter((value) => value < 100).length / 3;
    });
    expect(darkPixels).toBeGreaterThan(5000);
    await inFrame(page).getByRole('img').last().scrollIntoViewIfNeeded();
    await expect(inFrame(page).getByRole('img', { name: /^承运人签字/ })).toBeVisible();
  });
}

test('a web view that is too old for the PDF library says so', async ({ page, uncaught }) => {
  await page.route('**/pdf/viewer.html', async (route) => {
    const viewer = await (await route.fetch()).text();
    await route.fulfill({ contentType: 'text/html', body: viewer.replaceAll('<script type="module">', '$&}') });
  });
  await press(page, 'DocumentPDF');
  await expect(page.getByText('加载失败，点击重试')).toBeVisible();
  uncaught.length = 0;
});

test("the PDF viewer takes no document where it could read the client's storage, nor from another frame", async ({
  page,
}) => {
  await expectReports(page, '');
  const heard = await page.evaluate(async () => {
    const said = (frame: HTMLIFrameElement) =>
      new Promise((resolve) =>
        addEventListener('message', ({ source, data }) => source === frame.contentWindow && resolve(data)),
      );
    const add = (fields: object) => document.body.appendChild(Object.assign(document.createElement('iframe'), fields));
    const unguarded = await said(add({ src: '/pdf/viewer.html' }));

    const viewer = add({ sandbox: 'allow-scripts', src: '/pdf/viewer.html' });
    await said(viewer);
    const answer = said(viewer);
    const forgery = `parent.frames[1].postMessage('no document', '*'); parent.postMessage('sent', '*')`;
    await said(add({ sandbox: 'allow-scripts', src: `/bankForm.html#<script>${forgery}</script>` }));
    const link = `/api/services/Auth/File/GetFile?Mode=view&Id=pdf-contract&token=${localStorage['Admin-Token']}`;
    const bytes = new Uint8Array(await (await fetch(link)).arrayBuffer());
    viewer.contentWindow?.postMessage(btoa(String.fromCharCode(...bytes)), '*');
    return [unguarded, await answer];
  });
  expect(heard).toEqual(['failed', 'shown']);
});
