export interface ShellEvents {
  /** The app was opened through a scanned code or a shared link. */
  scanEvent: { host?: string; id?: string; promotionCode?: string };
  /** The answer of a WeChat sign-in. */
  wxLoginEvent: { wxCode?: string };
  locationEvent: unknown;
  /** The driver tapped a push notification. */
  notificationOpened: undefined;
}

/**
 * What only the app's native part can do. A phone build fills in this one place.
 * Calls into positioning, push and the kits have no effect before the driver has agreed (`consent.ts`).
 */
export interface NativeShell {
  exitApp(): void;
  restart(): void;
  /** Settings of the national freight-monitoring report, as JSON text. */
  saveUploadConfig(config: string): void;
  /** Whether a waybill is under way. */
  saveProgressTask(isRunning: boolean): void;
  /** Starts the kits that need the driver's consent. */
  initSDK(): void;
  /** Hands the kit of the map channel its key, and has it name the address of each position. */
  initMap(key: string): void;
  startTrajectory(...settings: (string | number)[]): void;
  stopTrajectory(): void;
  /** The national freight-monitoring report of a waybill: begun, taken up again after a restart, and ended. */
  startLocation(report: object): void;
  updateLocation(report: object): void;
  stopLocation(report: object): void;
  initPush(): void;
  /** Only an iPhone's kit has to be waited for. */
  awaitPushRegistration(tell: (isRegistered: boolean) => void): void;
  /** The service itself remembers this over a restart. */
  setPushStopped(isStopped: boolean): void;
  setPushAlias(sequence: number, alias: string): void;
  deletePushAlias(sequence: number): void;
  addListener<Name extends keyof ShellEvents>(name: Name, listener: (event: ShellEvents[Name]) => void): () => void;
}

export declare const nativeShell: NativeShell;
