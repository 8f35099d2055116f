import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/**
 * The MD5 digest of a text as 32 lower-case digits, which is how the server wants pay passwords.
 * The digest of six digits is as secret as the digits: it belongs in no log, storage, address or crash report.
 */
export const hex_md5 = (text: string) => bytesToHex(md5(utf8ToBytes(text)));
