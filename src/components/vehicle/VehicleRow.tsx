import { BOUNCE_TIME, OnceTouch, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tag, Tags } from '@/components/cards/rows/tags';
import { t } from '@/i18n/I18nManager';
import type { Num } from '@/model/api';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { Plate, type Plated } from './Plate';

interface VehicleRowProps {
  /** A ship has a name in place of a plate. */
  vehicle: Plated & { shipName?: string };
  facts?: readonly (string | undefined)[];
  /** Stands beside the plate: the vehicle's state, or what is wrong with it. */
  remarks?: ReactNode;
  isMarked?: boolean;
  /** Called for a press anywhere on the row, except on its buttons. */
  onPress?: () => void;
  /** The row's buttons. */
  children?: ReactNode;
  testID?: string;
}

/** A truck, a trailer or a ship in a list. */
export function VehicleRow({ vehicle, facts = [], remarks, isMarked, onPress, children, testID }: VehicleRowProps) {
  const content = (
    <>
      <View style={styles.line}>
        <View style={styles.words}>
          {vehicle.shipName === undefined ? (
            <Plate {...vehicle} />
          ) : (
            <Text style={textStyles.title}>{vehicle.shipName}</Text>
          )}
          {remarks}
        </View>
        {children}
      </View>
      {facts.some(Boolean) && <Tags>{facts.map((fact) => fact && <Tag key={fact} text={fact} />)}</Tags>}
    </>
  );
  const look = { style: [styles.card, isMarked && styles.marked], testID };
  return onPress ? (
    <OnceTouch {...look} {...(children ? aroundButtons : {})} onPress={onPress}>
      {content}
    </OnceTouch>
  ) : (
    <View {...look} role="listitem">
      {content}
    </View>
  );
}

/** Not a button, in which screen readers would hide the other buttons. A driver can undo a wrong tick at once. */
const aroundButtons = { role: 'listitem', accessible: false, tabIndex: -1, onceTouchTime: BOUNCE_TIME } as const;

interface Described {
  carryCapacity?: Num | null;
  plateType?: string | null;
  carType?: string | null;
}

export const vehicleFacts = ({ carryCapacity, plateType, carType }: Described) => [
  (carryCapacity ?? '') === ''
    ? undefined
    : t('mine.def_74' /* 载重：{{carryCapacity}}吨 */, { carryCapacity: String(carryCapacity) }),
  plateType ? t('mine.car_102' /* 牌照：{{plateType}} */, { plateType }) : undefined,
  carType ? t('mine.car_105' /* 车辆类型：{{carType}} */, { carType }) : undefined,
];

const styles = StyleSheet.create({
  card: whiteCard,
  marked: { backgroundColor: colors.themePale },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  words: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: 'wrap',
    columnGap: space.s,
    rowGap: space.xs,
  },
});
