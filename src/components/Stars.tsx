import { Picture, px2sp, space } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { textStyles } from '@/shell/base/theme';

export interface StarsProps {
  title?: string;
  /** How many are lit; a part of a star lights the whole. */
  star?: number | null;
  /** If it is given, the driver can choose one to five stars. */
  onChange?: (star: number) => void;
}

const COUNTS = [1, 2, 3, 4, 5];

const nameOf = (count: number) => t('labels.stars' /* {{stars}}星 */, { stars: count });

/** A rating of five stars. */
export function Stars({ title, star, onChange }: StarsProps) {
  const lit = COUNTS.filter((count) => count - 1 < (star ?? 0)).length;
  const { icon_evaluate, icon_evaluate_sel } = Images.newdriver;
  const pictureOf = (count: number) => (
    <Picture source={count <= lit ? icon_evaluate_sel : icon_evaluate} style={styles.star} />
  );
  return (
    <View style={styles.row}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      {onChange ? (
        <View role="radiogroup" aria-label={title} style={styles.stars}>
          {COUNTS.map((count) => (
            <Pressable
              key={count}
              role="radio"
              aria-label={nameOf(count)}
              aria-checked={count === lit}
              style={[styles.place, styles.touch]}
              onPress={() => onChange(count)}
            >
              {pictureOf(count)}
            </Pressable>
          ))}
        </View>
      ) : (
        <View accessible role="img" aria-label={nameOf(lit)} style={styles.stars}>
          {COUNTS.map((count) => (
            <View key={count} style={styles.place}>
              {pictureOf(count)}
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { ...textStyles.label, flexShrink: 1, minWidth: px2sp(80), marginRight: space.s },
  stars: { flexDirection: 'row' },
  place: { width: 35, height: 32, alignItems: 'center', justifyContent: 'center' },
  touch: { height: 44 },
  star: { width: 15, height: 15 },
});
