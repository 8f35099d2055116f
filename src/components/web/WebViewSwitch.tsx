import { CustomNativeWebview, type CustomNativeWebviewProps } from './CustomNativeWebview';
import { PageWebView, type PageWebViewProps } from './PageWebView';

export interface WebViewSwitchProps extends PageWebViewProps, CustomNativeWebviewProps {
  /** The view with the bridge. It hands on no page messages, and the `ref` stays empty. */
  isNativeWebView?: boolean;
}

/** The web page that screens embed. It fills its parent. */
export const WebViewSwitch = ({ isNativeWebView, ...props }: WebViewSwitchProps) =>
  isNativeWebView ? <CustomNativeWebview {...props} /> : <PageWebView {...props} />;
