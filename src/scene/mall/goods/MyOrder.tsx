import { OnceTouch, px2dp, radius, space, Toast } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { ListCard } from '@/components/cards/ListCard';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { Id, IntegralOrderItem } from '@/model/api';
import { ShopApi } from '@/net/services';
import { MallPicture } from '@/scene/mall/parts';
import { PointsStore } from '@/scene/mall/points/PointsStore';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { LiveList } from '@/shell/base/LiveList';
import { finishOrFail, type RequestPair } from '@/shell/base/RequestRunner';
import { textStyles, whiteCard } from '@/shell/base/theme';
import { captioned } from '@/utils/values';

const orders = () => ShopApi.getIntegralOrderService();

/** What the driver has exchanged his points for. */
export default class MyOrder extends BasePage {
  private readonly list = new LiveList({
    request: ({ skipCount, maxResultCount }) => orders().getIntegralOrderList({ skipCount, maxResultCount }),
  });

  override initData() {
    this.disposeOnUnmount(...this.list.watch(this));
  }

  private cancel(integralOrderId: Id): RequestPair {
    const done = () => {
      Toast.success(t('appDriverHint:toast.cancelSuccess' /* 取消成功 */));
      this.list.refresh();
      PointsStore.load();
    };
    return {
      loading: t('appDriverHint:toast.canceling' /* 取消中... */),
      requestPromise: () => orders().cancelOrder({ integralOrderId }),
      dealResponse: done,
      async dealNoAnswer() {
        const order = await orders().getIntegralOrderById(integralOrderId);
        finishOrFail(order?.orderStatus === 'cancel', done);
      },
    };
  }

  override renderView() {
    return (
      <Page titleBar={{ title: t('MyOrder.row92' /* 我的订单 */) }} isScrolled={false}>
        <CommonList list={this.list} renderItem={this.renderItem} separator={null} estimatedItemSize={px2dp(160)} />
      </Page>
    );
  }

  private readonly renderItem = ({ item }: ListItem<IntegralOrderItem>) => (
    <ListCard card={<OrderCard order={item} />}>
      {item.orderStatus === 'waitPay' && (
        <CardButton text={t('MyOrder.row81' /* 取消订单 */)} request={() => this.cancel(item.id)} />
      )}
    </ListCard>
  );
}

const OrderCard = ({ order }: { order: IntegralOrderItem }) => (
  <OnceTouch style={styles.card} onPress={() => Actions.push('OrderDetail', { integralOrderId: order.id })}>
    <View style={styles.line}>
      <Text style={styles.name}>{order.goodsName}</Text>
      <Text style={textStyles.link}>{order.orderStatus_Text}</Text>
    </View>
    <View style={styles.line}>
      <MallPicture file={order.goodsPicture} style={styles.picture} />
      <View style={styles.facts}>
        <Text
          style={textStyles.body}
        >{`${t('MyOrder.row78-1' /* 实付积分： */)}${order.num ?? 0}${t('MyOrder.row78-2' /* 积分 */)}`}</Text>
        <Text style={textStyles.label}>{captioned(t('MyOrder.row79' /* 下单时间： */), order.creationTime)}</Text>
      </View>
    </View>
  </OnceTouch>
);

const styles = StyleSheet.create({
  card: { ...whiteCard, rowGap: space.m, paddingBottom: space.s },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  name: { ...textStyles.title, flex: 1 },
  picture: { width: px2dp(64), height: px2dp(64), borderRadius: radius.card },
  facts: { flex: 1, rowGap: space.s },
});
