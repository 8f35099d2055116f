import { px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { TitleBar } from '@/components/TitleBar';
import { HtmlView } from '@/components/web/HtmlView';
import { t } from '@/i18n/I18nManager';
import { ShopApi } from '@/net/services';
import { MallPicture } from '@/scene/mall/parts';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { extraMoney, renewed } from './prices';

export default class ShopDetails extends BasePage<SceneProps<'ShopDetails'>> {
  private readonly detail = new NeededRecord(() =>
    ShopApi.getIntegralMallService().integralGoods_Detail(this.props.item.id),
  );

  override initData() {
    this.reloadOn(['priceChanged'], () => this.detail.load());
  }

  override fetchData() {
    this.detail.load();
  }

  override renderView() {
    const { missing, value } = this.detail;
    const item = renewed(this.props.item, value);
    const points = `${item.exchangeIntegral ?? 0}${t('ShopDetails.row42' /* 积分 */)}`;
    const exchange = () => Actions.push('ConfirmOrder', { item });
    return (
      <Page
        isScrolled={false}
        bottom={<SubmitButton text={t('ShopDetails.row46' /* 立即兑换 */)} onClick={exchange} />}
      >
        <View style={styles.top}>
          <MallPicture file={item.goodsPicture} style={StyleSheet.absoluteFill} />
          <TitleBar
            leftImageStyle={styles.ink}
            rightTextStyle={textStyles.body}
            style={styles.bar}
            isShowTitleLine={false}
            rightTitle={t('ShopDetails.row33' /* 我的订单 */)}
            onRight={() => Actions.push('MyOrder')}
          />
        </View>
        <View style={styles.card}>
          <View style={styles.line}>
            <Text style={styles.priceLabel}>
              {t('ShopDetails.row41' /* 兑换价： */)}
              <Text style={styles.price}>{points + extraMoney(item.extMoney, t('ShopDetails.row43' /* 元 */))}</Text>
            </Text>
            <Text style={textStyles.note}>{`${t('ShopDetails.row45' /* 月销量： */)}${item.sellNumber ?? 0}`}</Text>
          </View>
          <Text style={textStyles.title}>{item.goodsName}</Text>
        </View>
        <View style={styles.introduction}>
          {missing ? <MissingRecord {...missing} /> : <HtmlView html={value?.goodsIntroduce} title={item.goodsName} />}
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  top: { height: AppGlobal.StatusBarHeight + px2dp(200) },
  // The title bar lies on the picture of the goods, which may have any colour.
  ink: { tintColor: colors.text },
  bar: { backgroundColor: 'rgba(255,255,255,0.5)' },
  card: { ...whiteCard, marginHorizontal: space.l, rowGap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  priceLabel: { ...textStyles.label, flex: 1 },
  price: { ...textStyles.heading, color: colors.alert },
  introduction: { ...whiteCard, flex: 1, marginHorizontal: space.l, marginBottom: space.m, padding: space.xs },
});
