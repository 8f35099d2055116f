/** How a download is followed and given up. */
export interface Transfer {
  /** From 0 to 1. */
  onProgress(share: number): void;
  signal: AbortSignal;
  /** Not once the driver has closed the notice: a restart would take away what he is doing by now. */
  isAwaited(): boolean;
}

export interface ScriptBundle {
  isMandatory: boolean;
  /** JSON text that says whom it is for and what it brings. */
  description: string;
  /** Downloads it and, if that is awaited, starts the client anew with it. Fails when it is unsigned or altered. */
  install(transfer: Transfer): Promise<void>;
}

export interface AppPackage {
  downloadUrl: string;
  /** In lower case. */
  md5Sum: string;
  appVersion: string;
}

/** How this device gets a newer client. */
export interface Updater {
  /** Where the client asks for a newer app. */
  appSource: { kind: 'updateServer' } | { kind: 'store'; lookupUrl: string; bundleId?: string } | { kind: 'none' };
  appVersion: string;
  /** Names the script bundle that runs; empty for the one that came with the app. */
  scriptLabel: string;
  findScript(): Promise<ScriptBundle | undefined>;
  /** Downloads it and hands it to the system's installer. Fails when its digest is another. */
  installPackage(offered: AppPackage, transfer: Transfer): Promise<void>;
}

export declare const updater: Updater;
