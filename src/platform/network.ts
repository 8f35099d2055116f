/** Calls the listener with the present state and with every change; the result ends that. */
export declare function watchNetwork(listener: (isConnected: boolean) => void): () => void;
