/**
 * What the phones have beyond ES2022 and React Native's own declarations. `tsconfig.phones.json` knows nothing else,
 * so add only what Hermes, React Native or Expo are known to supply.
 */
declare global {
  var performance: { now(): number };
  /** Only a browser has it. */
  var location: { origin: string; pathname: string } | undefined;

  function setTimeout(resolve: (value: undefined) => void, timeout: number): number;

  interface ReadonlyArray<T> {
    findLast(predicate: (value: T) => unknown): T | undefined;
    findLastIndex(predicate: (value: T) => unknown): number;
  }

  interface Array<T> extends Pick<ReadonlyArray<T>, 'findLast' | 'findLastIndex'> {}

  namespace NodeJS {
    interface ProcessEnv {
      [name: string]: string | undefined;
    }
  }

  interface RequestInit {
    /** Has no effect on a phone. */
    cache?: 'no-store';
  }
}

export {};
