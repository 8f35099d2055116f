import { OnceTouch, px2dp, radius, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PageSize } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { IntegralRecordItem } from '@/model/api';
import { ShopApi } from '@/net/services';
import { allActivities } from '@/scene/mall/activities/activities';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { LiveList } from '@/shell/base/LiveList';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { colors, textStyles } from '@/shell/base/theme';
import { AuthStateStore } from '@/stores/certification/certification';
import { PointsPage } from './PointsPage';
import { PointsStore } from './PointsStore';

/** The driver's points, and where they came from and went. */
export default class PointsDetails extends BasePage {
  private readonly activities = new NeededRecord(allActivities);

  private readonly records = new LiveList({
    pageSize: PageSize.usual,
    request: ({ skipCount, maxResultCount }) => {
      if (skipCount === 0) this.loadHead();
      const driverId = AuthStateStore.getRoleId();
      return ShopApi.getIntegralService().getIntegralListByDriverId({ driverId, skipCount, maxResultCount });
    },
  });

  override initData() {
    this.disposeOnUnmount(...this.records.watch(this));
  }

  private loadHead() {
    PointsStore.load();
    this.activities.load();
  }

  private readonly clickSignIn = () => Actions.push('SignInToReceivePoints', { callBack: this.records.refresh });

  override renderView() {
    const isShowSignIn = this.activities.value?.some(({ node }) => node === 'signIn');
    return (
      <PointsPage
        titleBar={{
          title: t('PointsDetails.row84-1' /* 积分详情 */),
          rightTitle: t('PointsDetails.row84-2' /* 积分商城 */),
        }}
        picture={Images.shop.points_detail_bg}
        label={t('PointsDetails.row87' /* 我的积分 */)}
        note={`${t('PointsDetails.row100' /* 本月已赚积分 */)} ${PointsStore.monthScore}`}
        link={isShowSignIn && <SignInButton onPress={this.clickSignIn} />}
        isScrolled={false}
      >
        <CommonList list={this.records} renderItem={renderRecord} estimatedItemSize={px2dp(64)} style={styles.list} />
      </PointsPage>
    );
  }
}

const SignInButton = ({ onPress }: { onPress(): void }) => (
  <OnceTouch style={styles.reach} onPress={onPress}>
    <View style={styles.button}>
      <Text style={textStyles.body}>{t('PointsDetails.row90' /* 签到领积分 */)}</Text>
    </View>
  </OnceTouch>
);

function renderRecord({ item: { sourceFrom, creationTime, scoreAddType, num } }: ListItem<IntegralRecordItem>) {
  const isIncome = scoreAddType === 'income';
  return (
    <View role="listitem" style={styles.record}>
      <View style={styles.texts}>
        <Text style={textStyles.body}>{sourceFrom}</Text>
        <Text style={textStyles.note}>{creationTime}</Text>
      </View>
      <Text style={[textStyles.title, isIncome && styles.income]}>{isIncome ? `+${num ?? 0}` : num}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  reach: { justifyContent: 'center', minHeight: 44 },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: px2dp(102),
    minHeight: px2dp(32),
    paddingHorizontal: space.m,
    borderRadius: radius.sheet,
    backgroundColor: colors.white,
  },
  list: {
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  record: { flexDirection: 'row', alignItems: 'center', columnGap: space.m, padding: space.m },
  texts: { flex: 1, rowGap: space.xs },
  income: { color: colors.themeText },
});
