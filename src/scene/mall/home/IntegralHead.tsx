import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { CardButton } from '@/components/buttons/CardButton';
import { t } from '@/i18n/I18nManager';
import { Coin, largeFigure } from '@/scene/mall/parts';
import { PointsStore } from '@/scene/mall/points/PointsStore';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { Images } from '@/shell/base/Images';
import { textStyles, whiteCard } from '@/shell/base/theme';

/** The driver's points and level. */
export const IntegralHead = observer(() => {
  const { score, monthScore, level } = PointsStore;
  return (
    <View style={styles.head}>
      <Picture source={Images.shop.integral_top_img} style={styles.picture} aria-hidden />
      <View style={styles.card}>
        <View style={styles.line}>
          <Text style={textStyles.label}>{`${t('IntegralShop.IntegralHead41' /* 本月已赚积分 */)} ${monthScore}`}</Text>
          <Arrow />
        </View>
        <View style={[styles.line, styles.figures]}>
          <Text style={largeFigure} testID="score">
            {score}
          </Text>
          <Coin />
          <Text style={styles.level}>{level}</Text>
          <CardButton
            type="main"
            text={t('IntegralShop.IntegralHead63' /* 我的订单 */)}
            onClick={() => Actions.push('MyOrder')}
          />
        </View>
        <OnceTouch style={[styles.line, styles.details]} onPress={() => Actions.push('PointsDetails')}>
          <Text style={textStyles.link}>{t('IntegralShop.IntegralHead66' /* 积分详情 */)}</Text>
          <Arrow />
        </OnceTouch>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  head: { paddingTop: AppGlobal.StatusBarHeight + px2dp(24) },
  picture: { position: 'absolute', top: 0, width: '100%', height: AppGlobal.StatusBarHeight + px2dp(130) },
  card: { ...whiteCard, marginHorizontal: space.l, paddingBottom: 0 },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  // With enlarged texts the button moves below the level, so that the level does not wrap.
  figures: { flexWrap: 'wrap', justifyContent: 'flex-end' },
  level: { ...textStyles.body, flexGrow: 1 },
  details: { alignSelf: 'flex-end', minHeight: 44 },
});
