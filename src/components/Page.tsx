import { px2dp } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { AppGlobal } from '../shell/base/AppGlobal';
import { colors } from '../shell/base/theme';
import { AboveKeyboard, Scroller } from './keyboard';
import { TitleBar, type TitleBarProps } from './TitleBar';

export interface PageProps {
  /** Without it no bar is drawn, as inside a `TabPage`. */
  titleBar?: TitleBarProps;
  /** The colour behind everything. */
  ground?: string;
  /** Lies at the top, behind the title bar too, and does not scroll. */
  picture?: { source: ImageSourcePropType; height: number };
  /** False: the children fill the page, as a list does that scrolls by itself. */
  isScrolled?: boolean;
  /** Stays at the lower edge: the page's buttons and what must be ticked for them. */
  bottom?: ReactNode;
  children?: ReactNode;
  testID?: string;
}

/** The frame of a screen. */
export function Page({ titleBar, ground, picture, isScrolled = true, bottom, children, testID }: PageProps) {
  return (
    <AboveKeyboard style={[styles.fill, { backgroundColor: ground ?? colors.page }]} testID={testID}>
      {picture && (
        <Image source={picture.source} style={[styles.picture, { height: picture.height }]} resizeMode="stretch" />
      )}
      {titleBar && <TitleBar {...(picture && clearBar)} {...titleBar} />}
      {isScrolled ? (
        <Scroller contentContainerStyle={[styles.scrolled, !bottom && styles.clearOfEdge]}>{children}</Scroller>
      ) : (
        <View style={styles.fill}>{children}</View>
      )}
      {bottom ? <BottomBar>{bottom}</BottomBar> : null}
    </AboveKeyboard>
  );
}

/** The foot of a page or a sheet. */
export const BottomBar = ({ children }: { children: ReactNode }) => <View style={styles.bottom}>{children}</View>;

const clearBar: TitleBarProps = { style: { backgroundColor: 'transparent' }, isShowTitleLine: false };

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { position: 'absolute', width: '100%' },
  scrolled: { flexGrow: 1 },
  clearOfEdge: { paddingBottom: AppGlobal.SafetyHeight },
  bottom: {
    paddingTop: px2dp(8),
    paddingBottom: px2dp(8) + AppGlobal.SafetyHeight,
    borderTopWidth: 1,
    borderColor: colors.separator,
    backgroundColor: '#fff',
  },
});
