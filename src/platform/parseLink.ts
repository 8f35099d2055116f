import { expo } from '../../app.json';
import type { ShellEvents } from './nativeShell';

const LINK = new RegExp(`^(https?://[^/?#]+/|${expo.scheme}://)([A-Za-z]+)/?(?:\\?([^#]*))?(?:#.*)?$`);

/**
 * `https://site/findGoods?id=…` and `orvik://findGoods?id=…` say the same: what to open, and with what.
 * By other schemes WeChat and the payment apps hand control back; those are no links.
 */
export function parseLink(url: string): ShellEvents['scanEvent'] | undefined {
  const match = LINK.exec(url);
  if (!match?.[2]) return undefined;
  const query = new Map(
    (match[3] ?? '').split('&').map((pair) => {
      const [name = '', value = ''] = pair.split('=');
      return [name, decode(value)];
    }),
  );
  return { host: match[2], id: query.get('id'), promotionCode: query.get('promotionCode') };
}

function decode(value: string) {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}
