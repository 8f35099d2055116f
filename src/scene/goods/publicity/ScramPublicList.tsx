import { space } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { withUnit } from '@/components/cards/data/texts';
import { t } from '@/i18n/I18nManager';
import type { ScrambleAnnouncement } from '@/model/api';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { phoneDesensitization } from '@/shell/helpers/contact';
import { BoardPage, publicTypes } from './board';
import { Card, Fact, joined, Line } from './parts';

/** The winners of today, or of the last days. */
export default class ScramPublicList extends BasePage<SceneProps<'ScramPublicList'>> {
  private readonly kind = publicTypes[this.props.publicType ?? 'history'];

  private readonly winners = new PagedQuery<ScrambleAnnouncement>({
    pageSize: PageSize.short,
    keyOf: ({ billCode, actionTime, plateNumber }) => actionTime && [billCode, actionTime, plateNumber].join(' '),
    request: ({ skipCount, maxResultCount }) =>
      BillReview.getScrambleService().getDriverScrambleAnnouncementByDriver({
        recentDays: this.kind.recentDays,
        skipCount,
        maxResultCount,
      }),
  });

  override renderView() {
    return (
      <BoardPage heading={t(this.kind.title)} isScrolled={false}>
        <CommonList list={this.winners} renderItem={winner} separator={null} />
      </BoardPage>
    );
  }
}

const winner = ({ item }: ListItem<ScrambleAnnouncement>) => (
  <Card>
    <View style={styles.head}>
      <Text style={textStyles.body}>
        {t('components.scr_45' /* 订单号： */)}
        <Text style={styles.bold}>{item.billCode}</Text>
      </Text>
      <Text style={textStyles.note}>{item.actionTime}</Text>
    </View>
    {item.agentCarrierName ? <Text style={textStyles.body}>{item.agentCarrierName}</Text> : null}
    <Line>
      <Fact label={t('components.scr_47' /* 驾驶员： */)} value={item.driverName} />
      <Fact
        label={t('components.scr_51_1' /* 中选报价： */)}
        value={withUnit(item.driverPrice, joined(t('components.car_59' /* 元 */), '/', item.unitName))}
        isMarked
      />
    </Line>
    <Line>
      <Fact label={t('components.scr_51' /* 车牌号： */)} value={item.plateNumber} />
      <Fact label={t('components.scr_55_1' /* 联系电话： */)} value={phoneDesensitization(item.driverMobileNo)} />
    </Line>
    <Fact label={t('components.scr_55' /* 挂车号： */)} value={item.trailerPlateNumber} />
    <Fact label={t('components.scr_58' /* 提货截止时间： */)} value={item.deliveryTime} />
  </Card>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: space.s,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  bold: { fontWeight: 'bold' },
});
