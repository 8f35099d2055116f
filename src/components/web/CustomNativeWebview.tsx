import { px2dp } from 'orvik-app-basic-module';
import { use, useEffect, useRef, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TitleBar } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { isTrustedUrl } from '@/net/trustedHosts';
import { fileChooser } from '@/platform/fileChooser';
import { phoneQuestions } from '@/platform/phoneQuestions';
import type { WebViewHandle } from '@/platform/webView';
import { PagePlaceContext } from '@/shell/base/PagePlace';
import { type BridgeEvents, callBridge } from './bridge';
import { PageArea } from './PageArea';
import { pageSource } from './pageSource';
import { WebPageFrame } from './WebPageFrame';

export interface CustomNativeWebviewProps extends BridgeEvents {
  url?: string;
  /** A bank's form that posts itself. */
  html?: string;
  /** The bank's address as the platform gives it. Pages of its origin may use the bridge. */
  bankUrl?: string;
  title?: string;
  showTitleBar?: boolean;
  rightTitle?: string;
  /** Instead of going one page back. */
  onTitleBack?(): void;
  onTitleRightBack?(): void;
  /** The driver closes the page: with the right text, or by going back from its first page. */
  closeEvent?(): void;
  webStyle?: StyleProp<ViewStyle>;
  /** The pages of this payment company need room below them. */
  isBaofuH5?: boolean;
  /** The page takes photos of the driver. */
  needsCamera?: boolean;
  isShowRenderError?: boolean;
  onLoadStart?(): void;
  onLoad?(): void;
  onError?(): void;
}

/** The page of a bank, a payment or the face check: it has the bridge, and the back arrow leads through its history. */
export function CustomNativeWebview(props: CustomNativeWebviewProps) {
  const { url, html, title, showTitleBar = true, needsCamera, closeEvent } = props;
  const source = pageSource({ url, html });
  const view = useRef<WebViewHandle>(null);
  const canGoBack = useRef(false);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('shown');
  // A web page goes on running while other scenes cover it, but its messages are then ignored.
  const place = use(PagePlaceContext);

  useEffect(() => {
    // On Android a web page can take no photo before the client has the permission for the camera.
    if (needsCamera && Platform.OS === 'android')
      phoneQuestions.addRequest(() => fileChooser.mayUse('camera')).catch(() => {});
  }, [needsCamera]);

  const titles = {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    shown: title,
    failed: title || t('components.cus_90' /* 出错了 */),
  };

  const enter = (next: typeof state, tell?: () => void) => () => {
    // Stays false until the new page has reported its history.
    if (next === 'loading') canGoBack.current = false;
    tell?.();
    setState(next);
  };

  function goBack() {
    if (canGoBack.current) return view.current?.goBack();
    closeEvent?.();
    place.close();
  }

  function pressRight() {
    closeEvent?.();
    props.onTitleRightBack?.();
  }

  return (
    <WebPageFrame style={props.webStyle}>
      {showTitleBar && (
        <TitleBar
          title={titles[state]}
          onBack={props.onTitleBack ?? goBack}
          rightTitle={props.rightTitle}
          onRight={pressRight}
        />
      )}
      {source && (
        <PageArea
          ref={view}
          source={source}
          title={title}
          kind="confidential"
          runsScripts
          usesCamera={isTrustedUrl(url ?? '')}
          isShowRenderError={props.isShowRenderError}
          onLoadStart={enter('loading', props.onLoadStart)}
          onLoad={enter('shown', props.onLoad)}
          onError={enter('failed', props.onError)}
          onNavigation={(report) => {
            canGoBack.current = report.canGoBack;
          }}
          onMessage={(message) => place.isVisible && callBridge(message, props, props.bankUrl)}
        />
      )}
      {props.isBaofuH5 && <View style={styles.roomBelow} />}
    </WebPageFrame>
  );
}

const styles = StyleSheet.create({
  roomBelow: { height: px2dp(45) },
});
