import { Picture, px2dp, space } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { PlateFace } from '@/components/vehicle/Plate';
import { t } from '@/i18n/I18nManager';
import { PlateColor } from '@/model/vehicleWords';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';

const plates = [
  { code: '01', plateColor: PlateColor.Yellow, label: 'components.pic_51' /* 黄色 */ },
  { code: '02', plateColor: PlateColor.Blue, label: 'components.pic_54' /* 蓝色 */ },
] as const;

export interface PickerPlateViewProps {
  plateTypeList?: readonly { code: string; id: string; name: string }[];
  /** The chosen colour. Without it a press marks nothing. */
  color?: string;
  editable?: boolean;
  onChange?: (name: string, id: string) => void;
}

/** A row in which a yellow or a blue plate is chosen. */
export function PickerPlateView({ plateTypeList = [], color, editable = false, onChange }: PickerPlateViewProps) {
  const choose = (code: string) => {
    const plateType = plateTypeList.findLast((one) => one.code === code);
    onChange?.(plateType?.name ?? '', plateType?.id ?? '');
  };
  return (
    <View style={styles.row} role="radiogroup" aria-label={t('components.pic_65' /* 牌照类型 */)}>
      <Text style={styles.label}>{t('components.pic_65' /* 牌照类型 */)}</Text>
      {plates.map(({ code, plateColor, label }) => {
        const isMarked = color === plateColor;
        return (
          <Pressable
            key={code}
            role="radio"
            aria-label={t(label)}
            aria-checked={isMarked}
            disabled={!editable}
            onPress={() => choose(code)}
            style={styles.option}
          >
            <Picture
              source={isMarked ? Images.select_icon_seleted : Images.select_icon_unseleted}
              style={styles.mark}
            />
            <PlateFace text={t(label)} color={plateColor} />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l, backgroundColor: colors.white },
  label: { ...textStyles.body, width: px2dp(80) },
  option: { flex: 1, minHeight: 50, flexDirection: 'row', alignItems: 'center', gap: space.s },
  mark: { width: px2dp(18), height: px2dp(18) },
});
