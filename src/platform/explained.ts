import { Platform } from 'react-native';

export type Permission = 'position' | 'camera' | 'album' | 'notices';

let explain: (permission: Permission) => Promise<() => void> = async () => () => {};

/** `show` tells the driver what a permission is for, and returns what hides that text again. */
export function connectExplanations(show: typeof explain) {
  explain = show;
}

/** Shows what a permission is for while Android asks for it, as the app stores demand. An iPhone's question says it. */
export async function explained<Answer>(permission: Permission, ask: () => Promise<Answer>) {
  if (Platform.OS !== 'android') return ask();
  const end = await explain(permission);
  try {
    return await ask();
  } finally {
    end();
  }
}

type Reply = Promise<{ granted: boolean }>;

/**
 * Whether the driver allows it. Always asks if he has not: a phone shows no question to a driver who has refused for
 * good. `canAskAgain` does not help, since on Android it is also false after he has only dismissed the question.
 */
export const isAllowed = async (permission: Permission, read: () => Reply, ask: () => Reply) =>
  (await read()).granted || (await explained(permission, ask)).granted;
