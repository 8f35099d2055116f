/** A browser lets nobody touch its cache, where pictures stay for a day, or what pages of another origin store. */
export const clearLeftovers = () => {};

export const clearEarlierRuns = async () => {};
