import type { ShellEvents } from './nativeShell';
import { parseLink } from './parseLink';

const hosts = ['findGoods', 'register'];

/**
 * Takes the link out of the address, so that loading the page again does not open it again. Any other `#…` goes as
 * well: the code of the back key would take a step back to such an address for a link, not for a press.
 */
function takeLink() {
  const { origin, href, pathname, search, hash } = window.location;
  const link = parseLink(hash.startsWith('#/') ? origin + hash.slice(1) : href);
  const isKnown = hosts.includes(link?.host ?? '');
  window.history.replaceState(null, '', isKnown ? '/' : origin + pathname + search);
  return isKnown ? link : undefined;
}

/** Taken before the back key copies the address into an entry of its own. */
const firstLink = takeLink();

/**
 * In the browser `/findGoods?id=…` and `/register?promotionCode=…` are the links. Behind a `#` they reach a client
 * that is running, without loading it again.
 */
export function watchLinks(listener: (link: ShellEvents['scanEvent']) => void) {
  if (firstLink) listener(firstLink);
  const open = () => {
    const link = takeLink();
    if (link) listener(link);
  };
  window.addEventListener('hashchange', open);
  return () => window.removeEventListener('hashchange', open);
}
