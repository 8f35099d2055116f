/** A browser does not tell which apps there are, nor whether one took the address. */
export const addressOpener = {
  canOpen: async () => true,
  /** A tab for a number would stay behind on an iPhone, empty, and hide the client even when nobody is called. */
  open: async (address: string) =>
    address.startsWith('tel:') ? dial(address) : window.open(address, '_blank', 'noopener,noreferrer'),
};

/** The page stays, though a browser takes this for leaving it and would ask whether entries may go. */
function dial(address: string) {
  const question = window.onbeforeunload;
  window.onbeforeunload = null;
  window.open(address, '_self');
  window.onbeforeunload = question;
}
