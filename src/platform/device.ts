/** The device as the platform lists it beside a login. */
export declare function terminalName(): string;

/** Also true in an iPhone's browser. */
export declare function isIPhone(): boolean;

/** Number of the build that is installed; the empty text where there is none. */
export declare function buildNumber(): string;
