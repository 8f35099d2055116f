import { px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { InfoRows } from '@/components/InfoRows';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { IntegralOrderItem } from '@/model/api';
import { ShopApi } from '@/net/services';
import { MallPicture } from '@/scene/mall/parts';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles, whiteCard } from '@/shell/base/theme';
import { balanceText } from '@/shell/settings/NumberFormat';

const rows = [
  ['OrderDetail.row44' /* 订单编号 */, 'orderCode'],
  ['OrderDetail.row45' /* 账号 */, 'driverMobileNo'],
  ['OrderDetail.row46' /* 下单时间 */, 'creationTime'],
  ['OrderDetail.row47' /* 商品名称 */, 'goodsName'],
  ['OrderDetail.row48' /* 兑换数量 */, 'goodsNum'],
  ['OrderDetail.row49' /* 商家名称 */, 'shopName'],
  ['OrderDetail.row50' /* 商家电话 */, 'shopMobile'],
  ['OrderDetail.row51' /* 商家地址 */, 'shopAddress'],
  ['OrderDetail.row52' /* 实付积分 */, 'num'],
  ['OrderDetail.row53' /* 额外价格 */, 'extMoney'],
] as const;

export default class OrderDetail extends BasePage<SceneProps<'OrderDetail'>> {
  private readonly order = new NeededRecord(() =>
    ShopApi.getIntegralOrderService().getIntegralOrderById(this.props.integralOrderId),
  );

  override fetchData() {
    this.order.load();
  }

  override renderView() {
    const { missing, value } = this.order;
    return (
      <Page titleBar={{ title: t('OrderDetail.row64' /* 订单详情 */) }}>
        {missing ? <MissingRecord {...missing} /> : <OrderFacts order={value ?? {}} />}
      </Page>
    );
  }
}

const OrderFacts = ({ order }: { order: Partial<IntegralOrderItem> }) => (
  <>
    <View style={styles.card}>
      <Text style={styles.status}>{order.orderStatus_Text}</Text>
      <View style={styles.goods}>
        <MallPicture file={order.goodsPicture} style={styles.picture} />
        <Text style={styles.name}>{order.goodsName}</Text>
      </View>
    </View>
    <View style={styles.card}>
      <InfoRows
        rows={rows.map(([title, field]) => ({
          title: t(title),
          value: field === 'extMoney' ? balanceText(order.extMoney) : order[field],
        }))}
      />
    </View>
  </>
);

const styles = StyleSheet.create({
  card: { ...whiteCard, marginHorizontal: space.l },
  status: { ...textStyles.link, textAlign: 'right' },
  goods: { flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  picture: { width: px2dp(80), height: px2dp(80), borderRadius: radius.card },
  name: { ...textStyles.title, flex: 1 },
});
