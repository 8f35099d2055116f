import type { ReactNode, Ref } from 'react';

/** A `body` is form-encoded. */
export type WebSource = { html: string } | { uri: string; method?: 'GET' | 'POST'; body?: string };

export interface WebViewHandle {
  goBack(): void;
  /** The page hears it as a "message" event. */
  postMessage(text: string): void;
  reload(): void;
}

export interface NavigationReport {
  url: string;
  canGoBack: boolean;
}

export interface PageMessage {
  data: string;
  /** Address or origin of the page that sent it. */
  url: string;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** Another object with the same content loads nothing. */
  source: WebSource;
  /** For screen readers. */
  title?: string;
  /** HTML without scripts is a text to read: it stays in place, and its links to the web open outside the client. */
  runsScripts: boolean;
  /** The page may hand the driver on to a payment app, and in a browser open prompts and windows. */
  reachesOut?: boolean;
  /** The page may ask the driver for the camera. Android's web view lets every page do so. */
  usesCamera?: boolean;
  /** The page gets at nothing that the client has stored, although it comes from the client's own address. */
  isIsolated?: boolean;
  /** Asked before the page goes on to another address. A browser goes by its own rules instead. */
  mayLoad(address: string): boolean;
  onLoadStart?(): void;
  /** From 0 to 1. */
  onProgress?(fraction: number): void;
  onLoad?(): void;
  onError?(): void;
  /**
   * In place of the first `onLoad`, when the page's host has not answered: a browser then most likely shows its own
   * error page, but never says so. Without this the host is not asked.
   */
  onDoubt?(): void;
  onNavigation?(report: NavigationReport): void;
  onMessage?(message: PageMessage): void;
}

/**
 * A web page that fills its parent. The page sends a text with `parent.postMessage(text, '*')`.
 *
 * A browser hides where a page of another origin has gone. Such a page is reported only when it says so itself, with
 * `parent.postMessage({ address: location.href }, '*')`.
 */
export declare function WebView(props: WebViewProps): ReactNode;
