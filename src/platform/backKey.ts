/**
 * Asks the handler when the driver presses the back key; the one that was added last is asked first.
 * True: the press is used up. False: the next one is asked, and after the last the client is left.
 */
export declare function onBackKey(handler: () => boolean): () => void;
