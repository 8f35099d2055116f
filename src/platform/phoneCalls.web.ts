import type { PhoneCalls } from './phoneCalls';

/** A page that is hidden later than this was not hidden by the dialler. */
const DIAL_TIME = 15_000;

/** A browser hears nothing of calls. It takes the time for which the dialler hides the page for one. */
export const phoneCalls: PhoneCalls = {
  askPermission: async () => true,

  watch(listener) {
    const since = Date.now();
    const tell = () => {
      if (!document.hidden) listener('Disconnected');
      else if (Date.now() - since <= DIAL_TIME) listener('Dialing');
    };
    document.addEventListener('visibilitychange', tell);
    return () => document.removeEventListener('visibilitychange', tell);
  },
};
