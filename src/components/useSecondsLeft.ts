import { useSyncExternalStore } from 'react';

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** One tick for all countdowns; it rests while there is none. */
function subscribe(listener: () => void) {
  listeners.add(listener);
  timer ??= setInterval(() => {
    for (const tick of listeners) tick();
  }, 1000);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

const never = () => () => {};

/** Whole seconds until the end time (in ms), 0 once it has passed; right also after a time in the background. */
export function useSecondsLeft(endTime: number) {
  const secondsLeft = () => Math.max(0, Math.ceil((endTime - Date.now()) / 1000));
  return useSyncExternalStore(endTime ? subscribe : never, secondsLeft);
}
