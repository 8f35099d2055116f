/** Takes away the picture that covers the client while it starts. */
export declare function hideSplash(): void;
