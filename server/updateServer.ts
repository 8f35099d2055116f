import { createECDH, createHash, createPrivateKey, sign } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import { type Context, Hono } from 'hono';
import { appProfile } from '@/utils/appProfile';
import { demand, given } from './needs';
import type { PlatformState } from './state';

const NEWER_APP = '6.49.0';
const NEWER_SCRIPT = 'v7';
const NEWS = '1. 弱网下上传磅单更稳定\n2. 修复了若干问题';

const PIECES = 10;
const PIECE_SIZE = 64 * 1024;
const PIECE_PAUSE = 80;

const content = Buffer.alloc(PIECES * PIECE_SIZE, 'Orvik');
const md5Sum = createHash('md5').update(content).digest('hex').toUpperCase();
const signature = sign('sha256', content, { key: signingKey(), dsaEncoding: 'ieee-p1363' }).toString('base64');

/** The operator's update server, the service for script bundles and the app store's lookup. */
export function updateRoutes(current: () => PlatformState) {
  const offered = () => current().settings.updates;
  return new Hono()
    .post('/api/Apk/GetVersion', async (c) => {
      const body = await c.req.json();
      demand(body, { currentVersion: given, role: given, product: given, clientKey: given });
      const { app } = offered();
      if (app === 'none' || body.currentVersion === NEWER_APP) {
        return c.json({ code: 1, isCanUpdate: false, forceUpdate: false });
      }
      return c.json({
        code: 1,
        isCanUpdate: true,
        forceUpdate: app === 'forced',
        downloadUrl: new URL('/api/Apk/Download', c.req.url).href,
        updateInfo: NEWS,
        md5Sum,
        appVersion: NEWER_APP,
      });
    })
    .get('/cn/lookup', (c) => {
      const version = offered().app === 'none' ? appProfile.currentVersion : NEWER_APP;
      const trackViewUrl = 'https://store.example.com/app/orvik';
      return c.json({ results: [{ trackName: `${appProfile.appName} 司机端`, trackViewUrl, version }] });
    })
    .get('/api/Script/Latest', (c) => {
      const { script } = offered();
      if (script === 'none') return c.json(null);
      const description = JSON.stringify({ data: { role: appProfile.role, isAllUpdate: true, des: NEWS } });
      return c.json({ label: NEWER_SCRIPT, isMandatory: script === 'forced', description, signature });
    })
    .on('GET', ['/api/Apk/Download', '/api/Script/Download'], (c) => sendSlowly(c, offered().download));
}

/** Slowly enough to watch. */
function sendSlowly(c: Context, download: PlatformState['settings']['updates']['download']) {
  const bytes = download === 'altered' ? Buffer.from(content).fill(0, 0, 1) : content;
  let piece = 0;
  const body = new ReadableStream({
    async pull(stream) {
      await sleep(PIECE_PAUSE);
      if (download === 'stalls' && piece === PIECES / 2) return new Promise(() => {});
      stream.enqueue(bytes.subarray(piece * PIECE_SIZE, ++piece * PIECE_SIZE));
      if (piece === PIECES) stream.close();
    },
  });
  return c.body(body, 200, { 'Content-Type': 'application/octet-stream', 'Content-Length': String(bytes.length) });
}

/** Made from a phrase, since it protects nothing. Its public half stands in `development.env`. */
function signingKey() {
  const pair = createECDH('prime256v1');
  pair.setPrivateKey(createHash('sha256').update('Orvik stand-in platform').digest());
  const point = pair.getPublicKey();
  const [d, x, y] = [pair.getPrivateKey(), point.subarray(1, 33), point.subarray(33)].map((part) =>
    part.toString('base64url'),
  );
  return createPrivateKey({ format: 'jwk', key: { kty: 'EC', crv: 'P-256', d, x, y } });
}
