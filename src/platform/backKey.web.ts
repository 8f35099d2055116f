/** In the browser its back button and the Escape key are the back key. */
const handlers: (() => boolean)[] = [];

const press = () => handlers.toReversed().some((handler) => handler());

/** From the press of the button until the page is back on the entry that was left. */
let isReturning = false;

/** One entry ahead of the page: going back to it is the press of the button, not the end of the visit. */
export function holdPage() {
  if (!isReturning) window.history.pushState('client', '');
}

function start() {
  // Not before a touch: an iPhone passes over what a page has added by itself. Whoever has left may be back, or had
  // nowhere to go.
  window.addEventListener('click', () => window.history.state !== 'client' && holdPage(), true);
  window.addEventListener('popstate', () => {
    const isPress = !isReturning;
    isReturning = false;
    // A link behind a `#` comes as such an event too.
    if (!isPress || window.location.href.includes('#')) return;
    isReturning = true;
    // Not by a new entry: Chrome's next press before a touch would pass over all that the page has, and leave it.
    if (press()) return window.history.forward();
    isReturning = false;
    window.history.back();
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
