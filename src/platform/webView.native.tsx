import { useImperativeHandle, useRef } from 'react';
import { Platform } from 'react-native';
import { WebView as SystemWebView } from 'react-native-webview';
import { addressOpener } from './addressOpener';
import { isPaymentAddress, isWebAddress, openAddress } from './openAddress';
import type { WebSource, WebViewProps } from './webView';

/** Pages send with the window's own `postMessage`, and some refuse to run when it does not look built in. */
const PAGE_SCRIPT = `(function () {
  var previous = window.postMessage;
  if (previous.reachesClient) return;
  window.postMessage = function (data) {
    if (typeof data === 'string') window.ReactNativeWebView.postMessage(data);
    return previous.apply(window, arguments);
  };
  window.postMessage.reachesClient = true;
  window.postMessage.toString = function () {
    return String(Object.hasOwnProperty).replace('hasOwnProperty', 'postMessage');
  };
})();
true;`;

/** Android names the form's type by itself and takes no headers with a POST. */
function systemSource(source: WebSource) {
  if ('html' in source) return { html: source.html, baseUrl: '' };
  const needsType = source.method === 'POST' && Platform.OS === 'ios';
  return needsType ? { ...source, headers: { 'Content-Type': 'application/x-www-form-urlencoded' } } : source;
}

/** Only iOS asks about the text itself, and about the frames inside it. */
function staysInText(url: string, isTopFrame: boolean | undefined) {
  if (!isWebAddress(url)) return url.startsWith('about:');
  if (isTopFrame === false) return true;
  addressOpener.open(url).catch(() => {});
  return false;
}

export function WebView({ ref, source, title, runsScripts, reachesOut, usesCamera, ...events }: WebViewProps) {
  const view = useRef<SystemWebView>(null);
  const address = useRef('');
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    postMessage: (text) => view.current?.postMessage(text),
    reload: () => view.current?.reload(),
  }));
  return (
    <SystemWebView
      ref={view}
      source={systemSource(source)}
      aria-label={title}
      javaScriptEnabled={runsScripts}
      domStorageEnabled
      injectedJavaScriptBeforeContentLoaded={PAGE_SCRIPT}
      injectedJavaScript={PAGE_SCRIPT}
      mixedContentMode="compatibility"
      automaticallyAdjustContentInsets={false}
      decelerationRate={0.998}
      allowsInlineMediaPlayback
      // Android would tell every page the exact position, unasked.
      geolocationEnabled={false}
      mediaCapturePermissionGrantType={usesCamera ? 'prompt' : 'deny'}
      nestedScrollEnabled
      // What is not on this list, or opens a window, would go to the system without being asked about.
      originWhitelist={['*']}
      setSupportMultipleWindows={false}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if ('html' in source && !runsScripts) return staysInText(url, isTopFrame);
        if (reachesOut && isPaymentAddress(url)) void openAddress(url);
        return events.mayLoad(url);
      }}
      // Android also calls it a start when a page has failed or only changes its address, and no end follows those.
      onLoadStart={({ nativeEvent }) => (Platform.OS !== 'android' || nativeEvent.loading) && events.onLoadStart?.()}
      onLoadProgress={({ nativeEvent }) => events.onProgress?.(nativeEvent.progress)}
      onLoad={() => events.onLoad?.()}
      onError={() => events.onError?.()}
      renderError={() => <></>}
      onRenderProcessGone={events.onError}
      // An iPhone empties what it has no memory for. It loads only what has an address anew, and leaves a text blank.
      onContentProcessDidTerminate={() => (isWebAddress(address.current) ? view.current?.reload() : events.onError?.())}
      onNavigationStateChange={({ url, canGoBack }) => {
        address.current = url;
        events.onNavigation?.({ url, canGoBack });
      }}
      onMessage={({ nativeEvent: { data, url } }) => events.onMessage?.({ data, url })}
    />
  );
}
