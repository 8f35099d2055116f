/** Says the text aloud, after whatever is being said. Where there is no voice, nothing happens. */
export declare function speak(text: string): void;
