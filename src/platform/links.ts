import type { ShellEvents } from './nativeShell';

/** Calls the listener with the link that opened the client, if there is one, and with each later one. */
export declare function watchLinks(listener: (link: ShellEvents['scanEvent']) => void): () => void;
