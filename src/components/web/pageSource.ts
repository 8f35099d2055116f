import { isTrustedUrl } from '@/net/trustedHosts';
import { schemeOf } from '@/platform/openAddress';
import type { WebSource } from '@/platform/webView';

/** An advert reaches nothing but the web; where the driver pays or signs, nobody may read along. */
export type PageKind = 'plain' | 'advert' | 'confidential';

const schemes: Record<PageKind, readonly string[]> = {
  plain: ['http', 'https', 'data'],
  advert: ['http', 'https'],
  confidential: ['https'],
};

/** The platform's own pages load wherever it stands: in development that is on http. */
export const mayLoad = (address: string, kind: PageKind) =>
  schemes[kind].includes(schemeOf(address)) || /^about:(blank|srcdoc)$/.test(address) || isTrustedUrl(address);

export interface PageRequest {
  url?: string;
  /** Shown instead of the address. */
  html?: string;
  /** Anything but "GET" loads with POST. */
  method?: string;
  /** Sent only when the method is "POST". */
  body?: unknown;
}

/** Nothing while there is neither an address nor HTML. */
export function pageSource({ url, html, method = 'GET', body }: PageRequest): WebSource | undefined {
  if (html) return { html: fittedToPhone(html) };
  if (!url) return undefined;
  const uri = withScheme(url.trim());
  if (method === 'GET') return { uri };
  return { uri, method: 'POST', body: method === 'POST' ? bodyText(body) : undefined };
}

/** "example.com:8080" begins like an address with a scheme. Phones load nothing without encryption. */
const withScheme = (url: string) => (schemeOf(url) && !/^[^:]+:\d+([/?#]|$)/.test(url) ? url : `https://${url}`);

function bodyText(body: unknown) {
  if (typeof body !== 'object') return JSON.stringify(body);
  const encoded = (value: unknown) =>
    encodeURIComponent(typeof value === 'string' ? value : (JSON.stringify(value) ?? ''));
  return Object.entries(body ?? {})
    .map(([key, value]) => `${encoded(key)}=${encoded(value)}&`)
    .join('');
}

const PHONE_LAYOUT = `<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html { font-family: sans-serif; overflow-wrap: break-word; color-scheme: only light }
img, video { max-width: 100%; height: auto }</style>`;

/** Articles come from an editor that knows nothing of phones. Added at the end, it leaves a doctype in force. */
const fittedToPhone = (html: string) => (/name=["']?viewport/i.test(html) ? html : html + PHONE_LAYOUT);
