import { Platform } from 'react-native';

/**
 * For what must be asked anew each time. A browser's cache would make a second try wait behind the first one that
 * hangs; Android's would keep a driver's records on the disk, where they can be read.
 */
export const uncached = ({ headers, ...options }: RequestInit): RequestInit =>
  Platform.OS === 'web'
    ? { ...options, headers, cache: 'no-store' }
    : { ...options, headers: { ...headers, 'Cache-Control': 'no-cache, no-store' } };
