import { observer } from 'mobx-react-lite';
import { OnceTouch, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { CardStyles } from '@/components/cards/CardStyles';
import { GoodsTextUtils } from '@/components/cards/data/GoodsTextUtils';
import { t } from '@/i18n/I18nManager';
import type { ScrambleNotice } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { callTo, phoneDesensitization } from '@/shell/helpers/contact';
import { isNotEmpty } from '@/utils/values';
import { Card, Fact, joined, Line } from './parts';

/** A bid, an appointment or a plain grab. */
export const ScrambleNoticeRow = observer(({ item }: { item: ScrambleNotice }) => (
  <Card>
    <Title item={item} unit={GoodsTextUtils.showFindUnitNameText(item)} />
    {item.agentCarrierId ? <Text style={textStyles.note}>{item.carrierName}</Text> : null}
    <View style={styles.box}>
      <Line>
        <Fact label={t('receipt.sub_29' /* 车牌号： */)} value={item.driverPlateNumber} isMarked />
        <Load item={item} />
      </Line>
      <Line>
        <Fact label={t('receipt.sub_33' /* 挂车车牌号： */)} value={item.driverTrailerPlateNumber} isMarked />
        <Fact label={t('receipt.sub_34' /* 车型： */)} value={item.carType} />
      </Line>
      <Phone phone={item.driverMobileNo} />
    </View>
    <Reason text={item.actionReasonMemo} />
    <Fact label={t('receipt.sub_52' /* 抢单时间： */)} value={item.driverCreationTime} />
  </Card>
));

const Phone = observer(({ phone }: { phone: string | undefined }) => {
  const call = callTo(phone);
  const fact = (
    <Fact label={t('receipt.sub_44' /* 手机号： */)} value={phoneDesensitization(phone)} isMarked={Boolean(call)} />
  );
  return call ? (
    <OnceTouch style={CardStyles.touchArea} onPress={call}>
      {fact}
    </OnceTouch>
  ) : (
    fact
  );
});

export const TelReserveNoticeRow = observer(({ item }: { item: ScrambleNotice }) => (
  <Card>
    <Title item={item} unit={item.unitName} />
    <View style={styles.row}>
      <View style={styles.driver}>
        <Avatar />
        {isNotEmpty(item.driverYear) && (
          <Text style={textStyles.note}>
            {t('receipt.tel_37' /* 驾龄:{{driverYear}}年 */, { driverYear: item.driverYear })}
          </Text>
        )}
      </View>
      <View style={[styles.box, styles.columns]}>
        <View style={styles.column}>
          <Fact label={t('receipt.sub_44' /* 手机号： */)} value={phoneDesensitization(item.driverMobileNo)} isMarked />
          <Fact label={t('receipt.sub_29' /* 车牌号： */)} value={item.driverPlateNumber} isMarked />
          <Fact label={t('receipt.sub_33' /* 挂车车牌号： */)} value={item.driverTrailerPlateNumber} isMarked />
        </View>
        <View style={[styles.column, styles.fill]}>
          <Fact label={t('receipt.sub_34' /* 车型： */)} value={item.carType} />
          <Fact
            label={t('receipt.tel_23_1' /* 车长： */)}
            value={measure(item.driverCarLength, t('receipt.tel_23_2' /* 米 */))}
          />
          <Load item={item} />
        </View>
      </View>
    </View>
    <Reason text={item.actionReason} />
    {item.telMinutes || item.telStartTime ? (
      <View style={[styles.box, styles.call]}>
        <Fact label={t('receipt.tel_56' /* 通话时长： */)} value={item.telMinutes} />
        <Fact label={t('receipt.tel_57' /* 通话时间： */)} value={item.telStartTime} />
      </View>
    ) : null}
  </Card>
));

const Title = ({ item, unit }: { item: ScrambleNotice; unit: string | undefined }) => (
  <View style={styles.row}>
    <Text style={styles.name}>{item.driverName}</Text>
    <Text style={[textStyles.body, styles.fill]}>
      {joined(item.driverQty, unit, ' ', item.driverPrice, item.priceUnit_txt)}
    </Text>
    <Text style={textStyles.link}>{item.driverScrambleStatus_Str}</Text>
  </View>
);

const Load = ({ item }: { item: ScrambleNotice }) => (
  <Fact
    label={t('receipt.tel_23_3' /* 载重： */)}
    value={measure(item.driverCapacity, t('receipt.tel_23_4' /* 吨 */))}
  />
);

const Reason = ({ text }: { text: string }) =>
  text ? (
    <View style={styles.box}>
      <Fact label={t('receipt.sub_49' /* 处理原因： */)} value={text} />
    </View>
  ) : null;

const measure = (amount: ScrambleNotice['driverCapacity'], unit: string) => (amount ? amount + unit : '');

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  name: { ...textStyles.title, maxWidth: '35%' },
  box: { padding: space.s, rowGap: space.s, borderRadius: radius.card, backgroundColor: colors.page },
  columns: { flex: 1, flexDirection: 'row', columnGap: space.s },
  column: { maxWidth: '62%', rowGap: space.s },
  driver: { alignItems: 'center', rowGap: space.xs },
  call: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
});
