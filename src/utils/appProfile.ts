import { expo } from '../../app.json';

/**
 * What is chosen when the client is built. The bundler puts the values of the environment in place of
 * `process.env.EXPO_PUBLIC_…`, so each must be written out. One that is set to nothing counts as not set.
 */
const sameOrigin = globalThis.location?.origin ?? '';

const baseUrl = (url: string | undefined) => (url || sameOrigin).replace(/\/+$/, '');

export const appProfile = {
  product: process.env.EXPO_PUBLIC_PRODUCT || '',
  role: '司机端',
  auto_update_url: baseUrl(process.env.EXPO_PUBLIC_UPDATE_API || process.env.EXPO_PUBLIC_APP_API),
  lieYingId: Number(process.env.EXPO_PUBLIC_LIEYING_ID || 0),
  yingYanId: Number(process.env.EXPO_PUBLIC_YINGYAN_ID || 0),
  weChatPublicNo: process.env.EXPO_PUBLIC_WX_PUBLIC_NO || '',
  companyEmail: process.env.EXPO_PUBLIC_COMPANY_EMAIL || '',
  companyAddress: process.env.EXPO_PUBLIC_COMPANY_ADDRESS || '',
  contactHelpTel: process.env.EXPO_PUBLIC_CONTACT_TEL || '',
  /** Where the operator's filing number can be looked up. */
  filingSite: process.env.EXPO_PUBLIC_FILING_SITE || 'https://beian.miit.gov.cn/',
  clientKey: process.env.EXPO_PUBLIC_CLIENT_KEY || '',
  /** "#" and six digits, from which all shades are derived. Without it the skin of the home tabs has its own. */
  themeColor: process.env.EXPO_PUBLIC_THEME_COLOR || '',
  webApi: baseUrl(process.env.EXPO_PUBLIC_WEB_API || process.env.EXPO_PUBLIC_APP_API),
  appApi: baseUrl(process.env.EXPO_PUBLIC_APP_API),
  appName: process.env.EXPO_PUBLIC_APP_NAME || 'Orvik',
  /** The client's number in the app store. */
  appleId: process.env.EXPO_PUBLIC_APPLE_ID || '',
  /** Without it no crash is reported. */
  bugsnagKey: process.env.EXPO_PUBLIC_BUGSNAG_KEY || '',
  /** Only an iPhone's push kit gets this key from here; Android's reads it from the manifest. */
  jpushKey: process.env.EXPO_PUBLIC_JPUSH_KEY || '',
  currentVersion: `${expo.version}.${expo.ios.buildNumber}`,
} as const;

/** Each skin of the home tabs has its own theme colour, unless the build sets one. */
export const themeOf = (uiChannel: string) => appProfile.themeColor || (uiChannel === '2' ? '#005DFC' : '#FFA632');

/** What differs between the channels through which the client reaches drivers. */
export const ChannelConfig = {
  /** 1: the client never looks for updates. */
  loginType: Number(process.env.EXPO_PUBLIC_LOGIN_TYPE || 0),
  /** The vendor whose service records the way of a waybill, and whose map shows it. */
  mapChannel: (process.env.EXPO_PUBLIC_MAP_CHANNEL || 'baidu') as 'baidu' | 'gaode' | 'native',
  /** For the map of a route, while the platform names no key of its own. */
  mapWebKey: process.env.EXPO_PUBLIC_MAP_WEB_KEY || '',
  /** Account of the WeChat mini program. */
  wx_original_id: process.env.EXPO_PUBLIC_WX_ORIGINAL_ID || '',
  /** The skin of the home tabs: 1 or 2. */
  uiTemplate: process.env.EXPO_PUBLIC_UI_TEMPLATE || '1',
  iosGaoDe: process.env.EXPO_PUBLIC_IOS_GAODE || '',
  androidGaoDe: process.env.EXPO_PUBLIC_ANDROID_GAODE || '',
  wx_app_id: process.env.EXPO_PUBLIC_WX_APP_ID || '',
  /** By this link WeChat comes back to the client on iOS. */
  wxUniversalLink: process.env.EXPO_PUBLIC_WX_UNIVERSAL_LINK || '',
} as const;

export const buildSwitches = {
  /** The base URLs of the build hold, whatever the server says. */
  is_custom: process.env.EXPO_PUBLIC_IS_CUSTOM === '1',
  /** Newer script bundles are looked for. */
  is_update: process.env.EXPO_PUBLIC_IS_UPDATE === '1',
  /** The hidden address view may be edited. */
  editable: process.env.EXPO_PUBLIC_EDITABLE === '1',
  /** Through whom waybills are reported to the tax office. */
  tax_channel: process.env.EXPO_PUBLIC_TAX_CHANNEL || '',
  /** Client keys of the builds whose platform is given more time, with commas between them. */
  slowClients: (process.env.EXPO_PUBLIC_SLOW_CLIENTS || '').split(','),
  /** Hosts of the partners whose pages need the driver's token, with commas between them. */
  trustedHosts: (process.env.EXPO_PUBLIC_TRUSTED_HOSTS || '').split(','),
  /** Hosts of the banks and payment companies, whose pages get the bridge and no token. */
  bridgeHosts: (process.env.EXPO_PUBLIC_BRIDGE_HOSTS || '').split(','),
} as const;

/** The pair that opens the hidden address view; a release leaves both out. */
export const developerAccess = {
  phone: process.env.EXPO_PUBLIC_DEVELOPER_PHONE || '',
  password: process.env.EXPO_PUBLIC_DEVELOPER_PASSWORD || '',
} as const;

/** Shared with the server: it unwraps passwords and one-time tokens with the same values. */
export const cipherSettings = {
  keyPieces: [
    process.env.EXPO_PUBLIC_CIPHER_KEY_1,
    process.env.EXPO_PUBLIC_CIPHER_KEY_2,
    process.env.EXPO_PUBLIC_CIPHER_KEY_3,
    process.env.EXPO_PUBLIC_CIPHER_KEY_4,
  ],
  iv: process.env.EXPO_PUBLIC_CIPHER_IV || '',
  smsMarker: process.env.EXPO_PUBLIC_SMS_MARKER || '',
  paySmsMarker: process.env.EXPO_PUBLIC_PAY_SMS_MARKER || '',
};
