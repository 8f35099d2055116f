import { Hono } from 'hono';
import { html } from 'hono/html';
import { agreementNames, clauses } from '../agreement/records';
import { webShopRoutes } from '../mall/webShop';
import type { PlatformState } from '../state';
import { bankPageRoutes } from '../wallet/bankPages';
import { layout, sendButton } from './layout';
import { routeMap } from './routeMap';

export const SIGNED_PAGE = 'TolvaDriverSignBack';

const agreement = (title: string, reader = '') =>
  layout(
    title,
    html`${reader && html`<p>尊敬的${reader}：</p>`}${clauses.map((clause) => html`<p>${clause}</p>`)}${sendButton('我已阅读', 'closeH5')}`,
  );

const messages = layout('油卡充值', [
  sendButton('关闭页面', 'closeH5'),
  sendButton('充值成功', 'chongzhichenggong'),
  sendButton('支付成功', { event: 'onPayComplete', status: 'success' }),
  sendButton('支付失败', { event: 'onPayComplete', status: 'fail' }),
  html`<a href="help?TypeId=pricingRule">计价规则</a>`,
]);

export const faceCheck = layout('人脸识别', sendButton('识别通过', { event: 'onFaceSucess' }));

const signing = layout(
  '请在框内签名',
  html`<canvas id="pad" height="180"></canvas>
    <form method="post"><button>确认签署</button></form>
    <script>
      pad.width = document.body.clientWidth - 2;
      const pen = Object.assign(pad.getContext('2d'), { lineWidth: 3, lineCap: 'round' });
      pad.onpointerdown = () => pen.beginPath();
      pad.onpointermove = ({ buttons, offsetX, offsetY }) => {
        if (!buttons) return;
        pen.lineTo(offsetX, offsetY);
        pen.stroke();
      };
    </script>`,
);

/** The web pages of the platform, and of the banks and services that it works with. */
export const pageRoutes = (current: () => PlatformState) =>
  new Hono()
    .get('/help', (c) => {
      const reader = current().driverWithToken(c.req.query('Token'))?.user.personName;
      return c.html(agreement(agreementNames[c.req.query('TypeId') ?? ''] ?? '平台服务协议', reader));
    })
    .route('/wallet', bankPageRoutes(current))
    .get('/contract', (c) => c.html(agreement('货物运输合同')))
    .on('GET', ['/baiduMapPoint', '/gaodeMapPoint'], (c) =>
      current().driverWithToken(c.req.query('token')) ? c.html(routeMap(c.req.query())) : c.text('', 401),
    )
    .route('/shop', webShopRoutes(current))
    .get('/messages', (c) => c.html(messages))
    .get('/face', (c) => c.html(faceCheck))
    .post('/bank', async (c) => {
      const fields = Object.entries(await c.req.parseBody()).map(([name, value]) => html`<li>${name}: ${value}</li>`);
      return c.html(layout('银行收到的内容', html`<ul>${fields}</ul>${sendButton('返回商户', 'closeH5')}`));
    })
    .get('/sign', (c) => c.html(signing))
    .post('/sign', (c) => {
      current().signedContracts.add(c.req.query('ConsignmentId') ?? '');
      return c.redirect(SIGNED_PAGE, 303);
    })
    .get(`/${SIGNED_PAGE}`, (c) => c.html(layout('签署完成', '')));
