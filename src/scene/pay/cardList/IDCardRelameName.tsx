import { Toast } from 'orvik-app-basic-module';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ImagePickerView } from '@/components/CommonRow/fields/ImagePickerView';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { PayCenter } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { AuthStateStore, DriverAuthStore, ShipownerAuthStore } from '@/stores/certification/certification';
import { getBankCards } from '@/stores/wallet/PayStore';

/** Has the platform hand the ID card of the driver's certification to the payment company once more. */
export default class IDCardRelameName extends BasePage {
  private readonly cards = new NeededRecord(getBankCards);

  override fetchData() {
    this.cards.load();
  }

  override renderView() {
    const { missing, value: [card] = [] } = this.cards;
    return (
      <Page
        titleBar={{ title: t('IDCardRelameName.bani24_1' /* 宝付实名信息 */) }}
        bottom={
          card?.canUpCertificateNoData && (
            <SubmitButton
              text={t('IDCardRelameName.bani24' /* 更新宝付实名信息 */)}
              request={() => this.upload(card.walletInfoId)}
            />
          )
        }
      >
        <ImagePickerView isEdit={false} isShowTitle={false} imageConfig={idCardSides()} />
        {missing && <MissingRecord {...missing} />}
      </Page>
    );
  }

  private upload(id: string): RequestPair {
    return {
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () => PayCenter.getWalletService().upLoadCertificateNoData({ id }),
      dealResponse: () => {
        Toast.success(t('appDriverHint:toast.uploadInfoSuccess' /* 上传身份证信息成功 */));
        this.close();
      },
    };
  }
}

function idCardSides() {
  const [driver, owner] = [DriverAuthStore.record, ShipownerAuthStore.record];
  const [face, back] = AuthStateStore.isDriverRole
    ? [driver?.idNoFaceURL, driver?.reverseOfIDCard]
    : [owner?.idNoFaceURL, owner?.idNoBackURL];
  return [
    {
      imageKey: 'face',
      imageUrl: face,
      bottomTitle: t('IDCardRelameName.idNoFaceURLBottomTitle' /* 身份证（人像面） */),
    },
    {
      imageKey: 'back',
      imageUrl: back,
      bottomTitle: t('IDCardRelameName.reverseOfIDCardBottomTitle' /* 身份证（国徽面） */),
    },
  ];
}
