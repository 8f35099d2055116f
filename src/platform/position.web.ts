import type { Locators, Refused } from './position';

const fresh = { enableHighAccuracy: true, timeout: 6000, maximumAge: 0 };
const known = { enableHighAccuracy: true, timeout: 60_000 };

export const locators: Locators = {
  device: ({ isFresh, maxAge = 60_000 }) =>
    new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(
        ({ coords: { longitude, latitude } }) => resolve({ longitude, latitude }),
        (error) => reject(error.code === error.PERMISSION_DENIED ? ('refused' satisfies Refused) : error),
        isFresh ? fresh : { ...known, maximumAge: maxAge },
      ),
    ),
};
