/** Only Android needs it; see the file beside this one. */
export {};
