import { parseLink } from './parseLink';
import type { ShellEvents } from './shell';

const hosts = ['findGoods', 'register'];

/** Takes the link out of the address, so that loading the page again does not open it again. */
function takeLink() {
  const { origin, href, hash } = window.location;
  const link = parseLink(hash.startsWith('#/') ? origin + hash.slice(1) : href);
  if (!link?.host || !hosts.includes(link.host)) return undefined;
  window.history.replaceState(null, '', '/');
  return link;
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
