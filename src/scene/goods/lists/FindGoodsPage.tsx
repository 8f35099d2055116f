import type { ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Chips } from '@/components/Chips';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { handleRobOrderCardData } from '@/components/cards/data/consignmentCards';
import { ListCard } from '@/components/cards/ListCard';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { t } from '@/i18n/I18nManager';
import type { ScrambleOrder } from '@/model/api';
import testIds from '@/model/testIds.json';
import { ScanButton } from '@/scene/goods/scan/ScanButton';
import { BasePage } from '@/shell/base/BasePage';
import { colors } from '@/shell/base/theme';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { FilteredList } from './FilteredList';
import { GoodsList } from './GoodsList';
import type { SearchedElsewhere } from './receiptLists';

/** The goods that shippers have published. The functions for its list are created once: no row is drawn in vain. */
export default class FindGoodsPage extends BasePage<SearchedElsewhere<GoodsList>> {
  private readonly list = this.props.list ?? new GoodsList();

  override initData() {
    this.disposeOnUnmount(...this.list.watch(this));
  }

  override renderView() {
    const { list } = this;
    const { sourceType, orderType } = list.filter;
    return (
      <FilteredList
        list={list}
        isShowSearch={!this.props.list}
        placeholder={t('ReceiptPage.FindGoodsPage.row416' /* 搜索 */)}
        filterTitle={t('ReceiptPage.FindGoodsPage.row342' /* 筛选 */)}
        chips={
          <>
            <Chips chips={list.kinds} selected={sourceType} onSelect={(sourceType) => list.choose({ sourceType })} />
            <View style={styles.divider} />
            <Chips chips={list.sortings} selected={orderType} onSelect={(orderType) => list.choose({ orderType })} />
          </>
        }
        renderItem={this.renderOrder}
        emptyView={this.renderEmpty}
        besideDays={<ScanButton />}
        testID="goods"
      />
    );
  }

  private readonly renderOrder = ({ item: order, index }: ListItem<ScrambleOrder>) => {
    const { list } = this;
    const open = () => list.open(order);
    return (
      <ListCard card={<CarrierCard item={handleRobOrderCardData(order)} onPress={open} />}>
        {list.canTransfer(order) && (
          <CardButton
            type="themed"
            text={t('ReceiptPage.FindGoodsPage.row275' /* 转单 */)}
            onClick={() => list.open(order, { transferOrder: true })}
          />
        )}
        {FindGoodsUtils.isShowAppointment(order) && (
          <CardButton
            type="main"
            text={FindGoodsUtils.getButtonText(order)}
            testID={`${testIds.TestReceipt.robOrderButton}-${index}`}
            onClick={open}
          />
        )}
        {order.isOnlyShowOrder ? (
          <CardButton
            type="main"
            text={t('ReceiptPage.FindGoodsPage.row316' /* 拨打电话 */)}
            onClick={() => list.call(order)}
          />
        ) : null}
      </ListCard>
    );
  };

  private readonly renderEmpty = () => (
    <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Find_Data, onClick: this.list.refreshList }} />
  );
}

const styles = StyleSheet.create({ divider: { height: 1, backgroundColor: colors.separator } });
