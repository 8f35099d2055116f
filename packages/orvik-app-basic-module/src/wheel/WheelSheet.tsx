import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { basicColors, hostColors } from '../colors';
import { type ModalHandle, type ModalOptions, useModal } from '../Modals';
import { OnceTouch } from '../OnceTouch';
import { px2sp, radius, space } from '../scale';
import { systemBars } from '../systemBars';
import { AppBasicModule } from '../texts';
import { Wheel, type WheelProps } from './Wheel';

/** The chosen row of each column. */
export type Positions = readonly number[];

export type WheelColumn = Pick<WheelProps, 'label' | 'items'>;

/** A choice on one or more wheels. Everything goes by position, never by text. */
export interface Wheels {
  title?: string;
  /** Where the wheels start. */
  positions: Positions;
  /** The columns while the wheels stand there; so one may depend on the others. */
  columnsAt(positions: Positions): readonly WheelColumn[];
  /** Where the wheels go after one of them was turned, such as `restartFollowing`. */
  settle?(positions: Positions, turnedColumn: number): Positions;
  /** Runs once the sheet has closed. A cancel reports nothing. */
  onConfirm(positions: Positions): void;
  /** A choice that is on no wheel, below them. */
  extra?: { text?: string; onPress(): void };
}

/** For columns that list what the one before holds: another province starts at its first city. */
export const restartFollowing = (positions: Positions, turnedColumn: number) =>
  positions.map((position, column) => (column > turnedColumn ? 0 : position));

export const wheelSheet = (wheels: Wheels): ModalOptions => ({
  label: wheels.title,
  position: 'bottom',
  content: (modal) => <WheelSheet wheels={wheels} modal={modal} />,
});

/** Gives what opens a sheet of wheels at the bottom of the screen. The sheet goes with the widget that opened it. */
export function useWheelSheet() {
  const { show } = useModal();
  return (wheels: Wheels) => show(wheelSheet(wheels));
}

const WheelSheet = observer(({ wheels, modal }: { wheels: Wheels; modal: ModalHandle }) => {
  const { title, columnsAt, settle, onConfirm, extra } = wheels;
  const texts = AppBasicModule.appData;
  const [positions, setPositions] = useState(wheels.positions);
  const turn = (turnedColumn: number, index: number) => {
    const turned = positions.map((position, column) => (column === turnedColumn ? index : position));
    setPositions(settle?.(turned, turnedColumn) ?? turned);
  };
  const columns = columnsAt(positions);
  const confirmStyle = [styles.confirm, { color: hostColors.themeText }];
  return (
    <View style={styles.sheet}>
      <View style={styles.bar}>
        <OnceTouch style={styles.button} onPress={() => modal.close()}>
          <Text style={styles.cancel}>{texts.cancel}</Text>
        </OnceTouch>
        <Text style={styles.title} numberOfLines={2}>
          {title}
        </Text>
        <OnceTouch style={styles.button} onPress={() => modal.close(() => onConfirm(positions))}>
          <Text style={confirmStyle}>{texts.confirm}</Text>
        </OnceTouch>
      </View>
      <View style={styles.wheels}>
        {columns.map(({ label, items }, column) => (
          <Wheel
            key={column}
            label={label}
            items={items}
            index={positions[column] ?? 0}
            onChange={(index) => turn(column, index)}
          />
        ))}
      </View>
      {extra && (
        <OnceTouch style={[styles.button, styles.extra]} onPress={() => modal.close(extra.onPress)}>
          <Text style={confirmStyle}>{extra.text}</Text>
        </OnceTouch>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  sheet: {
    paddingBottom: systemBars.lower,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: basicColors.white,
  },
  bar: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: basicColors.line },
  button: { minHeight: 48, paddingHorizontal: space.l, alignItems: 'center', justifyContent: 'center' },
  cancel: { fontSize: px2sp(15), color: basicColors.textSoft },
  confirm: { fontSize: px2sp(15), fontWeight: 'bold' },
  title: { flex: 1, textAlign: 'center', fontSize: px2sp(17), color: basicColors.text },
  wheels: { flexDirection: 'row', paddingVertical: space.s, paddingHorizontal: 2 },
  extra: { borderTopWidth: 1, borderColor: basicColors.line },
});
