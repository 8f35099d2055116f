import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { watchNavigation } from '@/shell/base/navigation';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { settings } from '@/shell/settings/settings';
import { askIfSignedByHand } from '@/stores/waybill/handSignature';
import { isSafeSource } from '@/utils/isSafeSource';
import { afterReading, type DocumentTickProps, TickStatus, toggled } from './documentTick';

export interface ContractHost extends DocumentTickProps {
  /** The bill code. */
  sysCode?: string;
  consignmentId?: string;
  /** Published goods have no contract of their own yet: the template is shown, and nothing is signed by hand. */
  findGoods?: boolean;
}

const agreements = () => BillReview.getAgreementService();

/** What a tap on the contract's name or its box leads to. */
export class ContractSteps {
  private readonly runner = new RequestRunner();
  private isShown = false;

  constructor(private readonly host: () => ContractHost) {}

  /** To be called when the card appears, and the returned function when it goes. A late answer then opens no page. */
  mount() {
    this.isShown = true;
    return () => {
      this.isShown = false;
      this.runner.hideLoading();
    };
  }

  read() {
    const { findGoods, sysCode } = this.host();
    if (findGoods) return this.openContract();
    const preview = () =>
      agreements().previewAgreementBySysCode({
        agreementTypeEnum: 'platformCarriertoDriverAgreement',
        sysCode,
        isFundCollectionTreaty: false,
      });
    this.ask(preview, (contract) => {
      if (contract?.isFake) this.openContract();
      else if (contract?.fileBase64Str) this.openContract(contract.fileBase64Str);
      else Toast.fail(t('appDriverHint:toast.getError' /* 获取失败 */));
    });
  }

  tick() {
    const { status, onChange, findGoods, consignmentId = '' } = this.host();
    if (settings.isForceReadAgreement && status === TickStatus.untouched) {
      return Toast.fail(t('appDriverHint:toast.pleaseReadContract' /* 请先阅读合同！ */));
    }
    if (findGoods || status === TickStatus.ticked) return onChange(toggled(status));
    const signingPage = async () =>
      (await ServerSettingStore.getTolvaDriverSign()) && {
        url: await agreements().getTolvaDriverSignUrl(consignmentId),
      };
    this.ask(signingPage, (page) => (page ? this.sign(page.url, consignmentId) : onChange(TickStatus.ticked)));
  }

  /** Opens this PDF, or the template if there is none. */
  private openContract(pdf?: string) {
    const { status, onChange, callBack } = this.host();
    const title = t('LoadingModal.ContractCard.row128' /* 货物运输合同 */);
    onChange(afterReading(status));
    callBack?.(false);
    if (pdf) Actions.push('DocumentPDF', { title, url: `data:application/pdf;base64,${pdf}` });
    else Actions.push('ConsignmentContract', { title, callBack: () => callBack?.(true) });
  }

  private sign(url: string | undefined, consignmentId: string) {
    if (!url || !isSafeSource(url))
      return Toast.fail(
        t('appDriverHint:toast.getHandwrittenSignatureError' /* 获取手写签名地址失败{{err}} */, { err: '' }),
      );
    const { onChange, callBack } = this.host();
    const check = {
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => askIfSignedByHand(consignmentId),
      dealResponse(isSigned: boolean) {
        if (!isSigned) return;
        onChange(TickStatus.ticked);
        callBack?.(true);
      },
    };
    const askWhether = () => void this.runner.run(() => check);
    callBack?.(false);
    Actions.push('SignNameWebview', {
      title: t('LoadingModal.ContractCard.row85' /* 手写签名 */),
      url,
      callBack: askWhether,
      // In a browser the client can't see whether the driver has signed on a page of another origin.
      onBack: askWhether,
    });
  }

  private ask<Result>(requestPromise: () => Promise<Result>, dealResponse: (result: Result) => void) {
    const loading = t('appDriverHint:toast.loading' /* 加载中··· */);
    const hasGoneOn = watchNavigation();
    const isWanted = () => this.isShown && !hasGoneOn();
    void this.runner.run(() => ({ loading, requestPromise, dealResponse, isWanted }));
  }
}
