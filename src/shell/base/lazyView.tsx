import { OnceTouch, px2dp, px2sp } from 'orvik-app-basic-module';
import { type ComponentType, memo, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { colors } from './theme';

interface Code<Props> {
  View?: ComponentType<Props>;
  load(): Promise<void>;
}

/**
 * A view whose code is loaded when it is first drawn. React's own `lazy` would keep a failure for good, and in a
 * browser the code comes through the driver's network.
 */
export function lazyView<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  const code: Code<Props> = {
    async load() {
      code.View ??= (await load()).default;
    },
  };
  return memo((props: Props) => <WhenLoaded code={code} props={props} />);
}

function WhenLoaded<Props extends object>({ code, props }: { code: Code<Props>; props: Props }) {
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>(code.View ? 'loaded' : 'loading');
  useEffect(() => {
    if (state !== 'loading') return;
    code.load().then(
      () => setState('loaded'),
      () => setState('failed'),
    );
  }, [code, state]);
  if (code.View) return <code.View {...props} />;
  return (
    <View style={styles.place}>
      {state === 'failed' ? <Failure retry={() => setState('loading')} /> : <ActivityIndicator color={colors.theme} />}
    </View>
  );
}

const Failure = ({ retry }: { retry: () => void }) => (
  <View style={styles.card}>
    <Text style={styles.text}>{t('components.ini_61')}</Text>
    <OnceTouch style={styles.button} onPress={retry}>
      <Text style={styles.retry}>{t('stores.sho_59')}</Text>
    </OnceTouch>
  </View>
);

const styles = StyleSheet.create({
  place: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: px2dp(16), pointerEvents: 'box-none' },
  // It may stand on the backdrop of a modal.
  card: { alignItems: 'center', padding: px2dp(16), paddingBottom: 0, borderRadius: 10, backgroundColor: '#fff' },
  text: { fontSize: px2sp(15), color: colors.textSoft },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: px2dp(24) },
  retry: { fontSize: px2sp(15), color: colors.themeText },
});
