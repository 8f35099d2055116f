import { radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { VehicleRow, vehicleFacts } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { CarAuthRecord } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { auditStateColor } from '@/stores/certification/auditStates';
import { getCarCertificateStatus } from '@/stores/certification/certificateExpiry';

export function CertifiedCard({ vehicle, onPress }: { vehicle: CarAuthRecord; onPress(): void }) {
  const expiry = getCarCertificateStatus(vehicle);
  const isDisabled = vehicle.isStart === false;
  const remarks = (
    <View style={styles.states}>
      {expiry && <Text style={[styles.expiry, { backgroundColor: expiry.bgColor }]}>{expiry.tips}</Text>}
      {!(isDisabled && vehicle.auditState === 'audited') && (
        <Text style={[textStyles.body, { color: auditStateColor(vehicle.auditState) }]}>{vehicle.auditState_Text}</Text>
      )}
      {isDisabled && <Text style={styles.disabled}>{t('mine.car_32' /* 车辆已禁用 */)}</Text>}
      {vehicle.changeAudit === 'daiExamine' && (
        <Text style={textStyles.link}>{t('mine.car_112' /* 待审核变更 */)}</Text>
      )}
    </View>
  );
  return <VehicleRow vehicle={vehicle} facts={vehicleFacts(vehicle)} remarks={remarks} onPress={onPress} />;
}

const styles = StyleSheet.create({
  states: {
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: space.s,
    marginLeft: 'auto',
  },
  disabled: { ...textStyles.body, color: colors.alert },
  expiry: {
    ...textStyles.note,
    paddingHorizontal: space.s,
    paddingVertical: space.xs / 2,
    borderRadius: radius.tag,
    overflow: 'hidden',
    color: colors.white,
  },
});
