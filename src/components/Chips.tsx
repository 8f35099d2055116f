import { BOUNCE_TIME, OnceTouch, px2sp, radius, shieldLastTap, space, useLatest } from 'orvik-app-basic-module';
import { type ReactNode, use, useEffect, useLayoutEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { onBackKey } from '@/platform/backKey';
import { PagePlaceContext } from '@/shell/base/PagePlace';
import { colors, textStyles } from '@/shell/base/theme';
import { Scroller } from './keyboard';

export interface Chip<Value> {
  title: string;
  value: Value;
  /** Stands in the chip's corner. */
  badge?: ReactNode;
}

export interface ChipsProps<Value> {
  /** Stands above the chips. */
  title?: string;
  chips: readonly Chip<Value>[];
  /** If no chip has this value, none is marked. So several groups can share one choice. */
  selected: Value | undefined;
  /** Also called for a tap on the chip that is already selected. */
  onSelect: (value: Value) => void;
}

/** One choice among a few, in rows that wrap. */
export function Chips<Value>({ title, chips, selected, onSelect }: ChipsProps<Value>) {
  return (
    <View role="radiogroup" aria-label={title} style={styles.group}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      <View style={styles.row}>
        {chips.map((chip) => (
          <OnceTouch
            key={String(chip.value)}
            role="radio"
            aria-checked={chip.value === selected}
            style={styles.touch}
            onceTouchTime={BOUNCE_TIME}
            onPress={() => onSelect(chip.value)}
          >
            <View style={[styles.chip, chip.value === selected && styles.selected]}>
              <Text style={[styles.text, chip.value === selected && textStyles.link]}>{chip.title}</Text>
            </View>
            {chip.badge && <View style={styles.badge}>{chip.badge}</View>}
          </OnceTouch>
        ))}
      </View>
    </View>
  );
}

interface ChipPanelProps {
  /** Height of the bar above the panel, which the panel does not cover. */
  top?: number;
  /** Called for a tap beside the panel. */
  onClose: () => void;
  /** Stays in sight when the chips must be scrolled. */
  footer?: ReactNode;
  children: ReactNode;
}

/** The panel with a list's filters. It must be drawn after the list, to lie over it. It shades the rest of the list. */
export function ChipPanel({ top = 0, onClose, footer, children }: ChipPanelProps) {
  useLayoutEffect(() => {
    shieldLastTap();
    return shieldLastTap;
  }, []);
  const place = use(PagePlaceContext);
  const close = useLatest(onClose);
  useEffect(
    () =>
      onBackKey(() => {
        if (!place.isVisible) return false;
        close.current();
        return true;
      }),
    [place, close],
  );
  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable
        role="button"
        aria-label={t('labels.close' /* 关闭 */)}
        style={[StyleSheet.absoluteFill, { paddingTop: top }]}
        onPress={onClose}
      >
        <View style={styles.shade} />
      </Pressable>
      <View style={[styles.panel, { marginTop: top }]}>
        <Scroller style={styles.chips}>{children}</Scroller>
        {footer}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { paddingHorizontal: space.m, paddingVertical: space.s },
  title: { ...textStyles.label, padding: space.s },
  // Without padding, which a phone would count into the widths in percent.
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  // Three in a row, unless a text needs more.
  touch: { minWidth: '33.3%', maxWidth: '100%', minHeight: 44, padding: space.s },
  chip: {
    flexGrow: 1,
    justifyContent: 'center',
    padding: space.xs,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: colors.pill,
    backgroundColor: colors.pill,
  },
  badge: { position: 'absolute', top: 0, right: space.xs },
  selected: { borderColor: colors.theme, backgroundColor: colors.themeLight },
  // Phones give Chinese characters a higher line than others.
  text: { ...textStyles.body, lineHeight: px2sp(21), textAlign: 'center' },
  panel: { flexShrink: 1, marginBottom: 44, backgroundColor: colors.white },
  chips: { flexGrow: 0 },
  shade: { flex: 1, backgroundColor: colors.backdrop },
});
