/** Whether code may be taken from this address: https only, but for a developer's own server. */
export const isSafeSource = (url: string) =>
  /^(https:\/\/|http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\/)/i.test(url) || (__DEV__ && url.startsWith('http://'));
