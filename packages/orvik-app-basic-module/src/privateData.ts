import { ApiTokenService } from './ApiTokenService';

/** A query may hold the token or a phone number. The line and column behind an address in a stack stay. */
export const withoutQueries = (text: string) => text.replace(/\?[\w.%-]+=\S*?(?=(:\d+:\d+\)?)?(\s|["']|$))/g, '');

/** Phone, card and identity numbers. */
const LONG_NUMBER = /\d{11,}x?/gi;
/** Passwords travel in this form; so do the names of script files, which a stack needs. */
const DIGEST = /\b[\da-f]{32,}\b(?!\.(js|hbc|bundle))/gi;

export function withoutPrivateData(text: string) {
  const token = ApiTokenService.getToken();
  const withoutToken = token ? text.replaceAll(token, '***') : text;
  return withoutQueries(withoutToken).replace(DIGEST, '***').replace(LONG_NUMBER, '***');
}
