import { BOUNCE_TIME, OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { CardStyles } from './CardStyles';

interface CutText {
  children: ReactNode;
  numberOfLines?: number;
  /** The arrow has a label, and lies over the lower right corner of the view that holds it and the text. */
  isLabelled?: boolean;
  style?: StyleProp<TextStyle>;
}

type ExpandableTextProps = Omit<CutText, 'isLabelled'> & { containerStyle?: StyleProp<ViewStyle> };

/** A text cut to some lines, with an arrow that shows the rest. */
export function ExpandableText({ containerStyle, ...others }: ExpandableTextProps) {
  const { text, arrow } = useExpandableText(others);
  return (
    <View style={[styles.row, containerStyle]}>
      {text}
      {arrow}
    </View>
  );
}

/**
 * The text, and an arrow if the text is cut. If the card is a button, put the arrow beside the card: inside, screen
 * readers would not find it. An invisible copy of the text is measured for the whole height, so a row of a list never
 * jumps, and a new text or width is noticed by itself.
 */
export function useExpandableText({ children, numberOfLines = 2, isLabelled, style }: CutText) {
  const [isExpanded, setExpanded] = useState(false);
  const [wholeHeight, setWholeHeight] = useState(0);
  const [cutHeight, setCutHeight] = useState(Number.POSITIVE_INFINITY);
  const isCut = wholeHeight > cutHeight + 1;
  const text = (
    <>
      <Text
        style={[!isLabelled && styles.text, style]}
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
  const arrow = isCut && (
    <OnceTouch
      style={isLabelled ? styles.labelled : [CardStyles.touchArea, styles.button]}
      onceTouchTime={BOUNCE_TIME}
      aria-label={t(isExpanded ? 'labels.collapse' /* 收起 */ : 'labels.expand' /* 展开 */)}
      onPress={() => setExpanded(!isExpanded)}
    >
      {isLabelled && (
        <Text style={textStyles.link}>{t(isExpanded ? 'message.exp_59' /* 收起 */ : 'message.exp_32' /* 展开 */)}</Text>
      )}
      <Picture
        source={isExpanded ? Images.icon_iconfont_down : Images.icon_iconfont_up}
        style={styles.arrow}
        tintColor={colors.theme}
        resizeMode="contain"
      />
    </OnceTouch>
  );
  return { text: isLabelled ? <View style={isCut && styles.overArrow}>{text}</View> : text, arrow };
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
