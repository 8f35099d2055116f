import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { CardButton } from '@/components/buttons/CardButton';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { handleOfferCardData } from '@/components/cards/data/consignmentCards';
import { LIST_CARD_HEIGHT, ListCard } from '@/components/cards/ListCard';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { mayTransfer } from '@/scene/goods/mayTransfer';
import { BasePage } from '@/shell/base/BasePage';
import type { PagePlace } from '@/shell/base/PagePlace';
import { AuthStateStore } from '@/stores/certification/certification';
import { EntrustList } from './EntrustList';
import type { SearchedElsewhere } from './receiptLists';

interface EntrustProps extends SearchedElsewhere<EntrustList> {
  receiptPage: Pick<PagePlace, 'isVisible'>;
}

/** The waybills that a carrier has assigned to the driver. */
export default class EntrustPage extends BasePage<EntrustProps> {
  private readonly list = this.props.list ?? new EntrustList(this);

  override initData() {
    this.disposeOnUnmount(...this.list.watch(this.props.receiptPage));
  }

  override renderView() {
    return (
      <CommonList
        list={this.list}
        isShowSearch={!this.props.list}
        placeholder={t('receipt.ent_270' /* 请输入关键词进行搜索 */)}
        renderItem={this.renderWaybill}
        separator={null}
        estimatedItemSize={LIST_CARD_HEIGHT}
        emptyView={this.renderEmpty}
        testID="offers"
      />
    );
  }

  private readonly renderWaybill = ({ item: waybill }: ListItem<ConsignmentDetail>) => {
    const { list } = this;
    const open = () => list.skipDetail(waybill);
    return (
      <ListCard card={<CarrierCard item={handleOfferCardData(waybill)} onPress={open} />}>
        {mayTransfer(waybill) ? (
          <CardButton
            type="themed"
            text={t('ReceiptPage.EntrustPage.transferOrder' /* 转单 */)}
            onClick={() => list.transfer(waybill)}
          />
        ) : (
          <CardButton text={t('ReceiptPage.EntrustPage.refuse' /* 拒绝 */)} onClick={() => list.clickReject(waybill)} />
        )}
        <CardButton
          type="main"
          text={t('ReceiptPage.tabName' /* 接单 */)}
          onClick={() => AuthStateStore.isReject() && open()}
        />
      </ListCard>
    );
  };

  private readonly renderEmpty = () => (
    <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Entrust_Data, onClick: this.list.onRefresh }} />
  );
}
