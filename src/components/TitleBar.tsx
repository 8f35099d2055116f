import { OnceTouch, px2dp, px2sp } from 'orvik-app-basic-module';
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../i18n/I18nManager';
import { Actions } from '../shell/base/Actions';
import { AppGlobal } from '../shell/base/AppGlobal';
import { Images } from '../shell/base/Images';
import { colors } from '../shell/base/theme';

export interface TitleBarProps {
  title?: string;
  showGoBack?: boolean;
  onBack?: () => void;
  rightTitle?: string;
  onRight?: () => void;
  isShowTitleLine?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The bar at the top of a screen. */
export function TitleBar({
  title,
  showGoBack = true,
  onBack = Actions.pop,
  rightTitle,
  onRight,
  isShowTitleLine = true,
  style,
}: TitleBarProps) {
  return (
    <View style={[styles.bar, isShowTitleLine && styles.line, style]}>
      {showGoBack && (
        <OnceTouch style={[styles.side, styles.left]} onPress={onBack} aria-label={t('labels.back')}>
          <Image source={Images.common.icon_back_arrow} style={styles.arrow} />
        </OnceTouch>
      )}
      {Boolean(title) && (
        <Text style={styles.title} numberOfLines={1} role="heading">
          {title}
        </Text>
      )}
      {Boolean(rightTitle) && (
        <OnceTouch style={[styles.side, styles.right]} onPress={onRight}>
          <Text style={styles.rightText}>{rightTitle}</Text>
        </OnceTouch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: AppGlobal.StatusBarHeight + px2dp(44),
    paddingTop: AppGlobal.StatusBarHeight,
    paddingHorizontal: px2dp(60),
    justifyContent: 'center',
    backgroundColor: '#fff',
  },
  line: { borderBottomWidth: 1, borderColor: colors.line },
  side: {
    position: 'absolute',
    top: AppGlobal.StatusBarHeight,
    bottom: 0,
    minWidth: px2dp(60),
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { left: 0 },
  right: { right: 0, paddingHorizontal: px2dp(12) },
  arrow: { width: px2dp(20), height: px2dp(20) },
  title: { textAlign: 'center', fontSize: px2sp(17), color: colors.text },
  rightText: { fontSize: px2sp(14), color: colors.text },
});
