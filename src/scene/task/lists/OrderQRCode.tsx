import { px2dp, radius, space } from 'orvik-app-basic-module';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/components/Page';
import { QRCode } from '@/components/QRCode';
import { barOnTheme } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { saveToAlbum } from '@/platform/album';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { savePicture } from '@/shell/helpers/savePicture';
import { captioned } from '@/utils/values';

/** The pick-up order that a driver shows at the gate. It needs no network. */
export default class OrderQRCode extends BasePage<SceneProps<'OrderQRCode'>> {
  private readonly card = createRef<View>();
  private isSaving = false;

  private readonly saveQrToDisk = async () => {
    const card = this.card.current;
    if (this.isSaving || !card) return;
    this.isSaving = true;
    await savePicture(() => saveToAlbum(card, this.props.item.billCode || t('task.acc_269' /* 提单二维码 */)));
    this.isSaving = false;
  };

  override renderView() {
    const { shipperName, pickUpQrCode, billCode } = this.props.item;
    return (
      <Page
        background={colors.theme}
        titleBar={{
          ...barOnTheme,
          title: t('task.acc_269' /* 提单二维码 */),
          rightTitle: t('task.ord_60' /* 保存到手机 */),
          onRight: this.saveQrToDisk,
        }}
      >
        <View style={styles.frame}>
          <View ref={this.card} collapsable={false} style={styles.card}>
            <Text style={styles.shipper}>{shipperName}</Text>
            <Text style={styles.badge}>{t('task.ord_66' /* 已认证 */)}</Text>
            <QRCode
              value={pickUpQrCode ?? ''}
              size={Math.round(px2dp(166))}
              label={t('task.acc_269' /* 提单二维码 */)}
            />
            <Text style={styles.number}>{captioned(t('task.ord_74' /* 提单号： */), pickUpQrCode)}</Text>
            <Text style={styles.number}>{captioned(t('task.ord_75' /* 运单号： */), billCode)}</Text>
          </View>
        </View>
        <Text style={styles.hint}>{t('task.ord_80' /* 提单二维码，进场时用于核验信息 */)}</Text>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  // The frame has the round corners, and not the card: in the JPEG that is saved of the card they would turn black.
  frame: { marginTop: px2dp(50), marginHorizontal: px2dp(30), borderRadius: radius.card, overflow: 'hidden' },
  card: {
    alignItems: 'center',
    rowGap: space.s,
    paddingHorizontal: space.l,
    paddingVertical: px2dp(30),
    backgroundColor: colors.white,
  },
  shipper: { ...textStyles.title, textAlign: 'center' },
  badge: {
    ...textStyles.body,
    paddingHorizontal: space.s,
    borderRadius: radius.sheet,
    overflow: 'hidden',
    color: colors.onTheme,
    backgroundColor: colors.theme,
  },
  number: { ...textStyles.body, textAlign: 'center' },
  hint: { ...textStyles.title, margin: space.xl, textAlign: 'center', color: colors.onTheme },
});
