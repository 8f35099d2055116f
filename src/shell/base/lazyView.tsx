import { reaction } from 'mobx';
import { BasicModuleImages, NetWorkStore, radius, StateView } from 'orvik-app-basic-module';
import { type ComponentType, memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { CodeFailure } from '@/platform/lateCode';
import { nativeShell } from '@/platform/nativeShell';
import { failureOf, failureTexts } from './awaitCode';
import { colors } from './theme';

interface Code<Props> {
  View?: ComponentType<Props>;
  Header?: ComponentType;
  load(): Promise<void>;
}

/**
 * A view whose code is loaded when it is first drawn, or by `preload`. The header stands above its place until then.
 * React's own `lazy` would keep a failure for good, and in a browser the code comes through the driver's network.
 */
export function lazyView<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  Header?: ComponentType,
) {
  const code: Code<Props> = {
    Header,
    async load() {
      code.View ??= (await load()).default;
    },
  };
  const Lazy = memo((props: Props) => <WhenLoaded code={code} props={props} />);
  return Object.assign(Lazy, { preload: () => void code.load().catch(() => {}) });
}

function WhenLoaded<Props extends object>({ code, props }: { code: Code<Props>; props: Props }) {
  const [state, setState] = useState<'loading' | 'loaded' | CodeFailure>(code.View ? 'loaded' : 'loading');
  useEffect(() => {
    // Once the network is back, the code is loaded without a press on the retry button.
    if (state === 'unreachable')
      return reaction(
        () => NetWorkStore.isConnected,
        (isConnected) => isConnected && setState('loading'),
      );
    if (state !== 'loading') return;
    code.load().then(
      () => setState('loaded'),
      (reason) => setState(failureOf(reason)),
    );
  }, [code, state]);
  if (code.View) return <code.View {...props} />;
  return (
    <>
      {code.Header && <code.Header />}
      <View style={styles.place}>
        {state === 'loading' || state === 'loaded' ? (
          <StateView isLoading />
        ) : (
          <Failure failure={state} retry={() => setState('loading')} />
        )}
      </View>
    </>
  );
}

/** Code that has gone, or has thrown, gets another chance only in a new run. */
const Failure = ({ failure, retry }: { failure: CodeFailure; retry: () => void }) => (
  <View style={styles.ground}>
    <StateView
      picture={BasicModuleImages.default[failure === 'unreachable' ? 'no_network' : 'failed']}
      text={t(failureTexts[failure])}
      button={{
        text: t(failure === 'outdated' ? 'components.cod_39' /* 立即更新 */ : 'stores.sho_59' /* 重试 */),
        onPress: failure === 'unreachable' ? retry : () => nativeShell.restart(),
      }}
    />
  </View>
);

const styles = StyleSheet.create({
  place: { flexGrow: 1, alignItems: 'center', pointerEvents: 'box-none' },
  // The page's own colour: it is seen only on the backdrop of a modal.
  ground: { borderRadius: radius.card, backgroundColor: colors.page },
});
