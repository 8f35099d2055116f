/** An app that is left holds its pages until the driver is back. */
export const askBeforeUnload = () => () => {};
