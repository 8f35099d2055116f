import { isTrustedUrl } from '@/net/trustedHosts';
import { schemeOf } from '@/platform/openAddress';
import type { WebSource } from '@/platform/webView';

/** An "advert" opens only web addresses. "confidential" is where the driver pays or signs: it loads only over https. */
export type PageKind = 'plain' | 'advert' | 'confidential';

const schemes: Record<PageKind, readonly string[]> = {
  plain: ['http', 'https', 'data'],
  advert: ['http', 'https'],
  confidential: ['https'],
};

/** The platform's own pages may always load, since in development they come over http. */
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

/** Adds https, as phones load nothing without encryption. "example.com:8080" only looks as if it had a scheme. */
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

/** Articles come from an editor that knows nothing of phones. The layout is added at the end, to keep a doctype. */
const fittedToPhone = (html: string) => (/name=["']?viewport/i.test(html) ? html : html + PHONE_LAYOUT);
