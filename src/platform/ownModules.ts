import type { AndroidPositions } from './androidFixes';

/** Native modules of our own, from `modules/phone`. */
interface OwnModules {
  Positions: AndroidPositions;
  WebData: { clear(): Promise<void> };
}

/** Looked for before it is taken: a module that is asked for in vain counts as a fault. */
export const ownModule = <Name extends keyof OwnModules>(name: Name): OwnModules[Name] | undefined =>
  Object.keys(globalThis.expo.modules).includes(name) ? globalThis.expo.modules[name] : undefined;
