import { BOUNCE_TIME, OnceTouch, Picture, px2dp, px2sp, space, Toast, useScreenWidth } from 'orvik-app-basic-module';
import { memo, type ReactNode, use, useState } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { PageBackContext } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { PagePlaceContext } from '@/shell/base/PagePlace';
import { colors, headGradient, textStyles } from '@/shell/base/theme';
import { RedDot } from './RedDot';

export interface TitleBarProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Replaces the title. Before it wraps, it may take the room of a side that is empty. */
  middle?: ReactNode;
  middleStyle?: StyleProp<ViewStyle>;
  showGoBack?: boolean;
  leftImageStyle?: StyleProp<ImageStyle>;
  /** Only for an arrow that does something else than the back key. */
  onBack?: () => void;
  rightTitle?: string;
  rightTextStyle?: StyleProp<TextStyle>;
  rightTitleRedPoint?: boolean;
  /** Called for the right text and for the right icon. */
  onRight?: () => void;
  rightIcon?: ImageSourcePropType;
  /** What screen readers call an icon that has no `IconTitle`. */
  rightIconLabel?: string;
  /** A short text after the right icon. */
  IconTitle?: string;
  /** A red dot on the right icon. */
  badge?: boolean;
  isShowTitleLine?: boolean;
  isShowGradient?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** For a bar on the theme's colour, or on a picture of that colour. */
export const barOnTheme: TitleBarProps = {
  style: { backgroundColor: 'transparent' },
  titleStyle: { color: colors.onTheme },
  leftImageStyle: { tintColor: colors.onTheme },
  rightTextStyle: { color: colors.onTheme },
  isShowTitleLine: false,
};

/** Height of the bar below the phone's status bar, while the title takes one line. */
export const TITLE_BAR_HEIGHT = Math.max(44, px2dp(44));
const SIDE_WIDTH = px2dp(60);

/** The bar at the top of a screen. It grows when its title needs a second line. */
export const TitleBar = memo((props: TitleBarProps) => {
  const { title, middle, showGoBack = true, isShowTitleLine = true } = props;
  // The left side is kept as wide as the right one, so that the title stands in the middle.
  const [rightWidth, setRightWidth] = useState(0);
  const screenWidth = useScreenWidth();
  const leftYields = Boolean(middle) && !showGoBack;
  const rightYields = Boolean(middle) && !props.rightTitle && !props.rightIcon;
  const maxWidth = screenWidth - (leftYields ? 0 : SIDE_WIDTH) - (rightYields ? 0 : Math.max(SIDE_WIDTH, rightWidth));
  return (
    <View style={[styles.bar, backgroundOf(props), isShowTitleLine && styles.line, props.style]}>
      <View
        style={[
          styles.side,
          styles.left,
          rightWidth > SIDE_WIDTH && { width: rightWidth },
          leftYields && styles.yielding,
        ]}
      >
        {showGoBack && <BackItem {...props} />}
      </View>
      <View style={[middle ? { flexGrow: 1, maxWidth } : styles.middle, props.middleStyle]}>
        {middle}
        {Boolean(title) && (
          <Text style={[styles.title, props.titleStyle]} role="heading">
            {title}
          </Text>
        )}
      </View>
      <View
        style={[styles.side, styles.right, rightYields && styles.yielding]}
        onLayout={({ nativeEvent }) => setRightWidth(nativeEvent.layout.width)}
      >
        {Boolean(props.rightTitle) && <TextItem {...props} />}
        {Boolean(props.rightIcon) && <IconItem {...props} />}
      </View>
    </View>
  );
});

function BackItem({ leftImageStyle, onBack, testID }: TitleBarProps) {
  const place = use(PagePlaceContext);
  const ownWayBack = onBack ?? use(PageBackContext);
  function goBack() {
    if (ownWayBack) {
      // The loading toast stays: the page may first ask the driver, and then remain open while it is sending.
      Toast.hideMessages();
      ownWayBack();
    } else {
      Toast.hideAll();
      place.close();
    }
  }
  return (
    <OnceTouch
      style={[styles.item, styles.back]}
      onPress={goBack}
      // A short time, since on a web page the driver presses the arrow once for each page of its history.
      onceTouchTime={BOUNCE_TIME}
      aria-label={t('labels.back' /* 返回 */)}
      testID={testID}
    >
      <Picture
        source={Images.common.icon_back_arrow}
        style={[styles.icon, leftImageStyle]}
        tintColor={StyleSheet.flatten(leftImageStyle)?.tintColor ?? colors.textSoft}
        resizeMode="contain"
      />
    </OnceTouch>
  );
}

const TextItem = ({ rightTitle, rightTextStyle, rightTitleRedPoint, onRight, testID }: TitleBarProps) => (
  <OnceTouch style={styles.item} onPress={onRight} testID={testID}>
    <Text style={[styles.rightText, rightTextStyle]}>{rightTitle}</Text>
    {rightTitleRedPoint && <RedDot style={styles.textDot} />}
  </OnceTouch>
);

const IconItem = (props: TitleBarProps) => (
  <OnceTouch
    style={styles.item}
    onPress={props.onRight}
    aria-label={props.rightIconLabel ?? (props.IconTitle || t('labels.more' /* 更多 */))}
    testID={props.testID}
  >
    <View>
      <Picture source={props.rightIcon} style={styles.icon} resizeMode="contain" />
      {props.badge && <RedDot style={styles.iconDot} />}
    </View>
    {Boolean(props.IconTitle) && <Text style={styles.iconTitle}>{props.IconTitle}</Text>}
  </OnceTouch>
);

/** A background that the caller names covers the gradient. */
function backgroundOf({ isShowGradient, style }: TitleBarProps): ViewStyle {
  if (!isShowGradient) return styles.white;
  const own = StyleSheet.flatten(style)?.backgroundColor;
  if (own && own !== 'transparent') return {};
  return headGradient;
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: AppGlobal.StatusBarHeight + TITLE_BAR_HEIGHT,
    paddingTop: AppGlobal.StatusBarHeight,
  },
  white: { backgroundColor: colors.white },
  line: { borderBottomWidth: 1, borderColor: colors.separator },
  side: { flexDirection: 'row', minWidth: SIDE_WIDTH },
  // With a large font it is more important that the title has room than that it stands in the middle.
  left: { maxWidth: '22%' },
  right: { maxWidth: '35%', justifyContent: 'flex-end' },
  yielding: { minWidth: 0, width: SIDE_WIDTH, flexShrink: 1 },
  middle: { flex: 1 },
  item: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minWidth: 44,
    minHeight: TITLE_BAR_HEIGHT,
    // The line below the bar is a part of its height.
    marginBottom: -1,
    paddingHorizontal: space.m,
  },
  back: { width: SIDE_WIDTH },
  icon: { width: px2dp(20), height: px2dp(20) },
  title: { textAlign: 'center', fontSize: px2sp(17), color: colors.text },
  rightText: { ...textStyles.link, flexShrink: 1 },
  iconTitle: { flexShrink: 1, marginLeft: space.xs, fontSize: px2sp(12), color: colors.themeText },
  textDot: { position: 'absolute', top: 8, right: px2dp(5) },
  iconDot: { position: 'absolute', top: -3, right: -3 },
});
