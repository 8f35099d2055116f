import { action, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { OnceTouch, radius, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { ChipPanel, Chips } from '@/components/Chips';
import { handleOrderinfo } from '@/components/cards/data/infoRows';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { FilterPill } from '@/components/FilterPill';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { BalanceTradeTypeEnum, PaymentItem } from '@/model/api';
import { ETransactionStatus } from '@/model/BillEnums';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { colors, textStyles } from '@/shell/base/theme';
import { balanceText } from '@/shell/settings/NumberFormat';
import { Ledger, readEntry, tradeTypeChips } from './Ledger';
import { statusColor } from './Receipt';

/** The wallet's ledger, by month and trade type. */
export default class BalanceList extends BasePage {
  private readonly ledger = new Ledger();
  @observable private accessor isChoosingType = false;

  override initData() {
    this.disposeOnUnmount(...this.ledger.watch(this));
  }

  override renderView() {
    const chips = tradeTypeChips();
    const { tradeType } = this.ledger.filter;
    return (
      <Page titleBar={{ title: t('mine.details' /* 明细 */) }} background={colors.white} isScrolled={false}>
        <CommonList
          list={this.ledger}
          endView={
            <FilterPill
              title={t('labels.chooseLedgerKind' /* 选择交易类型 */)}
              chosen={chips.find(({ value }) => value === tradeType && value !== 'none')?.title}
              isOpen={this.isChoosingType}
              onPress={this.askType}
            />
          }
          header={this.renderTotals}
          isShowEmptyWithHeader
          renderItem={renderEntry}
          emptyView={this.renderEmpty}
        />
        {this.isChoosingType && (
          <ChipPanel onClose={this.closePanel}>
            <Chips
              title={t('labels.chooseLedgerKind' /* 选择交易类型 */)}
              chips={chips}
              selected={tradeType}
              onSelect={this.chooseType}
            />
          </ChipPanel>
        )}
      </Page>
    );
  }

  private readonly askType = action(() => {
    this.isChoosingType = true;
  });

  private readonly closePanel = action(() => {
    this.isChoosingType = false;
  });

  private readonly chooseType = (tradeType: BalanceTradeTypeEnum) => {
    this.closePanel();
    this.ledger.clearAndFilter({ tradeType });
  };

  private readonly renderEmpty = () => (
    <EmptyStateView
      defaultConfig={{
        type: EmptyStateEnum.No_Data,
        // Names the month: on the 1st the driver may look for yesterday's withdrawal, which is in the month before.
        title: t(
          this.ledger.reachesPresent
            ? 'labels.emptyLedgerThisMonth' /* 本月暂无明细 */
            : 'labels.emptyLedgerInMonth' /* 该月暂无明细 */,
        ),
        onClick: this.ledger.refresh,
      }}
    />
  );

  private readonly renderTotals = () => <Totals ledger={this.ledger} />;
}

const Totals = observer(({ ledger: { totals } }: { ledger: Ledger }) =>
  totals ? (
    <View style={styles.totals}>
      <Text style={textStyles.label}>{t('labels.totalIncome' /* 收入： */) + balanceText(totals.InMoney ?? 0)}</Text>
      <Text style={textStyles.label}>{t('labels.totalExpense' /* 支出： */) + balanceText(totals.OutMoney ?? 0)}</Text>
    </View>
  ) : null,
);

function renderEntry({ item }: ListItem<PaymentItem>) {
  const { kind, amount } = readEntry(item);
  const status = item.transactionStatus_Text;
  return (
    <OnceTouch style={styles.entry} onPress={() => openEntry(item)}>
      <View style={styles.line}>
        <Text style={textStyles.body}>{kind}</Text>
        <Text style={[styles.amount, amount.startsWith('+') && styles.income]}>{amount}</Text>
      </View>
      <View style={styles.line}>
        <Text style={textStyles.note}>{item.createTime_str}</Text>
        {status !== ETransactionStatus.成功 && (
          <Text style={[textStyles.note, { color: statusColor(status) }]}>{status}</Text>
        )}
      </View>
    </OnceTouch>
  );
}

function openEntry(item: PaymentItem) {
  const { kind, amount, isRecharge, isWithdrawal } = readEntry(item);
  if (isRecharge) return Actions.push('RechargeDetail', { item });
  const { dataSourceId: id } = item;
  const payData = [{ title: kind, value: amount }, ...handleOrderinfo(item)];
  Actions.push('BillReceivablesDetails', { OrganizationCode: id, id, isFromBalanceList: true, payData, isWithdrawal });
}

const styles = StyleSheet.create({
  totals: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space.xl,
    padding: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.page,
  },
  entry: { paddingVertical: space.m, rowGap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: space.s },
  amount: textStyles.heading,
  income: { color: colors.themeText },
});
