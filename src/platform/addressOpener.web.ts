/** A browser does not tell which apps there are, nor whether one took the address. */
export const addressOpener = {
  canOpen: async () => true,
  /** A tab for another app would stay behind on an iPhone, empty, and hide the client even when nobody is called. */
  open: async (address: string) =>
    /^https?:/i.test(address) ? window.open(address, '_blank', 'noopener,noreferrer') : openApp(address),
};

/** The page stays, though a browser takes this for leaving it and would ask whether entries may go. */
function openApp(address: string) {
  const question = window.onbeforeunload;
  window.onbeforeunload = null;
  window.open(address, '_self');
  window.onbeforeunload = question;
}
