import { type Context, Hono } from 'hono';
import { CONTRACT_FILE, contractFile } from '../agreement/records';
import { sendVideo } from '../mall/learning';
import { drawMallPicture } from '../mall/pictures';
import { demand, given } from '../needs';
import { notLoggedIn } from '../refusal';
import type { PlatformState } from '../state';
import { drawBankLogo, drawPicture } from './pictures';

const svg = { 'Content-Type': 'image/svg+xml' };

/** What the client loads by a link: these responses are not wrapped in the platform's usual JSON record. */
export const fileRoutes = (current: () => PlatformState) =>
  new Hono()
    .basePath('/api/services/Auth/File')
    .get('/StaticGetFile', (c) => {
      demand(c.req.query(), { Id: given, Mode: 'view', PicViewType: 'view', IsStatic: true });
      return sendFile(c, current());
    })
    .get('/GetFile', (c) => {
      if (!current().driverWithToken(c.req.query('token'))) throw notLoggedIn();
      demand(c.req.query(), { Id: given, Mode: ['view', 'source', 'min', 'icon'] });
      return sendFile(c, current());
    })
    .get('/GetVideoFile', (c) => {
      if (!current().driverWithToken(c.req.query('token'))) throw notLoggedIn();
      demand(c.req.query(), { Id: given, Mode: 'view' });
      return sendVideo(c);
    })
    .get('/GetBankIconFile', (c) => {
      if (!current().driverWithToken(c.req.query('token'))) throw notLoggedIn();
      demand(c.req.query(), { bankCode: given });
      return c.body(drawBankLogo(c.req.query('bankCode') ?? ''), 200, svg);
    });

function sendFile(c: Context, { files, settings }: PlatformState) {
  const id = c.req.query('Id') ?? '';
  const file = id === CONTRACT_FILE ? contractFile() : files.get(id);
  if (file) {
    const charset = file.type === 'application/pdf' && settings.pdfCharset ? `; charset=${settings.pdfCharset}` : '';
    return c.body(file.bytes, 200, { 'Content-Type': (file.type || 'application/octet-stream') + charset });
  }
  const picture = drawPicture(id) ?? drawMallPicture(id);
  return picture ? c.body(picture, 200, svg) : c.notFound();
}
