export const chosenByDeveloper = (name: string) =>
  process.env.EXPO_PUBLIC_DEV_PAGES === '1' ? globalThis.localStorage?.getItem(name) : null;
