import { NetWorkStore, OutlinedButton, StateView } from 'orvik-app-basic-module';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { MissingRecord } from '@/components/MissingRecord';
import { t } from '@/i18n/I18nManager';
import { WebView, type WebViewProps } from '@/platform/webView';
import { colors } from '@/shell/base/theme';
import { PageProgressBar } from './PageProgressBar';
import { mayLoad, type PageKind } from './pageSource';

/** Some pages never finish: a picture or a counter of theirs does not answer. */
const PATIENCE = 8000;

export interface PageAreaProps extends Omit<WebViewProps, 'mayLoad' | 'reachesOut' | 'onProgress' | 'onDoubt'> {
  kind?: PageKind;
  /** An indicator turns until the page has loaded. */
  startInLoadingState?: boolean;
  /** Off: a page that cannot be loaded leaves its area blank. */
  isShowRenderError?: boolean;
}

/** A web page with what the driver sees while it loads and when it fails. It fills its parent. */
export function PageArea(props: PageAreaProps) {
  const [attempt, setAttempt] = useState(0);
  return <Attempt key={attempt + JSON.stringify(props.source)} {...props} retry={() => setAttempt(attempt + 1)} />;
}

function Attempt({
  kind = 'plain',
  startInLoadingState = true,
  isShowRenderError = true,
  retry,
  onLoad,
  onError,
  ...view
}: PageAreaProps & { retry(): void }) {
  const isRefused = 'uri' in view.source && !mayLoad(view.source.uri, kind);
  const [state, setState] = useState<'loading' | 'shown' | 'doubted' | 'failed'>(isRefused ? 'failed' : 'loading');
  const [progress, setProgress] = useState(isRefused ? 1 : 0);

  useEffect(() => {
    if (progress === 1) return;
    const timer = setTimeout(() => setProgress(1), PATIENCE);
    return () => clearTimeout(timer);
  }, [progress]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: an attempt has one source, so this is told once.
  useEffect(() => {
    if (isRefused) onError?.();
  }, []);

  function show() {
    setState('shown');
    onLoad?.();
  }

  const fail = (failure: 'doubted' | 'failed') => () => {
    setState(failure);
    onError?.();
  };

  return (
    <View style={styles.area}>
      {!isRefused && (
        <WebView
          {...view}
          reachesOut={kind !== 'advert'}
          mayLoad={(address) => mayLoad(address, kind)}
          onProgress={setProgress}
          onLoad={show}
          onError={fail('failed')}
          // A page where the driver pays or signs is not covered just because it may have failed.
          onDoubt={kind === 'confidential' ? undefined : fail('doubted')}
        />
      )}
      {state === 'loading' && startInLoadingState && progress < 1 && <PageSpinner />}
      {(state === 'failed' || state === 'doubted') && (
        <PageFailure isBlank={!isShowRenderError} retry={retry}>
          {state === 'doubted' && (
            <OutlinedButton style={styles.anyway} text={t('labels.showAnyway' /* 仍要查看 */)} onPress={show} />
          )}
        </PageFailure>
      )}
      {progress < 1 && <PageProgressBar progress={progress} />}
    </View>
  );
}

export const PageSpinner = () => (
  <View style={styles.spinner}>
    <StateView isLoading />
  </View>
);

interface PageFailureProps {
  isBlank?: boolean;
  retry(): void;
  /** A further button below the reason. */
  children?: ReactNode;
}

/** Covers the system's own error page, which shows the address and with it the token. */
export function PageFailure({ isBlank, retry, children }: PageFailureProps) {
  // The reason stays when the network is back, as the driver can then press its button to load the page again.
  const [wasConnected] = useState(NetWorkStore.isConnected);
  const reason = wasConnected ? (
    <MissingRecord hasFailed retry={retry} />
  ) : (
    <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Network, onClick: retry }} />
  );
  return (
    <View style={styles.failure}>
      {!isBlank && reason}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  anyway: { alignSelf: 'center' },
  failure: { ...StyleSheet.absoluteFill, backgroundColor: colors.page },
});
