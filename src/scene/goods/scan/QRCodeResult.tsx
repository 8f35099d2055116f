import { Picture, px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';

/** Asks the driver to aim at the code again. */
export default class QRCodeResult extends BasePage {
  override renderView() {
    return (
      <Page titleBar={{ title: t('qrcode.qrc_33' /* 扫码结果 */) }} background={colors.white}>
        <View style={styles.middle}>
          <Picture source={Images.qrcode_result_icon} style={styles.picture} aria-hidden />
          <Text style={styles.text}>{t('qrcode.qrc_36' /* 请您对准二维码再扫一扫 */)}</Text>
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: px2dp(100) },
  picture: { width: px2dp(130), height: px2dp(130) },
  text: { ...textStyles.title, margin: space.xl, textAlign: 'center' },
});
