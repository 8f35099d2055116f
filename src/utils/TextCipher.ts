import { cbc } from '@noble/ciphers/aes.js';
import { bytesToHex, bytesToUtf8, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { cipherSettings } from './appProfile';

/**
 * The form in which the server takes passwords and one-time tokens. Key and IV ship with the client, so this
 * is wrapping and no protection: that is HTTPS.
 */
const cipher = () => cbc(utf8ToBytes(cipherSettings.keyPieces.join('')), utf8ToBytes(cipherSettings.iv));

export const Encrypt = (text: string) => bytesToHex(cipher().encrypt(utf8ToBytes(text))).toUpperCase();

export const Decrypt = (hexText: string) => bytesToUtf8(cipher().decrypt(hexToBytes(hexText)));
