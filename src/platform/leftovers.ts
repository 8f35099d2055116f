/** Takes away what a driver leaves on the phone beside the client's own records: photos of papers, and what pages store. */
export declare function clearLeftovers(): void;
