import { action, computed, observable, observableRef } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { nameFailure } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { LoadingStore } from '@/shell/modals/LoadingOverlay';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { LoginStore } from '@/stores/account/LoginStore';
import { findWaybill } from '@/stores/waybill/findWaybill';
import { isSignedByHand } from '@/stores/waybill/handSignature';
import { numberIs } from '@/utils/values';

const SUCCESS_SECONDS = 8;

type Explain = (failure: Failure) => void;

/**
 * The contracts that the platform wants signed again. The first is asked for, then the next. Their bill codes stay stored
 * under the driver's phone until then.
 */
class ContractsToSign {
  @observableRef private accessor billCodes: readonly string[] = [];
  @observable private accessor failure = '';
  @observable private accessor isTried = false;

  @computed get isShowSignAgreementAgain() {
    return this.billCodes.length > 0;
  }

  @computed get tipsContent() {
    return this.failure || t('labels.signAgain' /* 您与平台有需要重新补签的合同，请进行补签 */);
  }

  /**
   * Once a try was in vain: a signing service that is down must not keep the driver from his work. To leave the signing
   * page counts, too, since nobody can tell whether it has loaded.
   */
  @computed get canBePutOff() {
    return this.isTried && !runnerOf('contract').isRunning;
  }

  /** Until the next start, or a return after a longer absence: all stay stored, and then another one has its turn. */
  readonly putOff = () => {
    const [first = '', ...others] = this.billCodes;
    store([...others, first]);
    this.ask();
  };

  handleSignAgreementAgain(billCode: string) {
    inBackground(readStored(), (stored) => this.keep([...this.billCodes, ...stored, billCode]));
  }

  /** What was pushed while the client was closed is lost, but the platform's message about the waybill has stayed. */
  checkWaybill(sysCode: string) {
    inBackground(isStillNeeded(sysCode), (isNeeded) => {
      if (isNeeded === true) this.handleSignAgreementAgain(sysCode);
    });
  }

  /** Asks again for what was put off, or what an earlier run or login has left unsigned. */
  restore() {
    if (session.isOpen) inBackground(readStored(), (stored) => this.ask(...this.billCodes, ...stored));
  }

  /** Signs by hand or with one request, as the operator has chosen. */
  @action clickYes() {
    const [billCode = ''] = this.billCodes;
    this.isTried = true;
    const steps = async () => {
      const isByHand = await session.during(ServerSettingStore.getTolvaDriverSign());
      await (isByHand ? this.openSigningPage(billCode) : this.sign(billCode));
    };
    return this.run(steps, t('appDriverHint:toast.loading' /* 加载中··· */));
  }

  /** Without bill codes nothing is asked for. */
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
    const waybill = await step(findWaybill(billCode), (failure) =>
      nameFailure(failure, t('appDriverHint:toast.getOrderDetailError' /* 获取单据详情失败{{err}} */, { err: '' })),
    );
    if (!waybill) return this.close(billCode);
    const { id } = waybill;
    const withoutPage = (failure: Failure) =>
      nameFailure(
        failure,
        t('appDriverHint:toast.getHandwrittenSignatureError' /* 获取手写签名地址失败{{err}} */, { err: '' }),
      );
    const request = BillReview.getAgreementService().getTolvaDriverSignUrl(id);
    const url = await session.during(request.catch(() => undefined));
    if (!url) return this.explainUnlessSigned(billCode, request, withoutPage);
    const check = (explain: () => void) => () => {
      LoadingStore.showLoading();
      void this.run(() => this.checkSignature(id, billCode, explain)).finally(() => LoadingStore.hideLoading());
    };
    Actions.push('SignNameWebview', {
      title: t('components.sig_40' /* 手写签名 */),
      url,
      callBack: check(() => this.fail()),
      // A browser does not tell whether he has signed on a page of another origin. Mostly he has not, and knows it.
      onBack: check(() => {}),
    });
  }

  private async checkSignature(id: string, billCode: string, explain: () => void) {
    const isSigned = await step(isSignedByHand(id), explain);
    return isSigned ? this.sign(billCode) : explain();
  }

  private async sign(billCode: string) {
    const request = BillReview.getAgreementService().signAgreementAgainByDriver({ sysCode: billCode });
    const reply = await session.during(request.catch(() => undefined));
    if (numberIs(reply?.code, 0)) return this.finish(billCode);
    return this.explainUnlessSigned(billCode, request, () => this.fail(reply?.message));
  }

  /**
   * After a failure. The contract may be signed already: then an answer was lost, and the platform refuses a second
   * signature.
   */
  private async explainUnlessSigned(billCode: string, request: Promise<unknown>, explain: Explain) {
    if ((await isStillNeeded(billCode)) === false) return this.finish(billCode);
    const failure = await request.then(() => new Failure('refused'), Failure.of);
    explain(failure);
    // Nothing is left to sign.
    if (failure.why === 'gone') this.close(billCode);
    // Of some refusals only the runner tells the driver.
    throw failure;
  }

  private finish(billCode: string) {
    Toast.success(t('appDriverHint:toast.contractSignSuccess' /* 合同签署成功 */), SUCCESS_SECONDS);
    this.close(billCode);
  }

  private close(billCode: string) {
    this.keep(this.billCodes.filter((other) => other !== billCode));
  }

  @action private fail(message?: string) {
    this.failure = message || t('components.sig_21' /* 重签合同失败，重新签署 */);
  }

  private run(steps: () => Promise<void>, loading?: string) {
    return runnerOf('contract').run(() => ({ loading, requestPromise: steps, dealResponse: () => {} }));
  }
}

const readStored = async () =>
  (await session.during(StorageUtil.getStringData(LoginStore.mobile).catch(() => ''))).split(',');

function store(billCodes: readonly string[]) {
  const { mobile } = LoginStore;
  void (billCodes.length > 0 ? StorageUtil.saveStringData(mobile, billCodes.join()) : StorageUtil.clearData(mobile));
}

/** Whether the platform wants the contract of this waybill signed again. Nothing when it does not say so. */
async function isStillNeeded(sysCode: string) {
  const check = BillReview.getAgreementService().diverBeginSignAgreementAgain({ sysCode });
  const answer = await session.during(check.catch(() => undefined));
  return answer?.needSign;
}

/** One request of the way. Its failure ends the way, and is explained unless the driver has logged out. */
async function step<Result>(request: Promise<Result>, explain: Explain) {
  const [end] = await session.during(Promise.allSettled([request]));
  if (end.status === 'fulfilled') return end.value;
  const failure = Failure.of(end.reason);
  explain(failure);
  throw failure;
}

export const SignAgainStore = new ContractsToSign();

session.register({ open: () => SignAgainStore.restore(), reset: () => SignAgainStore.ask() });
