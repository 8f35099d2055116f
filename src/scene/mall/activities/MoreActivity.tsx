import { px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { ActivityTile } from './ActivityTile';
import { enabledActivities } from './activities';

export default class MoreActivity extends BasePage {
  private readonly activities = new NeededRecord(enabledActivities);

  override fetchData() {
    this.activities.load();
  }

  override renderView() {
    const { missing, value = [] } = this.activities;
    return (
      <Page titleBar={{ title: t('scene.more_52' /* 更多活动 */) }}>
        {missing && <MissingRecord {...missing} />}
        <View style={styles.banners}>
          {value.map((activity) => (
            <ActivityTile key={activity.id} activity={activity} style={styles.banner} />
          ))}
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  banners: { rowGap: space.m, padding: space.l },
  banner: { width: '100%', height: px2dp(152), borderRadius: radius.card },
});
