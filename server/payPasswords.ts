/** The passwords of wallets and fuel cards travel, and are kept, as their digests. */
import { createHash } from 'node:crypto';
import { Fault } from './refusal';

export const digestOf = (digits: string) => createHash('md5').update(digits).digest('hex');

/** No client may send a password as it was typed. */
export function asDigest(password: string) {
  if (!/^[\da-f]{32}$/.test(password)) throw new Fault(400, 'A pay password is no digest');
  return password;
}
