/** Does nothing: a browser lets no page delete its cached pictures, which stay for a day, or what other sites have stored. */
export const clearLeftovers = () => {};

export const clearEarlierRuns = async () => {};
