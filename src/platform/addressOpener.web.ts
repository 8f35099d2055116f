import { isIPhone } from './device';

/** A browser does not tell whether an app took the address. */
export const addressOpener = {
  open: async (address: string) =>
    staysOnPage(address) ? openApp(address) : window.open(address, '_blank', 'noopener,noreferrer'),
};

/**
 * On an iPhone a tab for another app would stay behind, empty, and hide the client even when nobody is called. Android's
 * browsers may show an error in place of the page when the phone lacks the app; a call is always taken.
 */
const staysOnPage = (address: string) => address.startsWith('tel:') || (isIPhone() && !/^https?:/i.test(address));

/** Opens another app. The page stays, but a browser takes this for leaving it and would ask about unsaved entries. */
function openApp(address: string) {
  const question = window.onbeforeunload;
  window.onbeforeunload = null;
  window.open(address, '_self');
  window.onbeforeunload = question;
}
