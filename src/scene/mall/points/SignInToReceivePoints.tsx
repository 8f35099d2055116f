import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { DateFormat, endOfMonth, formatDate, partsOf, today } from 'orvik-app-basic-module/dates';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { MissingRecord } from '@/components/MissingRecord';
import { t } from '@/i18n/I18nManager';
import { WHOLE_LIST } from '@/net/endpoint';
import { ShopApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { finishOrFail, type RequestPair } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { AuthStateStore } from '@/stores/certification/certification';
import { calendarOf } from './calendar';
import { PointsPage } from './PointsPage';
import { PointsStore } from './PointsStore';

const weekdays = ([1, 2, 3, 4, 5, 6, 7] as const).map((day) => `scene.sig_48_${day}` as const);

/** The driver signs in for points once a day. The platform decides whether he still can today. */
export default class SignInToReceivePoints extends BasePage<SceneProps<'SignInToReceivePoints'>> {
  private readonly calendar = new NeededRecord(thisMonth);

  override fetchData() {
    PointsStore.load();
    this.calendar.load();
  }

  private readonly signIn = (): RequestPair => {
    const done = () => {
      this.props.callBack?.();
      this.fetchData();
    };
    return {
      loading: t('appDriverHint:toast.signining' /* 签到中... */),
      requestPromise: () => ShopApi.getIntegralService().driverSignIn(),
      dealResponse: done,
      async dealNoAnswer() {
        const { days } = await thisMonth();
        finishOrFail(days[partsOf(today())[2] - 1]?.isSign, done);
      },
    };
  };

  private readonly clickPointsRule = () =>
    Actions.push('ActivityDetail', { node: 'signIn', title: t('SignInToReceivePoints.row114' /* 积分规则说明 */) });

  override renderView() {
    const { missing, value } = this.calendar;
    return (
      <PointsPage
        titleBar={{
          title: t('SignInToReceivePoints.row122_1' /* 签到领积分 */),
          rightTitle: t('SignInToReceivePoints.row122_2' /* 积分商城 */),
        }}
        picture={Images.shop.claim_points_bg}
        label={t('SignInToReceivePoints.row125' /* 我的积分 */)}
        link={
          <OnceTouch style={styles.rules} onPress={this.clickPointsRule}>
            <Text style={styles.link}>{t('SignInToReceivePoints.row133' /* 积分规则说明 */)}</Text>
          </OnceTouch>
        }
        bottom={<SubmitButton text={t('SignInToReceivePoints.row172' /* 立即签到 */)} request={this.signIn} />}
      >
        <View style={styles.panel}>
          <View style={styles.heading}>
            <Text style={textStyles.title}>{t('SignInToReceivePoints.row141' /* 签到日历 */)}</Text>
            <Text
              style={textStyles.label}
            >{`${t('SignInToReceivePoints.row142' /* 本月获得积分： */)}${PointsStore.monthScore}`}</Text>
          </View>
          <Text style={styles.month}>{formatDate(today(), DateFormat.month)}</Text>
          <View style={styles.grid}>
            {weekdays.map((name) => (
              <View key={name} style={styles.cell}>
                <Text style={textStyles.label}>{t(name)}</Text>
              </View>
            ))}
          </View>
          {value ? <Days {...value} /> : missing && <MissingRecord {...missing} />}
        </View>
      </PointsPage>
    );
  }
}

async function thisMonth() {
  const month = today();
  const signIns = await ShopApi.getIntegralService().getIntegralListByDriverId({
    driverId: AuthStateStore.getRoleId(),
    starTime: formatDate(month, 'YYYY-MM-01'),
    endTime: formatDate(endOfMonth(month)),
    node: 'signIn',
    ...WHOLE_LIST,
  });
  return calendarOf(month, signIns?.items ?? []);
}

const Days = ({ blanks, days }: ReturnType<typeof calendarOf>) => (
  <View style={styles.grid}>
    <View style={{ width: `${blanks * COLUMN}%` }} />
    {days.map(({ dayNum, isSign }) => (
      <View key={dayNum} style={styles.cell} role="checkbox" aria-checked={isSign} aria-disabled accessible>
        <Picture source={isSign ? Images.shop.signed : Images.shop.no_sign} style={styles.mark} aria-hidden />
        <Text style={textStyles.body}>{dayNum}</Text>
      </View>
    ))}
  </View>
);

/** In per cent, just under a seventh: rounded up, the seventh day would fall into the next row. */
const COLUMN = 14.28;

const styles = StyleSheet.create({
  rules: { justifyContent: 'center', minHeight: 44 },
  link: { ...textStyles.body, color: colors.onTheme, textDecorationLine: 'underline' },
  panel: { ...whiteCard, marginTop: 0, margin: space.l },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  month: { ...textStyles.body, marginTop: space.m, textAlign: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${COLUMN}%`, alignItems: 'center', rowGap: px2dp(2), paddingTop: space.m },
  mark: { width: px2dp(26), height: px2dp(26) },
});
