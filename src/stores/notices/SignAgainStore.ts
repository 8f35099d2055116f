import { action, computed, observable, observableRef } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { tellWithReason } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { LoadingStore } from '@/shell/modals/LoadingOverlay';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { LoginStore } from '@/stores/account/LoginStore';
import { findWaybill } from '@/stores/waybill/findWaybill';
import { askIfSignedByHand } from '@/stores/waybill/handSignature';
import { numberIs } from '@/utils/values';

const SUCCESS_SECONDS = 8;

/**
 * The contracts that the platform wants signed again. The driver is asked for one after the other. Until he has signed
 * them, their bill codes stay stored under his phone number.
 */
class ContractsToSign {
  @observableRef private accessor billCodes: readonly string[] = [];
  /** What the notice says after a failed try. */
  @observable private accessor failure = '';
  @observable private accessor isTried = false;

  @computed get isShowSignAgreementAgain() {
    return this.billCodes.length > 0;
  }

  @computed get tipsContent() {
    return (this.canBePutOff && this.failure) || t('labels.signAgain' /* 您与平台有需要重新补签的合同，请进行补签 */);
  }

  /**
   * True after a failed try: a signing service that is down must not keep the driver from his work. To leave the
   * signing page counts as a try, too, since nobody can tell whether it has loaded.
   */
  @computed get canBePutOff() {
    return this.isTried && !runnerOf('contract').isRunning;
  }

  /** Puts all contracts off until the next start, or a return after a longer absence. Then another one comes first. */
  readonly putOff = () => {
    const [first = '', ...others] = this.billCodes;
    store([...others, first]);
    this.ask();
  };

  handleSignAgreementAgain(billCode: string) {
    inBackground(readStored(), (stored) => this.keep([...this.billCodes, ...stored, billCode]));
  }

  /** Called when the driver opens a message about a waybill: a push about its contract may have been lost. */
  checkWaybill(sysCode: string) {
    inBackground(isStillNeeded(sysCode), (isNeeded) => {
      if (isNeeded === true) this.handleSignAgreementAgain(sysCode);
    });
  }

  /** Asks again for contracts that were put off, or left unsigned in an earlier run or login. */
  restore() {
    if (session.isOpen) inBackground(readStored(), (stored) => this.ask(...this.billCodes, ...stored));
  }

  /** Signs by hand or with one request, as the operator has chosen. */
  @action clickYes() {
    const [billCode = ''] = this.billCodes;
    this.isTried = true;
    const steps = async () => {
      const isByHand = await ServerSettingStore.getTolvaDriverSign();
      await (isByHand ? this.openSigningPage(billCode) : this.sign(billCode));
    };
    return this.run(billCode, steps, t('appDriverHint:toast.loading' /* 加载中··· */));
  }

  /** Asks the driver for these contracts. Without any, the notice goes away. */
  @action ask(...billCodes: readonly string[]) {
    const [before] = this.billCodes;
    this.billCodes = [...new Set(billCodes)].filter(Boolean);
    if (this.billCodes[0] === before) return;
    this.failure = '';
    this.isTried = false;
  }

  private keep(billCodes: readonly string[]) {
    this.ask(...billCodes);
    store(this.billCodes);
  }

  private async openSigningPage(billCode: string) {
    const waybill = await findWaybill(billCode).catch(
      naming('appDriverHint:toast.getOrderDetailError' /* 获取单据详情失败{{err}} */),
    );
    if (!waybill) return this.close(billCode);
    const { id } = waybill;
    const url = await findSigningPage(id).catch(
      naming('appDriverHint:toast.getHandwrittenSignatureError' /* 获取手写签名地址失败{{err}} */),
    );
    Actions.push('SignNameWebview', {
      title: t('components.sig_40' /* 手写签名 */),
      url,
      callBack: () => {
        this.setFailure();
        this.checkSignature(billCode, id);
      },
      // A browser does not tell whether the driver has signed on a page of another origin. Mostly he has not, and knows
      // it. So no failure is shown.
      onBack: () => this.checkSignature(billCode, id),
    });
  }

  private checkSignature(billCode: string, consignmentId: string) {
    LoadingStore.showLoading();
    const steps = async () => {
      if (await askIfSignedByHand(consignmentId)) await this.sign(billCode);
    };
    void this.run(billCode, steps).finally(() => LoadingStore.hideLoading());
  }

  private async sign(billCode: string) {
    this.setFailure();
    const reply = await BillReview.getAgreementService().signAgreementAgainByDriver({ sysCode: billCode });
    if (numberIs(reply?.code, 0)) return this.finish(billCode);
    this.setFailure(reply?.message);
    throw new Failure('refused');
  }

  private run(billCode: string, steps: () => Promise<void>, loading?: string) {
    const requestPromise = async () => {
      try {
        await steps();
      } catch (reason) {
        if (Failure.is(reason, 'dropped')) throw reason;
        // An earlier answer may have been lost: then the contract is signed, and can't be signed a second time.
        if ((await isStillNeeded(billCode)) === false) return this.finish(billCode);
        // Nothing is left to sign.
        if (Failure.is(reason, 'gone')) this.close(billCode);
        throw reason;
      }
    };
    return runnerOf('contract').run(() => ({ loading, requestPromise, dealResponse: () => {} }));
  }

  private finish(billCode: string) {
    Toast.success(t('appDriverHint:toast.contractSignSuccess' /* 合同签署成功 */), SUCCESS_SECONDS);
    this.close(billCode);
  }

  private close(billCode: string) {
    this.keep(this.billCodes.filter((other) => other !== billCode));
  }

  @action private setFailure(message?: string) {
    this.failure = message || t('components.sig_21' /* 重签合同失败，重新签署 */);
  }
}

const readStored = async () =>
  (await session.during(StorageUtil.getStringData(LoginStore.mobile).catch(() => ''))).split(',');

function store(billCodes: readonly string[]) {
  const { mobile } = LoginStore;
  void (billCodes.length > 0 ? StorageUtil.saveStringData(mobile, billCodes.join()) : StorageUtil.clearData(mobile));
}

/** Whether the platform wants the contract of this waybill signed again. Undefined if it does not answer. */
async function isStillNeeded(sysCode: string) {
  const check = BillReview.getAgreementService().diverBeginSignAgreementAgain({ sysCode });
  const answer = await session.during(check.catch(() => undefined));
  return answer?.needSign;
}

async function findSigningPage(consignmentId: string) {
  const url = await BillReview.getAgreementService().getTolvaDriverSignUrl(consignmentId);
  if (!url) throw new Failure('refused');
  return url;
}

/** For the `catch` of a step: tells the driver the platform's reason, and which step has failed. */
const naming = (text: TextKey) => (reason: unknown) => {
  const failure = Failure.of(reason);
  tellWithReason(failure, t(text, { err: '' }));
  throw failure;
};

export const SignAgainStore = new ContractsToSign();

session.register({ open: () => SignAgainStore.restore(), reset: () => SignAgainStore.ask() });
