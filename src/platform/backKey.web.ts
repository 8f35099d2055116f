/** In the browser its back button and the Escape key are the back key. */
const handlers: (() => boolean)[] = [];

const press = () => handlers.toReversed().some((handler) => handler());

/** One entry ahead of the page: going back to it is the press of the button, not the end of the visit. */
export const holdPage = () => window.history.pushState('client', '');

function start() {
  holdPage();
  window.addEventListener('popstate', () => {
    // A link behind a `#` comes as such an event too.
    if (window.location.href.includes('#')) return;
    if (press()) holdPage();
    else window.history.back();
  });
  // On its way down, since a text input keeps its keys to itself. While Chinese is typed, the key drops the syllables.
  window.addEventListener('keydown', ({ key, isComposing }) => key === 'Escape' && !isComposing && press(), true);
}

let isStarted = false;

export function onBackKey(handler: () => boolean) {
  if (!isStarted) start();
  isStarted = true;
  handlers.push(handler);
  return () => void handlers.splice(handlers.indexOf(handler), 1);
}
