/** A browser keeps no copies, and lets nobody touch what pages of another origin store. */
export const clearLeftovers = () => {};

export const clearEarlierRuns = async () => {};
