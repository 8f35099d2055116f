import { Picture, px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { AppInfoStore } from '@/shell/settings/AppInfoStore';
import { settings } from '@/shell/settings/settings';
import { getVersionCode } from '@/shell/settings/versions';

/** The versions of client and platform, and how to reach the operator. */
export default class AboutUs extends BasePage {
  override renderView() {
    return (
      <Page titleBar={{ title: t('mine.ind_18' /* 关于我们 */) }} background={colors.white}>
        <View style={styles.head}>
          <Picture source={Images.about_me_logo} style={styles.logo} />
          <Text style={textStyles.label}>{`${t('mine.ind_22' /* APP版本号 */)}:${getVersionCode()}`}</Text>
          <Text style={textStyles.label}>{`${t('mine.ind_23' /* 系统版本号 */)}:${settings.sysVersion}`}</Text>
        </View>
        <Contact label={t('mine.ind_32' /* 微信公众号 */)} value={AppInfoStore.getWeixin()} />
        <Contact label={t('mine.ind_33' /* 公司邮箱 */)} value={AppInfoStore.getCompanyEmail()} />
        <Contact label={t('mine.ind_34' /* 公司地址 */)} value={AppInfoStore.getCompanyAddress()} />
      </Page>
    );
  }
}

const Contact = ({ label, value }: { label: string; value: string }) =>
  value ? (
    <View style={styles.contact}>
      <Text style={textStyles.label}>{label}</Text>
      <Text style={styles.value} selectable>
        {value}
      </Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  head: { alignItems: 'center', rowGap: space.s, paddingVertical: px2dp(36) },
  logo: { width: px2dp(50), height: px2dp(50), marginBottom: space.s, borderRadius: radius.card },
  contact: {
    minHeight: px2dp(44),
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: space.xl,
    marginHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  value: { ...textStyles.body, flex: 1, textAlign: 'right' },
});
