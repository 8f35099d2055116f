/** How long a field ignores further taps, in ms: a bounce of the finger, but not a change of mind. */
export const BOUNCE_TIME = 400;
