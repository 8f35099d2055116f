import { useSyncExternalStore } from 'react';

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** All countdowns share one timer, which is stopped while there are none. */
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

const secondsUntil = (endTime: number) => Math.max(0, Math.ceil((endTime - Date.now()) / 1000));

/** Whole seconds until the end time (in ms), 0 once it has passed; right also after a time in the background. */
export function useSecondsLeft(endTime: number) {
  return useSyncExternalStore(endTime ? subscribe : never, () => secondsUntil(endTime));
}

/** Whole minutes until the end time, nothing once it has passed. The view is drawn again only when they change. */
export function useMinutesLeft(endTime: number) {
  return useSyncExternalStore(secondsUntil(endTime) ? subscribe : never, () => {
    const seconds = secondsUntil(endTime);
    return seconds ? Math.floor(seconds / 60) : undefined;
  });
}
