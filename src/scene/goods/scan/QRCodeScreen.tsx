import { Toast } from 'orvik-app-basic-module';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';
import { readOrderCode } from './orderCode';
import { QrScannerView } from './QrScannerView';

/** Reads an order's id from its QR code, and hands it to its opener once. */
export default class QRCodeScreen extends BasePage<SceneProps<'QRCodeScreen'>> {
  private hasRead = false;

  override renderView() {
    return (
      <Page titleBar={{ title: t('qrcode.qrc_67' /* 扫码界面 */) }} background={colors.black} isScrolled={false}>
        <QrScannerView onScanResult={this.take} isVisible={this.isVisible} />
      </Page>
    );
  }

  private readonly take = (text: string) => {
    if (this.hasRead || !this.isVisible) return;
    const code = readOrderCode(text);
    if (code === 'faulty') return Toast.fail(t('appDriverHint:toast.qrcode36' /* 二维码参数有误 */));
    if (code === 'foreign') return;
    this.hasRead = true;
    this.close();
    this.props.callBack?.(code.orderId);
  };
}
