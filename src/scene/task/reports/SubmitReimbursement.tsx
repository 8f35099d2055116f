import { action, actionBound, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { CommonRow } from '@/components/CommonRow/CommonRow';
import { FormPage } from '@/components/CommonRow/FormPage';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/SubmitReimbursementFormConfig.json';
import { BillReview } from '@/net/services';
import { Images } from '@/shell/base/Images';
import { beforeSending, finishOrFail, type RequestPair, sayToCheck } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import type { OcrCall } from '@/stores/certification/OcrManager';
import { PhotoValues } from '@/stores/certification/PhotoValues';
import { cleanMoney, isDecimal } from '@/utils/cleanInput';
import { sum } from '@/utils/decimal';

type Amount = 'money' | 'taxRate' | 'taxMoney';

/** The driver claims the expenses of a delivered waybill with a photo of the voucher. */
export default class SubmitReimbursement extends FormPage<SceneProps<'SubmitReimbursement'>> {
  /** `money` is the tax, and `taxMoney` the total with it. */
  override readonly state = observable({ attachs: '', money: '', taxRate: '', taxMoney: '' });
  private readonly photoValues = new PhotoValues();
  readonly voucherPlaceholder = Images.newdriver.ic_dlysz_front;

  @actionBound onChangeImages(_imageKey: string, fileId: string) {
    this.state.attachs = fileId;
  }

  readonly ocrCall = action<OcrCall>((...[kind, invoice]) => {
    if (kind !== 'ReimbursementVoucher') return;
    const amount = printedSum(invoice.subtotal_amount);
    const money = printedSum(invoice.subtotal_tax);
    const total = sum(amount, money || 0);
    const read = { taxMoney: total && String(Number(total)), money };
    Object.assign(this.state, this.photoValues.take(read, this.state));
  });

  @actionBound private onChangeText(name: Amount, value: string) {
    this.state[name] = value;
  }

  private readonly isCanRequest = (next: () => void) => {
    if (this.state.attachs) next();
    else Toast.fail(t('appDriverHint:toast.uploadReimbursementVoucher' /* 请上传报销凭证 */));
  };

  private readonly submit = (): RequestPair<boolean> => {
    const { submitExpenseId, consignmentIdList, callBack } = this.props;
    const { attachs, taxRate, taxMoney, money } = this.state;
    const amounts = { taxRate: numberOf(taxRate), taxMoney: numberOf(taxMoney), money: numberOf(money) };
    const claim = { submitExpenseId, consignmentIdList, attachs, ...amounts };
    // Only a first claim could be filed twice. A claim that has an id replaces itself when it is sent again.
    const isFiled = async () => !submitExpenseId && (await hasClaim(consignmentIdList[0] ?? ''));
    const done = (wasFiled = false) => {
      // The toast tells the driver also if the list that shows the claim fails to reload.
      Toast.success(t('language.ind_24' /* 提交成功 */));
      if (wasFiled) sayToCheck();
      this.close();
      callBack?.();
    };
    return {
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: async () => {
        // The answer to an earlier claim may have been lost. The driver may then have left this page, and come back
        // from a list that has not been reloaded.
        const wasFiled = await beforeSending(isFiled());
        if (!wasFiled) await BillReview.getSubmitExpenseServiceProxy().createSubmitExpense(claim);
        return wasFiled;
      },
      dealResponse: done,
      dealNoAnswer: async () => finishOrFail(await isFiled(), done),
    };
  };

  override renderView() {
    const { isCanRequest, submit, onChangeText } = this;
    const options = { isCanRequest, submit, onChangeText, dealCatch() {} };
    return <CommonRow {...this.getPageOptions(options, config)} />;
  }
}

/** For goods without a tax the invoice has words or asterisks in place of the number. */
function printedSum(printed: unknown) {
  const typed = cleanMoney(String(printed ?? ''));
  return isDecimal(typed) ? typed : '';
}

/** The form's check has refused what is no number. */
const numberOf = (text: string) => (text ? Number(text) : null);

async function hasClaim(waybillId: string) {
  const waybill = await BillReview.getConsignmentService().getDetail(waybillId);
  return Boolean(waybill?.submiExpenseId);
}
