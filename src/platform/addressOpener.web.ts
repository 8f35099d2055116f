/** A browser does not tell which apps there are, nor whether one took the address. */
export const addressOpener = {
  canOpen: async () => true,
  /** An iPhone would leave a number's tab behind, empty. That also hides the client, as a call does. */
  open: async (address: string) =>
    address.startsWith('tel:') ? window.open(address, '_self') : window.open(address, '_blank', 'noopener,noreferrer'),
};
