import { action, observable } from 'mobx';
import { Picture, px2dp, px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { balanced, colors, textStyles } from '@/shell/base/theme';
import { NOT_KNOWN } from '@/utils/values';

/** The driver's place in the queue for loading. It only informs: he may go on at any time. */
export default class LineUpPage extends BasePage<SceneProps<'LineUpPage'>> {
  @observable private accessor count: number | string = NOT_KNOWN;

  override fetchData() {
    inBackground(
      BillReview.getConsignmentService().getLineUpNum(this.props.id),
      action((count) => {
        this.count = count ?? 0;
      }),
    );
  }

  renderView() {
    const skip = (
      <ButtonRow>
        <BottomButton type="main" text={t('task.lin_48' /* 跳过 */)} onClick={this.skip} />
      </ButtonRow>
    );
    return (
      <Page titleBar={{ title: t('task.lin_32' /* 装货排队 */) }} bottom={skip}>
        <View style={styles.ticket}>
          <Picture source={Images.common.line_up} style={styles.paper} resizeMode="stretch" />
          <View style={styles.edge} />
          <View style={styles.status}>
            <Picture source={Images.right} style={styles.icon} />
            <Text style={textStyles.heading}>{t('task.lin_36' /* 排队成功 */)}</Text>
          </View>
          <Text style={styles.text}>
            {this.props.shipperName}
            {t('task.lin_38' /* 装货中心 */)}
          </Text>
          <DashedLine />
          <View>
            <Text style={styles.count}>{this.count}</Text>
            <Text style={styles.text}>{t('task.lin_42' /* 当前排队 */)}</Text>
          </View>
          <DashedLine />
          <Text style={[styles.text, textStyles.note]}>
            {t('task.lin_45' /* 当前货物流量较大，请依次排队，按顺序进行装货 */)}
          </Text>
        </View>
      </Page>
    );
  }

  private readonly skip = () => {
    this.close();
    this.props.callBack?.();
  };
}

const DashedLine = () => <Picture source={Images.common.dashed_line} style={styles.dashes} resizeMode="stretch" />;

const styles = StyleSheet.create({
  ticket: { minHeight: px2dp(380), margin: space.l, alignItems: 'center', justifyContent: 'space-evenly' },
  paper: { position: 'absolute', width: '100%', height: '100%' },
  edge: { position: 'absolute', top: 0, width: '100%', height: 6, borderRadius: 3, backgroundColor: colors.theme },
  status: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  icon: { width: px2dp(24), height: px2dp(24) },
  text: { ...textStyles.body, ...balanced, paddingHorizontal: space.l, textAlign: 'center' },
  count: { fontSize: px2sp(56), fontWeight: 'bold', textAlign: 'center', color: colors.themeText },
  dashes: { width: px2dp(305), height: 1 },
});
