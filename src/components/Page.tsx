import { Picture, space } from 'orvik-app-basic-module';
import { BottomInsetContext, PullToRefresh } from 'orvik-app-basic-module/list';
import { type ReactNode, use, useRef, useState } from 'react';
import {
  type ImageSourcePropType,
  Platform,
  RefreshControl,
  type ScrollViewProps,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors } from '@/shell/base/theme';
import { AboveKeyboard, aboveFootEdge, Scroller } from './keyboard';
import { Lockable } from './Lockable';
import { TitleBar, type TitleBarProps } from './TitleBar';

export interface PageProps {
  /** Without it no bar is drawn, as inside a `TabPage`. */
  titleBar?: TitleBarProps;
  /** The colour behind everything. */
  background?: string;
  /** Replaces that colour, and is also visible behind the title bar. */
  gradient?: ViewStyle;
  /** Lies at the top, behind the title bar too, and does not scroll. */
  picture?: { source: ImageSourcePropType; height: number };
  /** False: the children fill the page, as a list does that scrolls by itself. */
  isScrolled?: boolean;
  /** Called when the driver pulls down a scrolled page. The indicator turns until the returned promise has settled. */
  onRefresh?: () => unknown;
  /** Locks the fields of a scrolled page while they are being sent, so that "success" refers to what the page shows. */
  isLocked?: boolean;
  /** Stays at the lower edge: the page's buttons and what must be ticked for them. */
  bottom?: ReactNode;
  children?: ReactNode;
  testID?: string;
}

/** The frame of a screen. */
export function Page({ titleBar, background, gradient, picture, isScrolled = true, ...props }: PageProps) {
  const { onRefresh, bottom, testID, isLocked } = props;
  const children = isLocked === undefined ? props.children : <Lockable isLocked={isLocked}>{props.children}</Lockable>;
  const edge = use(BottomInsetContext);
  const paddingBottom = bottom ? 0 : edge;
  const scrolled = { contentContainerStyle: [styles.scrolled, { paddingBottom }], children };
  const scroller = onRefresh ? <PulledScroller {...scrolled} onRefresh={onRefresh} /> : <Scroller {...scrolled} />;
  return (
    <AboveKeyboard
      style={[styles.fill, gradient ?? { backgroundColor: background ?? colors.page }]}
      {...(bottom ? aboveFootEdge : undefined)}
      testID={testID}
    >
      {picture && (
        <Picture source={picture.source} style={[styles.picture, { height: picture.height }]} resizeMode="stretch" />
      )}
      {titleBar && <TitleBar {...((picture || gradient) && clearBar)} {...titleBar} />}
      <BottomInsetContext value={paddingBottom}>
        {isScrolled ? scroller : <View style={styles.fill}>{children}</View>}
      </BottomInsetContext>
      {bottom ? <BottomBar>{bottom}</BottomBar> : null}
    </AboveKeyboard>
  );
}

/** The foot of a page or a sheet. A box to be ticked keeps away from the button below it, which sends at once. */
export const BottomBar = ({ children }: { children: ReactNode }) => <View style={styles.bottom}>{children}</View>;

function PulledScroller({ onRefresh, ...props }: ScrollViewProps & { onRefresh: () => unknown }) {
  const [isRefreshing, setRefreshing] = useState(false);
  const offset = useRef(0);
  async function refresh() {
    if (isRefreshing) return;
    setRefreshing(true);
    await Promise.allSettled([onRefresh()]);
    setRefreshing(false);
  }
  if (Platform.OS !== 'web') {
    const control = (
      <RefreshControl refreshing={isRefreshing} onRefresh={refresh} title={t('mine.refreshing' /* 刷新中... */)} />
    );
    return <Scroller {...props} refreshControl={control} />;
  }
  return (
    <PullToRefresh isRefreshing={isRefreshing} isAtTop={() => offset.current <= 0} onRefresh={refresh}>
      <Scroller
        {...props}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
      />
    </PullToRefresh>
  );
}

const clearBar: TitleBarProps = { style: { backgroundColor: 'transparent' }, isShowTitleLine: false };

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { position: 'absolute', width: '100%' },
  scrolled: { flexGrow: 1 },
  bottom: {
    rowGap: space.m,
    paddingTop: space.s,
    paddingBottom: space.s + AppGlobal.SafetyHeight,
    borderTopWidth: 1,
    borderColor: colors.separator,
    backgroundColor: colors.white,
  },
});
