import type { ShellEvents } from './shell';

/** `https://site/findGoods?id=…` and `orvik://findGoods?id=…` say the same: what to open, and with what. */
export function parseLink(url: string): ShellEvents['scanEvent'] | undefined {
  const match = /^(https?:\/\/[^/?#]+\/|[a-z][a-z0-9+.-]*:\/\/)([A-Za-z]+)\/?(?:\?([^#]*))?(?:#.*)?$/.exec(url);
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
