/** Takes away what a driver leaves on the phone beside the client's own records: photos of papers, and what pages store. */
export declare function clearLeftovers(): void;

/** Photos and documents that earlier runs have sent or shown. Nothing that outlasts a run refers to them. */
export declare function clearEarlierRuns(): Promise<void>;
