import { type Context, Hono } from 'hono';
import { CONTRACT_FILE, contractFile } from './agreement/records';
import { drawBankLogo, drawPicture } from './files/pictures';
import { notLoggedIn } from './refusal';
import { textSet } from './settings/texts';
import type { PlatformState } from './state';

/** What the client asks without an endpoint of the tables; these answers have no envelope. */
export const plainRoutes = (current: () => PlatformState) =>
  new Hono()
    .get('/api/services/Auth/ls/get', (c) => c.json(textSet(c.req.query('culture'))))
    .get('/api/services/Auth/File/StaticGetFile', (c) => sendFile(c, current()))
    .get('/api/services/Auth/File/GetBankIconFile', (c) =>
      c.body(drawBankLogo(c.req.query('bankCode') ?? ''), 200, { 'Content-Type': 'image/svg+xml' }),
    )
    .get('/api/services/Auth/File/GetFile', (c) => {
      if (!current().driverWithToken(c.req.query('token'))) throw notLoggedIn();
      return sendFile(c, current());
    });

function sendFile(c: Context, { files, settings }: PlatformState) {
  const id = c.req.query('Id') ?? '';
  const file = id === CONTRACT_FILE ? contractFile() : files.get(id);
  if (file) {
    const charset = file.type === 'application/pdf' && settings.pdfCharset ? `; charset=${settings.pdfCharset}` : '';
    return c.body(file.bytes, 200, { 'Content-Type': (file.type || 'application/octet-stream') + charset });
  }
  const picture = drawPicture(id);
  return picture ? c.body(picture, 200, { 'Content-Type': 'image/svg+xml' }) : c.notFound();
}
