import { BottomInsetContext } from 'orvik-app-basic-module/list';
import { type ReactNode, use } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AboveKeyboard } from '@/components/keyboard';
import { BottomBar } from '@/components/Page';
import { colors } from '@/shell/base/theme';

interface WebPageFrameProps {
  style?: StyleProp<ViewStyle>;
  /** The client's own buttons below the page. */
  bottom?: ReactNode;
  children: ReactNode;
}

const isAndroid = Platform.OS === 'android';

/**
 * Android's web view extends behind the keyboard and the system's bar, where a page's buttons could not be pressed. An
 * iPhone's web view makes room for the keyboard by itself, and the system's bar there lets touches through.
 */
export function WebPageFrame({ style, bottom, children }: WebPageFrameProps) {
  const edge = isAndroid ? use(BottomInsetContext) : 0;
  return (
    <AboveKeyboard style={[styles.frame, style]} enabled={isAndroid} keyboardVerticalOffset={-edge}>
      {children}
      {bottom ? <BottomBar>{bottom}</BottomBar> : <View style={{ height: edge }} />}
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1, backgroundColor: colors.white } });
