import { OnceTouch, Picture, px2dp, space, Toast } from 'orvik-app-basic-module';
import { now, partsOf } from 'orvik-app-basic-module/dates';
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { CommonCell } from '@/components/CommonCell';
import { Page } from '@/components/Page';
import { TitleBar } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { balanced, colors, headGradient, textStyles, whiteCard } from '@/shell/base/theme';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { AppInfoStore } from '@/shell/settings/AppInfoStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { callDialog } from './callDialog';

const questions = [
  'mine.cus_71' /* 找不到提货地址怎么办 */,
  'mine.cus_72' /* 如何用油卡加油 */,
  'mine.cus_73' /* 到卸货地无法完成卸货 */,
  'mine.cus_74' /* 运输过程中查不到轨迹 */,
  'mine.cus_75' /* 软件无法联网 */,
] as const;

/** The ways to reach the operator. Every frequent question is answered by the hotline. */
export default class CustomerServiceCenter extends BasePage {
  private readonly showCallModal = () =>
    this.showModal(callDialog(t('mine.customerServicePhone' /* 客服电话 */), AppInfoStore.getSerivceTel()));

  override renderView() {
    return (
      <Page>
        <View style={headGradient}>
          <TitleBar title={t('mine.cus_90' /* 客服中心 */)} style={styles.bar} isShowTitleLine={false} />
          <View style={styles.welcome}>
            <View style={styles.greeting}>
              <Text style={textStyles.heading}>{t('mine.cus_95' /* Hi~,有什么可以帮到您！ */)}</Text>
              <Text style={styles.today}>
                {t('labels.dayInBeijing' /* 今天是北京时间：{{year}}年{{month… */, dayInBeijing())}
              </Text>
            </View>
            <Picture source={Images.customer_service_center_icon} style={styles.illustration} resizeMode="contain" />
          </View>
        </View>
        <View style={[styles.card, styles.tiles]}>
          <Tile
            label={t('mine.cus_61' /* 电话客服 */)}
            icon={Images.telephone_customer_service}
            onPress={this.showCallModal}
          />
          <Tile label={t('mine.complaint' /* 投诉 */)} icon={Images.complaint} onPress={clickComplaint} />
          <Tile
            label={t('mine.fee_64' /* 在线反馈 */)}
            icon={Images.online_feedback}
            onPress={() => Actions.push('Feedback')}
          />
        </View>
        <View style={styles.card}>
          <Text role="heading" style={styles.cardTitle}>
            {t('mine.cus_70' /* 常见问题 */)}
          </Text>
          <CommonCell cellData={questions.map((key) => ({ labelText: t(key) }))} onPress={this.showCallModal} />
        </View>
      </Page>
    );
  }
}

const Tile = ({ label, icon, onPress }: { label: string; icon: ImageSourcePropType; onPress: () => void }) => (
  <OnceTouch style={styles.tile} onPress={onPress}>
    <Picture source={icon} style={styles.icon} />
    <Text style={styles.tileLabel}>{label}</Text>
  </OnceTouch>
);

function clickComplaint() {
  if (!requireLogin()) return;
  if (AuthStateStore.isDoAuth) Actions.push('ComplaintTabPage');
  else Toast.fail(t('appDriverHint:toast.pleaseFirstDataAuth' /* 请先进行资料认证! */));
}

function dayInBeijing() {
  const [year, month, day] = partsOf(now());
  return { year, month, day };
}

const styles = StyleSheet.create({
  bar: { backgroundColor: 'transparent' },
  welcome: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l, paddingVertical: space.s },
  greeting: { flex: 1, rowGap: space.s },
  today: { ...textStyles.note, ...balanced, color: colors.textSoft },
  illustration: { width: px2dp(110), height: px2dp(90) },
  card: { ...whiteCard, marginHorizontal: space.l, padding: 0, overflow: 'hidden' },
  cardTitle: { ...textStyles.heading, padding: space.l, paddingBottom: space.s },
  tiles: { flexDirection: 'row' },
  tile: { flex: 1, alignItems: 'center', rowGap: space.s, paddingVertical: space.l },
  icon: { width: px2dp(52), height: px2dp(52) },
  tileLabel: { ...textStyles.body, textAlign: 'center' },
});
