/**
 * While `isWanted` is true, a browser asks the driver before the page goes with all that it holds: by a reload, a link,
 * or a step back that leads out of the client. That ends when what this gives is called.
 */
export declare function askBeforeUnload(isWanted: () => boolean): () => void;
