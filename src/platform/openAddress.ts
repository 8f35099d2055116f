import { addressOpener } from './addressOpener';

const storeSchemes = ['itms-apps', 'itms-appss', 'market'];
const mapSchemes = ['iosamap', 'androidamap', 'baidumap'];

/** In lower case; the empty text for an address without one. */
export const schemeOf = (address: string) => /^([a-z][a-z\d+.-]*):/i.exec(address)?.[1]?.toLowerCase() ?? '';

/** Each of the two payment apps has several schemes that begin alike. */
export const isPaymentAddress = (address: string) => /^(alipay|weixin)/.test(schemeOf(address));

export const isWebAddress = (address: string) => ['http', 'https'].includes(schemeOf(address));

/** Addresses come from the server and from web pages, so they may not start just any app or read a file. */
const isAllowed = (address: string) =>
  ['https', ...storeSchemes, ...mapSchemes].includes(schemeOf(address)) || isPaymentAddress(address);

/** Hands the address to the browser, the store, a map or a payment app. Says whether that worked; never fails. */
export async function openAddress(address: string) {
  if (!isAllowed(address)) return false;
  return addressOpener.open(address).then(
    () => true,
    () => false,
  );
}
