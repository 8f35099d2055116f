import { BOUNCE_TIME, OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { CardStyles } from './CardStyles';

export interface ExpandableTextProps {
  children: ReactNode;
  numberOfLines?: number;
  /**
   * Draws the button that holds the text. The arrow then says what it does, and lies over the lower corner: inside,
   * screen readers would not find it.
   */
  touchArea?: (text: ReactNode) => ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<TextStyle>;
}

/**
 * A text cut to some lines, with an arrow that shows the rest. An unseen copy is measured for the whole height, so
 * a row of a list never jumps, and a new text or width is noticed by itself.
 */
export function ExpandableText({ children, numberOfLines = 2, touchArea, containerStyle, style }: ExpandableTextProps) {
  const [isExpanded, setExpanded] = useState(false);
  const [wholeHeight, setWholeHeight] = useState(0);
  const [cutHeight, setCutHeight] = useState(Number.POSITIVE_INFINITY);
  const isCut = wholeHeight > cutHeight + 1;
  const text = (
    <>
      <Text
        style={[!touchArea && styles.text, style]}
        numberOfLines={isExpanded ? undefined : numberOfLines}
        onLayout={({ nativeEvent }) => isExpanded || setCutHeight(nativeEvent.layout.height)}
      >
        {children}
      </Text>
      <View style={styles.unseen} aria-hidden>
        <Text style={[styles.copy, style]} onLayout={({ nativeEvent }) => setWholeHeight(nativeEvent.layout.height)}>
          {children}
        </Text>
      </View>
    </>
  );
  return (
    <View style={[!touchArea && styles.row, containerStyle]}>
      {touchArea ? touchArea(<View style={isCut && styles.overArrow}>{text}</View>) : text}
      {isCut && (
        <OnceTouch
          style={touchArea ? styles.labelled : [CardStyles.touchArea, styles.button]}
          onceTouchTime={BOUNCE_TIME}
          aria-label={t(isExpanded ? 'labels.collapse' /* 收起 */ : 'labels.expand' /* 展开 */)}
          onPress={() => setExpanded(!isExpanded)}
        >
          {touchArea && (
            <Text style={textStyles.link}>
              {t(isExpanded ? 'message.exp_59' /* 收起 */ : 'message.exp_32' /* 展开 */)}
            </Text>
          )}
          <Picture
            source={isExpanded ? Images.icon_iconfont_down : Images.icon_iconfont_up}
            style={styles.arrow}
            tintColor={colors.theme}
            resizeMode="contain"
          />
        </OnceTouch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  text: { flex: 1 },
  unseen: { ...StyleSheet.absoluteFill, overflow: 'hidden', opacity: 0, pointerEvents: 'none' },
  copy: { position: 'absolute', left: 0, right: 0 },
  button: { width: 44, marginBottom: -px2dp(16), alignItems: 'flex-end' },
  overArrow: { paddingBottom: 44 - px2dp(18) },
  labelled: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingLeft: space.l,
    paddingRight: space.m,
    columnGap: space.xs,
  },
  arrow: { width: px2dp(14), height: px2dp(14) },
});
