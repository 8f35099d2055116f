/** In the browser its back button and the Escape key are the back key. */
const handlers: (() => boolean)[] = [];

const press = () => handlers.toReversed().some((handler) => handler());

/** In ms. When the back button is pressed twice in a row, a slow phone's browser may never carry out `forward()`. */
const LONGEST_RETURN = 3000;

const NEVER = Number.NEGATIVE_INFINITY;
/** When a press of the back button has left the page's own history entry. Then `forward()` is on its way back to it. */
let leftAt = NEVER;

const isReturning = () => performance.now() - leftAt < LONGEST_RETURN;

/**
 * Adds a history entry. The browser's back button then only leads from this entry to the one before: that counts as a
 * press of the back key and does not leave the client.
 */
export function holdPage() {
  if (!isReturning()) window.history.pushState('client', '');
}

function start() {
  // Only at a touch: an iPhone's back button skips entries that a page has added by itself. And at every touch: a
  // driver who has left the client may be back, or had no page to go to.
  window.addEventListener('click', () => window.history.state !== 'client' && holdPage(), true);
  window.addEventListener('popstate', () => {
    const isPress = !isReturning();
    leftAt = NEVER;
    // A link behind a `#` fires this event, too.
    if (!isPress || window.location.href.includes('#')) return;
    leftAt = performance.now();
    // Not by a new entry: until the next touch, Chrome's back button would skip all entries of the page and leave it.
    if (press()) return window.history.forward();
    leftAt = NEVER;
    window.history.back();
  });
  // In the capture phase, since a text input stops its key events. While Chinese is typed, Escape drops the syllables.
  window.addEventListener('keydown', ({ key, isComposing }) => key === 'Escape' && !isComposing && press(), true);
}

let isStarted = false;

export function onBackKey(handler: () => boolean) {
  if (!isStarted) start();
  isStarted = true;
  handlers.push(handler);
  return () => void handlers.splice(handlers.indexOf(handler), 1);
}
