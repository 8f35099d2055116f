import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import encodeQR from 'qr';
import { fieldNames } from '@/model/fieldNames';
import { audit } from '../certification/audit';
import { changeFieldSettings } from '../certification/fieldSettings';
import { evaluationReviews } from '../evaluation/reviews';
import { decideOffers } from '../goods/offers';
import { handOutOrders } from '../mall/goods';
import { bookPoints } from '../mall/points';
import { announce } from '../message/announcements';
import { answerFeedback } from '../message/feedback';
import { hubSamples } from '../message/samples';
import { scanPaymentCode, topUpOilCard } from '../oil/payments';
import type { Platform } from '../platform';
import { setChannel } from '../wallet/channelSwitch';
import { assignWaybill } from '../waybill/assignments';
import { inspect } from '../waybill/checks';
import { handleExceptions } from '../waybill/reports';
import { review } from '../waybill/reviews';
import { moneyRoutes } from './money';

const readText = (name: string) => readFileSync(join(__dirname, name), 'utf8');

/** The page for developers, and the same things as JSON. */
export const devRoutes = (platform: Platform) =>
  new Hono()
    .get('/', (c) => c.html(readText('page.html')))
    .get('/page.js', (c) => c.body(readText('page.js'), 200, { 'Content-Type': 'text/javascript' }))
    .get('/state', (c) => {
      const { drivers, orders, smsCodes, settings, switches, requests } = platform.state;
      return c.json({
        drivers: drivers.map((driver) => ({
          phone: driver.phone,
          password: driver.password,
          about: driver.about,
          name: driver.user.personName,
          isConnected: platform.hub.isConnected(driver.phone),
        })),
        orders: orders.map(({ id, billCode, goodsName }) => ({ id, name: `${billCode} ${goodsName}` })),
        smsCodes: smsCodes.sent,
        settings,
        fields: Object.entries(fieldNames).flatMap(([form, names]) =>
          Object.keys(names).map((name) => ({ form, name })),
        ),
        switches: switches.all,
        requests,
        faults: platform.faults,
      });
    })
    .get('/code.gif', (c) => {
      const link = new URL(`/goods?orderId=${c.req.query('orderId')}`, c.req.url).href;
      const picture = encodeQR(link, 'gif', { scale: 8, border: 4 });
      return c.body(new Uint8Array(picture), 200, { 'Content-Type': 'image/gif' });
    })
    .post('/settings', async (c) => {
      const { driver, business, updates, ...others } = await c.req.json();
      const { settings } = platform.state;
      Object.assign(settings, others);
      Object.assign(settings.driver, driver);
      Object.assign(settings.business, business);
      Object.assign(settings.updates, updates);
      const method = (driver && 'Bill.SettingItems.Modify') || (updates && 'System.Version.Push');
      for (const { phone } of platform.state.drivers)
        platform.hub.push(phone, { method: method || 'System.ClientConfig.Modify' });
      return c.json(settings);
    })
    .get('/samples', (c) => c.json(hubSamples(platform.state, c.req.query('phone') ?? '')))
    .post('/announce', async (c) => c.json(announce(platform.state, await c.req.json())))
    .post('/answerFeedback', async (c) => {
      const { phone, text } = await c.req.json();
      return c.json({ isFound: Boolean(answerFeedback(platform.state, phone, text || undefined)) });
    })
    .post('/push', async (c) => {
      const { phone, ...message } = await c.req.json();
      if (message.method === 'Bill.NotifyDriverSignAgreementAgain')
        platform.state.contractsToSign.add(message.data?.billCode);
      return c.json({ receivers: platform.hub.push(phone, message) });
    })
    .post('/assign', async (c) => c.json(assignWaybill(platform.state, (await c.req.json()).phone)))
    .post('/offers', async (c) => {
      const { phone, verdict } = await c.req.json();
      return c.json({ offers: decideOffers(platform.state, phone, verdict) });
    })
    .post('/channel', async (c) => {
      const { phone, ...choice } = await c.req.json();
      return c.json({ channel: setChannel(platform.state, phone, choice).channel });
    })
    .post('/audit', async (c) => {
      const { phone, subject, verdict, reason } = await c.req.json();
      return c.json({ records: audit(platform.state, phone, subject, verdict, reason || undefined) });
    })
    .post('/oil', async (c) => {
      const { phone, amount, deed, losesPushes } = await c.req.json();
      platform.state.oil.losesPushes = Boolean(losesPushes);
      const act = { scan: scanPaymentCode, topUp: topUpOilCard }[deed as string];
      return c.json({ isDone: act?.(platform.state, phone, Number(amount)) ?? true });
    })
    .post('/fields', async (c) => {
      changeFieldSettings(platform.state, await c.req.json());
      return c.json({});
    })
    .post('/mall/points', async (c) => {
      const { phone, points } = await c.req.json();
      bookPoints(platform.state, phone, Number(points));
      return c.json({});
    })
    .post('/mall/handOut', async (c) => c.json(handOutOrders(platform.state, (await c.req.json()).phone)))
    .post('/inspect', async (c) => {
      const { billCode, kind } = await c.req.json();
      return c.json({ isFound: inspect(platform.state, billCode, kind) });
    })
    .post('/exceptions', async (c) => c.json(handleExceptions(platform.state, (await c.req.json()).billCode)))
    .post('/evaluations', async (c) => {
      const { phone, kind } = await c.req.json<{ phone: string; kind: keyof typeof evaluationReviews }>();
      return c.json({ billCode: evaluationReviews[kind](platform.state, phone) });
    })
    .post('/review', async (c) => {
      const { phone, kind } = await c.req.json();
      return c.json({ billCode: review(platform.state, phone, kind) });
    })
    .route('/money', moneyRoutes(platform))
    .post('/forceLogout', async (c) => {
      const { phone, msg } = await c.req.json();
      return c.json({ receivers: platform.forceLogout(phone, msg) });
    })
    .post('/switches', async (c) => {
      platform.state.switches.add(await c.req.json());
      return c.json(platform.state.switches.all);
    })
    .delete('/switches', (c) => {
      platform.state.switches.clear(c.req.query('path'));
      return c.json(platform.state.switches.all);
    })
    .post('/reset', (c) => {
      platform.reset();
      return c.json({});
    });
