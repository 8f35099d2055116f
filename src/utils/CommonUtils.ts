let openAuthPages = 0;

/** What screens and stores hand to each other without navigation. Nothing redraws for it, and no run keeps it. */
export const CommonUtils = {
  PAGE_SIZE_TEN: 10 as const,
  PAGE_SIZE_TWENTY: 20 as const,

  /** While a certification screen is open, coming back from the camera must not reload what the driver has typed. */
  get currentPageIsAuth() {
    return openAuthPages > 0;
  },

  /** A certification screen calls this when it mounts, and what it gets when it unmounts, however it was left. */
  enterAuthPage() {
    openAuthPages++;
    return () => {
      openAuthPages--;
    };
  },
};
