import { parseLink } from './parseLink';
import type { ShellEvents } from './shell';

const hosts = ['findGoods', 'register'];

/** In the browser `/findGoods?id=…` and `/register?promotionCode=…` are the links. */
export function watchLinks(listener: (link: ShellEvents['scanEvent']) => void) {
  const link = parseLink(window.location.href);
  if (link?.host && hosts.includes(link.host)) {
    // Loading the page again must not open it again.
    window.history.replaceState(null, '', '/');
    listener(link);
  }
  return () => {};
}
