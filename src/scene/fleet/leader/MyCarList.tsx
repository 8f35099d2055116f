import { observer } from 'mobx-react-lite';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { useCallback } from 'react';
import { StyleSheet, Text } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { IconButton } from '@/components/buttons/IconButton';
import { Tick } from '@/components/CommonRow/fields/Tick';
import { BottomBar } from '@/components/Page';
import { VehicleRow } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { TeamCarRecord } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { auditStateColor } from '@/stores/certification/auditStates';
import type { FleetCars } from './FleetCars';

export const MyCarList = observer(({ cars }: { cars: FleetCars }) => {
  const renderItem = useCallback(({ item }: ListItem<TeamCarRecord>) => <TeamCarRow car={item} cars={cars} />, [cars]);
  const haveSelectedItem = cars.selectedCarIds.length > 0;
  return (
    <>
      <CommonList list={cars} renderItem={renderItem} separator={null} />
      <BottomBar>
        <ButtonRow>
          <BottomButton
            text={t('car_leader.myc_195' /* 移除 */)}
            type="main"
            color={colors.alert}
            disable={!haveSelectedItem}
            request={cars.removal}
          />
          <BottomButton
            text={t('car_leader.myc_198' /* 添加 */)}
            type="main"
            disable={haveSelectedItem}
            onClick={() => Actions.push('AddCarPage')}
          />
        </ButtonRow>
      </BottomBar>
    </>
  );
});

const TeamCarRow = observer(({ car, cars }: { car: TeamCarRecord; cars: FleetCars }) => {
  const isApproved = car.auditState === 'audited';
  const isTicked = cars.selectedCarIds.includes(car.carId);
  const press = () => (isApproved ? cars.toggle(car.carId) : cars.edit(car.carId));
  const remarks = (
    <>
      {!isApproved && (
        <Text style={[textStyles.body, { color: auditStateColor(car.auditState) }]}>{car.auditState_Text}</Text>
      )}
      {car.isStart === false && <Text style={styles.disabled}>{t('car_leader.myc_88' /* 车辆已禁用 */)}</Text>}
    </>
  );
  return (
    <VehicleRow vehicle={car} isMarked={isTicked} remarks={remarks} onPress={press}>
      {isApproved ? (
        <Tick role="checkbox" label={car.plateNumber} isTicked={isTicked} onPress={press} />
      ) : (
        <IconButton icon={Images.common.edit} label={t('labels.edit' /* 修改 */)} onPress={press} />
      )}
    </VehicleRow>
  );
});

const styles = StyleSheet.create({
  disabled: { ...textStyles.body, color: colors.alert },
});
