/** A browser does not tell which apps there are, nor whether one took the address. */
export const addressOpener = {
  canOpen: async () => true,
  open: async (address: string) => window.open(address, '_blank', 'noopener,noreferrer'),
};
