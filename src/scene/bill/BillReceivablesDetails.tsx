import { space } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PageSize } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { Page } from '@/components/Page';
import { DeliveryInfoCard } from '@/components/waybill/DeliveryInfoCard';
import { t } from '@/i18n/I18nManager';
import type { ReceiveMoneyItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { LiveList } from '@/shell/base/LiveList';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { cleanPlate } from '@/utils/cleanInput';
import { waybillsOf } from './BillList';
import { ReceivableCard } from './ReceivableCard';

type Props = SceneProps<'BillReceivablesDetails'>;

const waybillsOfPayer = ({ OrganizationCode: payerId, id: jsId }: Props) =>
  new LiveList<ReceiveMoneyItem>({
    request({ filter, skipCount, maxResultCount }) {
      const query = { payerId, jsId, key: cleanPlate(filter.key), skipCount, maxResultCount };
      return BillReview.getSettleAccountService().getDriverAppReceiveMoneyList(query);
    },
    events: ['newMessage', 'moneyMoved'],
    // A waybill that is paid in parts has a row for each part.
    keyOf: ({ consignmentCode, currentPayMoney }) => consignmentCode && `${consignmentCode} ${currentPayMoney}`,
    hasTwins: true,
  });

/** The platform sends these waybills all at once and can't search them, so the client filters them. */
const waybillsOfPayment = ({ OrganizationCode: jsId }: Props) =>
  new LiveList<ReceiveMoneyItem>({
    pageSize: PageSize.whole,
    async request({ filter }) {
      const answer = await waybillsOf(jsId);
      const key = cleanPlate(filter.key);
      return answer && { items: answer.items?.filter(({ plateNumber }) => String(plateNumber ?? '').includes(key)) };
    },
    events: ['moneyMoved'],
  });

/**
 * Shows the waybills that a payer still owes for, or those of one settlement. Opened from the ledger, it shows a
 * payment with the waybills that it was for.
 */
export default class BillReceivablesDetails extends BasePage<Props> {
  private readonly list = this.props.isFromBalanceList ? waybillsOfPayment(this.props) : waybillsOfPayer(this.props);
  private readonly isSettled = Boolean(this.props.id || this.props.isFromBalanceList);

  override initData() {
    this.disposeOnUnmount(...this.list.watch(this));
  }

  override renderView() {
    const { isFromBalanceList, payData, isWithdrawal } = this.props;
    const title = t(
      isWithdrawal
        ? 'labels.withdrawalDetails' /* 提现详情 */
        : this.isSettled
          ? 'BillReceivablesDetails.row108_1' /* 收款详情 */
          : 'BillReceivablesDetails.row108_2' /* 未收款详情 */,
    );
    return (
      <Page titleBar={{ title }} isScrolled={false}>
        {isFromBalanceList && (
          <View style={styles.payment}>
            <DeliveryInfoCard source={payData} isHideHeader />
            {!isWithdrawal && <Text style={styles.strip}>{t('BillReceivablesDetails.row101' /* 包含明细 */)}</Text>}
          </View>
        )}
        {!isWithdrawal && (
          <CommonList
            list={this.list}
            isShowSearch
            placeholder={t('components.sea_74' /* 请输入车牌号搜索 */)}
            renderItem={this.renderItem}
            emptyView={this.renderEmpty}
            separator={null}
          />
        )}
      </Page>
    );
  }

  private readonly renderItem = ({ item }: ListItem<ReceiveMoneyItem>) => (
    <ReceivableCard waybill={item} isSettled={this.isSettled} />
  );

  private readonly renderEmpty = () => (
    <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Bill_Data, onClick: this.list.refresh }} />
  );
}

const styles = StyleSheet.create({
  payment: { marginHorizontal: space.l },
  strip: { ...textStyles.label, paddingTop: space.m, textAlign: 'center' },
});
