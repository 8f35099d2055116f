export interface ShellEvents {
  /** The app was opened through a scanned code or a shared link. */
  scanEvent: { host?: string; id?: string; promotionCode?: string };
  /** The answer of a WeChat sign-in. */
  wxLoginEvent: { wxCode?: string; state?: string };
  locationEvent: unknown;
  /** The driver tapped a push notification. */
  notificationOpened: undefined;
}

/** What only the app's native part can do. A phone build fills in this one place. */
export interface NativeShell {
  exitApp(): void;
  /** Starts the client anew; where that can't be done it ends. */
  restart(): void;
  /** Opens the page that downloads and installs a newer Android package. */
  jump2autoUpdatePage(
    updateServer: string,
    downloadUrl: string,
    updateInfo: string,
    md5Sum: string,
    appVersion: string,
    isForeground: boolean,
  ): void;
  /** Settings of the national freight-monitoring report, as JSON text. */
  saveUploadConfig(config: string): void;
  /** Whether a waybill is under way. */
  saveProgressTask(isRunning: boolean): void;
  /** Starts the kits that need the driver's consent. */
  initSDK(): void;
  startTrajectory(...settings: (string | number)[]): void;
  stopTrajectory(): void;
  initPush(): void;
  setPushAlias(sequence: number, alias: string): void;
  deletePushAlias(sequence: number): void;
  addListener<Name extends keyof ShellEvents>(name: Name, listener: (event: ShellEvents[Name]) => void): () => void;
}

export declare const shell: NativeShell;
