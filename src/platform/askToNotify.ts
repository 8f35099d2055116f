/** Whether the driver wants notifications. Only Android must be told to ask: an iPhone's push kit does it by itself. */
export const askToNotify = () => {};
