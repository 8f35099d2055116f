import { OnceTouch, px2dp, radius, space } from 'orvik-app-basic-module';
import { Image, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { CarAuthRecord } from '@/model/api';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { getCarCertificateStatus } from '@/stores/certification/certificateExpiry';
import { getByColor } from '@/stores/certification/plates';
import { cardStyles, PlateColorName, PlateIcon } from './cardParts';

export function CertifiedCard({ vehicle, onPress }: { vehicle: CarAuthRecord; onPress(): void }) {
  const { plateNumber, color, auditState_Text, carryCapacity, plateType, carType, changeAudit } = vehicle;
  const expiry = getCarCertificateStatus(vehicle);
  const chips = [
    (carryCapacity ?? '') !== '' &&
      t('mine.def_74' /* 载重：{{carryCapacity}}吨 */, { carryCapacity: String(carryCapacity) }),
    plateType && t('mine.car_102' /* 牌照：{{plateType}} */, { plateType }),
    carType && t('mine.car_105' /* 车辆类型：{{carType}} */, { carType }),
  ].flatMap((chip) => chip || []);
  return (
    <OnceTouch style={cardStyles.card} onPress={onPress}>
      <View style={[cardStyles.row, cardStyles.wrapping]}>
        <PlateIcon color={color} />
        <Text style={textStyles.title}>{plateNumber}</Text>
        <PlateColorName color={color} />
        <View style={cardStyles.fill} />
        {expiry && <Text style={[styles.chip, styles.light, { backgroundColor: expiry.bgColor }]}>{expiry.tips}</Text>}
        <Text style={[textStyles.value, { color: getByColor(color) }]}>{auditState_Text}</Text>
      </View>
      <View style={[cardStyles.row, cardStyles.wrapping]}>
        {chips.map((chip) => (
          <Text key={chip} style={styles.chip}>
            {chip}
          </Text>
        ))}
      </View>
      {changeAudit === 'daiExamine' && (
        <View style={styles.cover}>
          <View style={[cardStyles.row, styles.waiting]}>
            <Image source={Images.car.countdown_icon} style={cardStyles.icon} />
            <Text style={[textStyles.value, styles.light]}>{t('mine.car_112' /* 待审核变更 */)}</Text>
          </View>
        </View>
      )}
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  chip: {
    ...textStyles.note,
    paddingHorizontal: space.s,
    paddingVertical: px2dp(2),
    borderRadius: radius.tag,
    overflow: 'hidden',
    color: colors.textSoft,
    backgroundColor: colors.separator,
  },
  light: { color: colors.white },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: 'rgba(0,0,0,0.2)',
  },
  waiting: { padding: space.s, borderTopLeftRadius: radius.card, backgroundColor: colors.backdrop },
});
