import { BugsnagHelper } from 'orvik-app-basic-module';
import { hasBridge } from '@/net/trustedHosts';
import type { PageMessage } from '@/platform/webView';

/** A page calls one of these with the message `JSON.stringify({ event: 'onPayComplete', status: 'success' })`. */
export interface BridgeEvents {
  /** "success" and true mean that it is paid. */
  onPayComplete?(event: { status?: unknown }): void;
  /** What the page of the payment company says. */
  onRecvBF?(event: { jsonResult: { eventName?: unknown; data?: unknown } }): void;
  onFaceSucess?(): void;
}

/** Ignores the messages of a page that may not use the bridge. */
export function callBridge({ data, url }: PageMessage, events: BridgeEvents, bankUrl?: string) {
  if (!hasBridge(url, bankUrl)) return;
  const { event, status, jsonResult, message } = recordOf(data);
  if (event === 'onPayComplete') events.onPayComplete?.({ status });
  if (event === 'onRecvBF') events.onRecvBF?.({ jsonResult: recordOf(jsonResult) });
  if (event === 'onFaceSucess') events.onFaceSucess?.();
  if (event === 'onMessageError' && typeof message === 'string' && message) {
    BugsnagHelper.notify(new Error(`CustomNativeWebview:${message}`));
  }
}

/** A record, or its JSON text; anything else counts as an empty one. */
export function recordOf(value: unknown): Record<string, unknown> {
  try {
    return Object(typeof value === 'string' ? JSON.parse(value) : value);
  } catch {
    return {};
  }
}
