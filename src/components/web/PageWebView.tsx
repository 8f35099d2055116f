import { type ReactNode, use } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TitleBar } from '@/components/TitleBar';
import type { NavigationReport, PageMessage, WebSource } from '@/platform/webView';
import { PagePlaceContext } from '@/shell/base/PagePlace';
import { colors } from '@/shell/base/theme';
import { useContentKind } from './contentKind';
import { PageArea, type PageAreaProps, PageFailure, PageSpinner } from './PageArea';
import { PdfView } from './PdfView';
import { mayLoad, type PageRequest, pageSource } from './pageSource';
import { WebPageFrame } from './WebPageFrame';

type AreaProps = Omit<PageAreaProps, 'source' | 'runsScripts' | 'usesCamera' | 'isIsolated' | 'onNavigation'>;

export interface PageWebViewProps extends PageRequest, AreaProps {
  showTitleBar?: boolean;
  /** Also called when the page sends the message "closeH5". */
  onTitleBack?(): void;
  rightTitle?: string;
  onTitleRightBack?(): void;
  webStyle?: StyleProp<ViewStyle>;
  /** The client's own buttons below the page. */
  bottom?: ReactNode;
  onNavigationStateChange?(report: NavigationReport): void;
  backButtonCallBack?(canGoBack: boolean): void;
}

/**
 * A web page, a piece of HTML, a PDF document or a picture. Any page may send messages, so they may close or
 * refresh something and never grant anything.
 */
export function PageWebView({
  url,
  html,
  method,
  body,
  showTitleBar = true,
  onTitleBack,
  rightTitle,
  onTitleRightBack,
  webStyle,
  bottom,
  onMessage,
  onNavigationStateChange,
  backButtonCallBack,
  ...area
}: PageWebViewProps) {
  const source = pageSource({ url, html, method, body });
  // A web page goes on running while other scenes cover it. It must not close anything then.
  const place = use(PagePlaceContext);

  function hear(message: PageMessage) {
    if (message.data === 'closeH5' && place.isVisible) (onTitleBack ?? place.close)();
    onMessage?.(message);
  }

  function follow(report: NavigationReport) {
    backButtonCallBack?.(report.canGoBack);
    onNavigationStateChange?.(report);
  }

  return (
    <WebPageFrame bottom={bottom}>
      {showTitleBar && (
        <TitleBar title={area.title} onBack={onTitleBack} rightTitle={rightTitle} onRight={onTitleRightBack} />
      )}
      <View style={[styles.page, webStyle]}>
        {source && <Content {...area} source={source} runsScripts={!html} onMessage={hear} onNavigation={follow} />}
      </View>
    </WebPageFrame>
  );
}

function Content(area: PageAreaProps) {
  const { source, kind = 'plain' } = area;
  const url = 'uri' in source && !source.method && mayLoad(source.uri, kind) ? source.uri : '';
  const [contentKind, askAgain] = useContentKind(url);
  switch (contentKind) {
    case 'page':
      return <PageArea {...area} />;
    case 'pdf':
      return <PdfView {...area} url={url} />;
    case 'picture':
      return <PageArea {...area} source={pictureSource(url)} runsScripts={false} />;
    case 'file':
      return <PageArea {...area} runsScripts={false} />;
    case 'lost':
      return <PageFailure retry={askAgain} />;
    default:
      return <PageSpinner />;
  }
}

/**
 * A page around the picture. Without it a frame would not fit the picture to the screen, and a long press could copy
 * its address, which may contain the login.
 */
const pictureSource = (url: string): WebSource => ({
  html: `<meta name="viewport" content="width=device-width, initial-scale=1">
<body style="margin: 0"><img style="width: 100%; pointer-events: none; -webkit-touch-callout: none" src="${url.replaceAll('"', '%22')}">`,
});

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.white },
});
