/** How many rows a paged list asks for at a time. */
export const CommonUtils = {
  PAGE_SIZE_TEN: 10 as const,
  PAGE_SIZE_TWENTY: 20 as const,
};
