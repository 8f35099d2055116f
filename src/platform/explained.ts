import { Platform } from 'react-native';

export type Leave = 'position' | 'camera' | 'album' | 'notices';

let explain: (leave: Leave) => Promise<() => void> = async () => () => {};

/** `show` says what the leave is for, and gives what takes that away. */
export function connectExplanations(show: typeof explain) {
  explain = show;
}

/** An iPhone's question says what for. Beside Android's the stores want it to be read for as long as it is open. */
export async function explained<Answer>(leave: Leave, ask: () => Promise<Answer>) {
  if (Platform.OS !== 'android') return ask();
  const end = await explain(leave);
  try {
    return await ask();
  } finally {
    end();
  }
}

type Reply = Promise<{ granted: boolean }>;

/**
 * Whether the driver allows it. The phone itself does not ask who has refused for good; by its `canAskAgain` Android
 * says so of a question that he has only tapped away, too.
 */
export const isAllowed = async (leave: Leave, read: () => Reply, ask: () => Reply) =>
  (await read()).granted || (await explained(leave, ask)).granted;
