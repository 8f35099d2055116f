/** Deletes the photos and documents that a driver leaves on the phone, and what web pages have stored there. */
export declare function clearLeftovers(): void;

/** Photos and documents that earlier runs have sent or shown. Nothing that outlasts a run refers to them. */
export declare function clearEarlierRuns(): Promise<void>;
