import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, px2dp, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Plate, type Plated } from '@/components/vehicle/Plate';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import type { Grab } from './Grab';

interface BlockProps {
  title: string;
  /** A button whose text stands twice on the page has a `label` for screen readers. */
  button?: { text: string; label?: string; onPress: () => void };
  /** Nothing for as long as nothing is chosen. */
  children: ReactNode;
}

/** One subject of a confirmation page. */
export const Block = ({ title, button, children }: BlockProps) => (
  <View role="group" aria-label={title} style={styles.block}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      {button && (
        <CardButton text={button.text} aria-label={button.label} onceTouchTime={BOUNCE_TIME} onClick={button.onPress} />
      )}
    </View>
    {children ? <View style={styles.body}>{children}</View> : null}
  </View>
);

/** Side by side, as far as the line holds them. */
export const Facts = ({ facts }: { facts: readonly (string | false | undefined)[] }) => (
  <View style={styles.facts}>
    {facts.map((fact) =>
      fact ? (
        <Text key={fact} style={textStyles.body}>
          {fact}
        </Text>
      ) : null,
    )}
  </View>
);

export const ProxyDriverBlock = observer(({ grab }: { grab: Grab }) => {
  const onPress = () => Actions.push('MyDriver', { consignmentId: grab.orderItem.id, onPick: grab.chooseDriver });
  return (
    <Block title={t('receipt.gra_317' /* 选择司机 */)} button={{ text: t('receipt.gra_319' /* 选择 */), onPress }}>
      {grab.driver && <Facts facts={[grab.driver.name, grab.driver.loginAccountName]} />}
    </Block>
  );
});

export const VehicleBlock = observer(({ grab, onChange }: { grab: Grab; onChange: () => void }) => {
  const { carId, plateNumber } = grab.carrier;
  const words = grab.isByVessel
    ? ({ title: 'receipt.grab_332_2' /* 船舶信息 */, choose: 'components.sel_61' /* 选择船舶 */ } as const)
    : ({ title: 'receipt.grab_332_1' /* 车辆信息 */, choose: 'language.ind_5' /* 选择车辆 */ } as const);
  const button = carId
    ? { text: t('receipt.gra_334' /* 修改 */) }
    : { text: t('receipt.gra_319' /* 选择 */), label: grab.isTeamerScramble ? t(words.choose) : undefined };
  return (
    <Block title={t(words.title)} button={{ ...button, onPress: onChange }}>
      {plateNumber && <Carrier grab={grab} />}
    </Block>
  );
});

const Carrier = observer(({ grab }: { grab: Grab }) =>
  grab.isByVessel ? (
    <Facts facts={[`${t('receipt.grab_339' /* MMSI号码 */)} ${grab.carrier.plateNumber}`]} />
  ) : (
    <View style={styles.facts}>
      <PlateFact name={t('receipt.sub_29' /* 车牌号： */)} vehicle={grab.carItem} />
      <PlateFact name={t('receipt.gra_340' /* 挂车号牌： */)} vehicle={grab.trailerCarItem} />
    </View>
  ),
);

const PlateFact = ({ name, vehicle }: { name: string; vehicle: Plated }) =>
  vehicle.plateNumber ? (
    <View style={styles.plate}>
      <Text style={textStyles.body}>{name}</Text>
      <Plate {...vehicle} />
    </View>
  ) : null;

const styles = StyleSheet.create({
  block: { ...whiteCard, marginHorizontal: space.l, paddingVertical: 0 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: Math.max(44, px2dp(48)), paddingVertical: space.s },
  title: { ...textStyles.title, flex: 1 },
  body: {
    minHeight: px2dp(44),
    rowGap: space.m,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderColor: colors.separator,
  },
  plate: { flexDirection: 'row', alignItems: 'center' },
  facts: { flexDirection: 'row', alignItems: 'baseline', flexWrap: 'wrap', columnGap: space.l, rowGap: space.xs },
});
