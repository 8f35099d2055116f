/** The system's own opener, which takes any address. Use `openAddress`: it checks the address first. */
export declare const addressOpener: {
  /** Fails when no app takes the address. */
  open(address: string): Promise<unknown>;
};
