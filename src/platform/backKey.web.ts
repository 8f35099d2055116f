/** In the browser its back button and the Escape key are the back key. */
const handlers: (() => boolean)[] = [];

const press = () => handlers.toReversed().some((handler) => handler());

/** In ms. A slow phone's browser that is pressed twice in a row may forget to return. */
const LONGEST_RETURN = 3000;

const NEVER = Number.NEGATIVE_INFINITY;
/** When a press of the button has led away from an entry to which the page is yet to return. */
let leftAt = NEVER;

const isReturning = () => performance.now() - leftAt < LONGEST_RETURN;

/** One entry ahead of the page: going back to it is the press of the button, not the end of the visit. */
export function holdPage() {
  if (!isReturning()) window.history.pushState('client', '');
}

function start() {
  // Not before a touch: an iPhone passes over what a page has added by itself. Whoever has left may be back, or had
  // nowhere to go.
  window.addEventListener('click', () => window.history.state !== 'client' && holdPage(), true);
  window.addEventListener('popstate', () => {
    const isPress = !isReturning();
    leftAt = NEVER;
    // A link behind a `#` comes as such an event too.
    if (!isPress || window.location.href.includes('#')) return;
    leftAt = performance.now();
    // Not by a new entry: Chrome's next press before a touch would pass over all that the page has, and leave it.
    if (press()) return window.history.forward();
    leftAt = NEVER;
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
