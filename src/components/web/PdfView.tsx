import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { pdfViewerSource, readAsBase64 } from '@/platform/pdfFiles';
import { type PageMessage, type WebSource, WebView, type WebViewHandle } from '@/platform/webView';
import { PageFailure, PageSpinner } from './PageArea';

export interface PdfViewProps {
  /** A web address, a file of this device, or a "data:application/pdf;base64," address. */
  url: string;
  /** For screen readers. */
  title?: string;
  onLoad?(): void;
  onError?(): void;
}

const contentOf = async (url: string) => (url.startsWith('data:') ? url.replace(/^[^,]*,/, '') : readAsBase64(url));

/** The pages of a PDF document, one below the other; a double tap enlarges them. It fills its parent. */
export function PdfView(props: PdfViewProps) {
  const [attempt, setAttempt] = useState(0);
  return <Attempt key={attempt + props.url} {...props} retry={() => setAttempt(attempt + 1)} />;
}

function Attempt({ url, title, onLoad, onError, retry }: PdfViewProps & { retry(): void }) {
  const view = useRef<WebViewHandle>(null);
  const [loaded, setLoaded] = useState<{ viewer: WebSource; content: string }>();
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');

  useEffect(() => {
    Promise.all([pdfViewerSource(), contentOf(url)]).then(
      ([viewer, content]) => setLoaded({ viewer, content }),
      () => setState('failed'),
    );
  }, [url]);

  const report = useEffectEvent((ending: 'shown' | 'failed') => (ending === 'shown' ? onLoad : onError)?.());
  useEffect(() => {
    if (state !== 'loading') report(state);
  }, [state]);

  function hear({ data }: PageMessage) {
    if (data === 'ready') view.current?.postMessage(loaded?.content ?? '');
    else if (data === 'shown' || data === 'failed') setState(data);
  }

  return (
    <View style={styles.area}>
      {loaded && (
        <WebView
          ref={view}
          source={loaded.viewer}
          title={title}
          runsScripts
          isIsolated
          mayLoad={(address) => address === 'about:blank'}
          onMessage={hear}
          onError={() => setState('failed')}
        />
      )}
      {state === 'loading' && <PageSpinner />}
      {state === 'failed' && <PageFailure retry={retry} />}
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
