import { Failure } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';

/**
 * For what must be asked anew each time. A browser's cache would make a second try wait behind the first one that
 * hangs; Android's would keep a driver's records on the disk, where they can be read.
 */
export const uncached = ({ headers, ...options }: RequestInit): RequestInit =>
  Platform.OS === 'web'
    ? { ...options, headers, cache: 'no-store' }
    : { ...options, headers: { ...headers, 'Cache-Control': 'no-cache, no-store' } };

/** Endpoints whose answers the platform itself has forbidden to keep, in this run or an earlier one. */
const forbidden = new Set<string>();
if (Platform.OS === 'web')
  StorageUtil.getObjectData<string[]>(StorageKeys.NEVER_KEPT)
    .then((stored) => {
      for (const endpoint of stored || []) forbidden.add(endpoint);
    })
    .catch(() => {});

function takeRule(endpoint: string, { ok, headers }: Response) {
  const isForbidden = ok && /\bno-store\b/.test(headers.get('Cache-Control') ?? '');
  if (!ok || isForbidden === forbidden.has(endpoint)) return;
  if (isForbidden) forbidden.add(endpoint);
  else forbidden.delete(endpoint);
  void StorageUtil.saveObjectData(StorageKeys.NEVER_KEPT, [...forbidden]);
}

/** For whatever `fetch` and the reading of its answer fail with: each phone and browser has errors of its own. */
export const asLost = () => Promise.reject(new Failure('unanswered'));

/** The addresses that were asked for, and have not answered yet. */
const awaited = new Set<string>();

/**
 * As safe as `uncached`, and mostly cheaper in a browser: when the platform has another origin, Chrome sends a
 * preflight (OPTIONS) before each request that bypasses the cache. That is worth it only if the response may be cached,
 * or while another request for the same address hangs.
 */
export async function fetchAnew(url: string, options: RequestInit) {
  if (Platform.OS !== 'web') return fetch(url, uncached(options)).catch(asLost);
  if ((options.method ?? 'GET') !== 'GET') return fetch(url, options).catch(asLost);
  const endpoint = url.replace(/\?.*/, '');
  const isFirst = !awaited.has(url);
  awaited.add(url);
  try {
    const response = await fetch(url, isFirst && forbidden.has(endpoint) ? options : uncached(options)).catch(asLost);
    takeRule(endpoint, response);
    return response;
  } finally {
    if (isFirst) awaited.delete(url);
  }
}
