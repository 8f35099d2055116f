import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { basicColors } from './colors';
import { px2dp, px2sp, radius, space } from './scale';
import { Toast, type ToastKind } from './Toast';

const marks: Record<ToastKind, { sign: string; color: string } | undefined> = {
  plain: undefined,
  info: undefined,
  success: { sign: '✓', color: '#2fb266' },
  fail: { sign: '!', color: '#e8543f' },
};

/** Draws the toasts above everything else; taps go through it. */
export const ToastHost = observer(() => {
  const { message } = Toast;
  const loading = Toast.loadings.at(-1);
  const mark = message && marks[message.kind];
  return (
    <View style={styles.layer} pointerEvents="none">
      {message && (
        <View style={styles.message} role="alert" testID="toast">
          {mark && (
            <View style={[styles.mark, { backgroundColor: mark.color }]}>
              <Text style={styles.sign} aria-hidden>
                {mark.sign}
              </Text>
            </View>
          )}
          <Text style={styles.text}>{message.text}</Text>
        </View>
      )}
      {loading && (
        <View style={styles.loading} role="status" testID="loading">
          <ActivityIndicator color={basicColors.white} size="large" />
          <Text style={styles.loadingText}>{loading.text}</Text>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, alignItems: 'center', justifyContent: 'center' },
  message: {
    position: 'absolute',
    top: px2dp(100),
    maxWidth: '90%',
    minHeight: px2dp(48),
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderRadius: radius.card,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.78)',
  },
  mark: {
    width: 22,
    height: 22,
    borderRadius: 11,
    marginRight: space.m,
    alignItems: 'center',
    justifyContent: 'center',
  },
  sign: { color: basicColors.white, fontSize: 14, lineHeight: 20, fontWeight: 'bold' },
  text: { flexShrink: 1, color: basicColors.white, fontSize: px2sp(15), fontWeight: 'bold' },
  loading: {
    minWidth: px2dp(120),
    padding: space.xl,
    borderRadius: radius.card,
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.78)',
  },
  loadingText: { marginTop: space.m, color: basicColors.white, fontSize: px2sp(14) },
});
