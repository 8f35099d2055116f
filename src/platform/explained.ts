import { Platform } from 'react-native';

export type Leave = 'position' | 'camera' | 'notices';

let explain = (_leave: Leave) => () => {};

/** `show` says what the leave is for, and gives what takes that away. */
export function connectExplanations(show: typeof explain) {
  explain = show;
}

/** An iPhone's question says what for. Beside Android's the stores want it to be read for as long as it is open. */
export function explained<Answer>(leave: Leave, ask: () => Promise<Answer>) {
  if (Platform.OS !== 'android') return ask();
  const end = explain(leave);
  return ask().finally(end);
}
