import { render, screen } from '@testing-library/react-native/pure';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { HtmlView } from '@/components/web/HtmlView';

test.each([
  ['about:blank', true, []],
  ['http://example.com/rules', false, [['http://example.com/rules']]],
  ['alipays://pay', false, []],
  ['file:///data/token', false, []],
])('a text of the platform runs no scripts, and is not left for %s', (url, isLoaded, opened) => {
  jest.mocked(Linking.openURL).mockClear();
  render(<HtmlView html="<p>公告</p>" />);
  const { props } = screen.UNSAFE_getByType(WebView);
  expect([props.javaScriptEnabled, props.onShouldStartLoadWithRequest({ url })]).toEqual([false, isLoaded]);
  expect(jest.mocked(Linking.openURL).mock.calls).toEqual(opened);
  screen.unmount();
});
