import { space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { HtmlView } from '@/components/web/HtmlView';
import { t } from '@/i18n/I18nManager';
import { ShopApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';

/** What the operator has written about an activity; also the rules of signing in and of inviting. */
export default class ActivityDetail extends BasePage<SceneProps<'ActivityDetail'>> {
  private readonly activity = new NeededRecord(() => {
    const { activityId, node } = this.props;
    const service = ShopApi.getActivityService();
    return activityId ? service.getActivityDetail(activityId) : service.getActivityDetailByNode(node);
  });

  override fetchData() {
    this.activity.load();
  }

  override renderView() {
    const { missing, value } = this.activity;
    const title = this.props.title || t('ActivityDetail.row48' /* 活动详情 */);
    return (
      <Page titleBar={{ title }} background={colors.white} isScrolled={false}>
        {missing ? (
          <MissingRecord {...missing} />
        ) : (
          <View style={styles.text}>
            <HtmlView html={value?.details} title={title} />
          </View>
        )}
      </Page>
    );
  }
}

const styles = StyleSheet.create({ text: { flex: 1, paddingHorizontal: space.s } });
