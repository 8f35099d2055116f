/**
 * While this says so, a browser asks the driver before the page goes with all that it holds: by a reload, a link, or a
 * step back that leads out of the client. What it gives ends that.
 */
export declare function askBeforeUnload(isWanted: () => boolean): () => void;
