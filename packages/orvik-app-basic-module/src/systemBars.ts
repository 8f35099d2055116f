/** How much of the client the phone's own bars cover. They are read once, when it starts. */
export declare const systemBars: {
  readonly upper: number;
  /** An iPhone's line, or Android's row of buttons. */
  readonly lower: number;
};
