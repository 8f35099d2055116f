/** What a developer has stored under this name to try a build in another way. Only a browser has that, and no release. */
export const chosenByDeveloper = (_name: string): string | null => null;
