import { action, observable } from 'mobx';
import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Switch } from '@/components/CommonRow/fields/Switch';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { StorageKeys } from '@/model/StorageKeys';
import { Push } from '@/platform/push';
import { StorageUtil } from '@/platform/StorageUtil';
import { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { colors, textStyles } from '@/shell/base/theme';

/** Switches the phone's notifications off and on. The hub's messages come either way. */
export default class JpushConfig extends BasePage {
  /** Not known until the storage has answered or the driver has chosen. */
  @observable private accessor isOn: boolean | undefined;

  override initData() {
    const show = action((stored: string) => {
      this.isOn ??= stored === '' || stored === 'open';
    });
    inBackground(StorageUtil.getStringData(StorageKeys.JPUSH_STATE_KEY), show);
  }

  override renderView() {
    const label = t('mine.ind_17' /* 初始化sdk推送 */);
    return (
      <Page titleBar={{ title: t('mine.ind_15' /* 推送设置 */) }}>
        <View style={styles.row}>
          <Text style={styles.label}>{label}</Text>
          <Switch label={label} value={this.isOn ?? true} onValueChange={(isOn) => this.turn(isOn)} />
        </View>
      </Page>
    );
  }

  @action private turn(isOn: boolean) {
    this.isOn = isOn;
    if (isOn) Push.resume();
    else Push.stop();
    void StorageUtil.saveStringData(StorageKeys.JPUSH_STATE_KEY, isOn ? 'open' : 'close');
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.xs,
    backgroundColor: colors.white,
  },
  label: { ...textStyles.body, flex: 1 },
});
