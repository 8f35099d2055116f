import { act, render, screen } from '@testing-library/react-native/pure';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { HtmlView } from '@/components/web/HtmlView';
import { PageArea } from '@/components/web/PageArea';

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

test.each([
  ['about:blank', 'loads a text anew at his press', 1],
  ['https://bank.example/pay', 'goes on with the page that has followed', 0],
])('a driver whose iPhone has let go of %s %s', (url, _, failures) => {
  render(<PageArea source={{ html: '<form>' }} runsScripts />);
  const { props } = screen.UNSAFE_getByType(WebView);
  act(() => {
    props.onNavigationStateChange({ url });
    props.onLoad();
    props.onContentProcessDidTerminate();
  });
  expect(screen.queryAllByText('加载失败，点击重试')).toHaveLength(failures);
  screen.unmount();
});
