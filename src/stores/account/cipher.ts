/** The cipher is loaded on demand: a driver who is still logged in does not need it. */
import { awaitCode } from '@/shell/base/awaitCode';

const load = () => import('@/utils/TextCipher');

/** For a screen that will send a password or ask for an SMS code: the cipher comes while the driver types. */
export const fetchCipher = () => void load().catch(() => {});

export const encrypted = async (text: string) => (await awaitCode(load())).Encrypt(text);

/** Shows the platform that a request for an SMS code comes from its own client. Good for one request. */
export const smsToken = (marker: string, phone: string) => encrypted([Date.now(), marker, phone].join('&'));
