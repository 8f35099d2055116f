import { action, observable } from 'mobx';
import { OnceTouch, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { handleOilExpenditureDetailedList, handleOilIncomeDetailedList } from '@/components/cards/data/billCards';
import { TabPage } from '@/components/TabPage';
import { t } from '@/i18n/I18nManager';
import type { OilConsumeItem, OilTransferItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { keepFresh } from '@/shell/base/reloads';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';

/** The top-ups and the payments of one card. */
export default class OilTransactionDetails extends BasePage<SceneProps<'OilTransactionDetails'>> {
  @observable private accessor selected = this.props.firstTab;

  private readonly income = new PagedQuery<OilTransferItem>({
    request: ({ skipCount, maxResultCount }) =>
      BillReview.getOilCardService().getTransferOrderList({ cardNum: this.props.cardNum, skipCount, maxResultCount }),
  });

  private readonly expenditure = new PagedQuery<OilConsumeItem>({
    request: ({ skipCount, maxResultCount }) =>
      BillReview.getOilCardService().getOilCardConsumeList({ cardNum: this.props.cardNum, skipCount, maxResultCount }),
    keyOf: ({ orderId }) => orderId,
  });

  override initData() {
    this.disposeOnUnmount(
      ...keepFresh(this, ['oilPayment'], this.expenditure),
      ...keepFresh(this, ['moneyMoved'], this.income),
    );
  }

  override renderView() {
    return (
      <TabPage
        titleBar={{ title: t('mine.myo_58' /* 交易明细 */), isShowGradient: true }}
        selected={this.selected}
        onSelect={action((key: 'income' | 'expenditure') => {
          this.selected = key;
        })}
        routes={[
          {
            key: 'income',
            title: t('mine.oil_24' /* 收入明细 */),
            content: <CommonList list={this.income} renderItem={renderTopUp} isMarginHorizontal={false} />,
          },
          {
            key: 'expenditure',
            title: t('mine.oil_26' /* 支出明细 */),
            content: <CommonList list={this.expenditure} renderItem={renderPayment} isMarginHorizontal={false} />,
          },
        ]}
      />
    );
  }
}

const renderTopUp = ({ item }: ListItem<OilTransferItem>) => <Row {...handleOilIncomeDetailedList(item, true)} />;

const renderPayment = ({ item }: ListItem<OilConsumeItem>) => (
  <Row {...handleOilExpenditureDetailedList(item, false)} />
);

function Row(row: ReturnType<typeof handleOilIncomeDetailedList>) {
  const { describe, transactionAmount, transactionTime, orderId = '', isIncome = false } = row;
  return (
    <OnceTouch style={styles.row} onPress={() => Actions.push('OilItemTransactionDetails', { orderId, isIncome })}>
      <View style={styles.line}>
        <Text style={styles.describe}>{describe}</Text>
        <Text style={styles.amount}>{transactionAmount}</Text>
      </View>
      <Text style={textStyles.note}>{transactionTime}</Text>
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s, paddingHorizontal: space.l, paddingVertical: space.m, backgroundColor: colors.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  describe: { ...textStyles.body, flex: 1 },
  amount: { ...textStyles.title, color: colors.themeText },
});
