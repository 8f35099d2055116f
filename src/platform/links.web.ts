import { parseLink } from './parseLink';
import type { ShellEvents } from './shell';

const hosts = ['findGoods', 'register'];

/**
 * In the browser `/findGoods?id=…` and `/register?promotionCode=…` are the links. Behind a `#` they reach a client
 * that is running, without loading it again.
 */
export function watchLinks(listener: (link: ShellEvents['scanEvent']) => void) {
  const open = () => {
    const { origin, href, hash } = window.location;
    const link = parseLink(hash.startsWith('#/') ? origin + hash.slice(1) : href);
    if (!link?.host || !hosts.includes(link.host)) return;
    // Loading the page again must not open it again.
    window.history.replaceState(window.history.state, '', '/');
    listener(link);
  };
  open();
  window.addEventListener('hashchange', open);
  return () => window.removeEventListener('hashchange', open);
}
