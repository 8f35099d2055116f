import { OnceTouch, Picture, px2dp, radius, space } from 'orvik-app-basic-module';
import { use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { DismissSheetContext } from '@/shell/modals/PemoModal';
import { Scroller } from './keyboard';
import { BottomBar, type PageProps } from './Page';

export interface SheetProps extends Pick<PageProps, 'background' | 'bottom' | 'children'> {
  /** A sheet with a title also has the cross that closes it. */
  title?: string;
  /** In design units. Without it the sheet is as high as what it holds; it never covers the whole screen. */
  height?: number;
  /** False: the children fill the `height`, as a list does that scrolls by itself. */
  isScrolled?: boolean;
}

/** The frame of what a modal of the kind `ModalEnum.Sheet` shows at the lower edge of the screen. */
export function Sheet({ title, height, background = colors.white, isScrolled = true, bottom, children }: SheetProps) {
  return (
    <View style={[styles.sheet, { height: height && px2dp(height), backgroundColor: background }]}>
      {title ? <Head title={title} /> : null}
      {isScrolled ? <Scroller>{children}</Scroller> : <View style={styles.fill}>{children}</View>}
      {bottom ? <BottomBar>{bottom}</BottomBar> : <View style={styles.edge} />}
    </View>
  );
}

const Head = ({ title }: { title: string }) => (
  <View style={styles.head}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <OnceTouch style={styles.close} aria-label={t('labels.close' /* 关闭 */)} onPress={use(DismissSheetContext)}>
      <Picture source={Images.common.close} style={styles.cross} />
    </OnceTouch>
  </View>
);

const CLOSE_SIZE = 50;

const styles = StyleSheet.create({
  sheet: {
    maxHeight: '90%',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    overflow: 'hidden',
  },
  fill: { flex: 1 },
  edge: { height: AppGlobal.SafetyHeight },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: CLOSE_SIZE },
  title: { ...textStyles.heading, flex: 1, paddingVertical: space.s, textAlign: 'center' },
  close: { width: CLOSE_SIZE, height: CLOSE_SIZE, alignItems: 'center', justifyContent: 'center' },
  cross: { width: px2dp(18), height: px2dp(18) },
});
