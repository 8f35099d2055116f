import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import { t } from '@/i18n/I18nManager';
import type { CardForm } from '@/scene/pay/cards/CardForm';
import { cardProof } from '@/scene/pay/cards/cardProof';
import { addBankCard, updateBankCard } from '@/scene/pay/cards/cardRequests';
import type { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { openWallet } from '@/stores/wallet/openWallet';
import type { FormParams, Sending } from './channelForms';

interface Filled {
  form: CardForm;
  params: FormParams;
  page: Pick<BasePage, 'isOpen' | 'isVisible' | 'onceVisible' | 'close'>;
}

/** The request of a channel's form. What no row has filled is left out of it. */
export const sendCard = (sending: Sending, filled: Filled): RequestPair =>
  ({ open, add, edit })[sending.jobOf(filled.params)](sending, filled);

function open({ extras, isBinding }: Sending, { form, page }: Filled) {
  const body = {
    customerName: form.cardholder,
    certificateNo: form.idNo,
    lostPhone: form.lostPhone,
    bankAccount: form.cardNumber,
    bankName: form.bankName,
    pufaHouseBankCode: form.branchCode,
    bankCode: form.bankCode,
    payPassword: form.payPassword ? hex_md5(form.payPassword) : undefined,
    email: form.email || undefined,
    bankTypes: form.bankTypes,
    sex: form.sex?.id,
    ...extras?.(form),
  };
  return openWallet(body, () => {
    Toast.success(
      t(
        isBinding
          ? 'appDriverHint:toast.bindCardSuccess' /* 绑卡成功 */
          : 'appDriverHint:toast.openAccountSucess' /* 开户成功！ */,
      ),
    );
    AppEventEmitter.emit('bankList');
    page.close();
  });
}

const add = (_: Sending, { form, page }: Filled) =>
  addBankCard({ ...cardOf(form), cardType: 'personal', cityCode: form.city?.code }, { page });

const edit = ({ isExchange }: Sending, { form, params: { bankData, updateBank }, page }: Filled) =>
  updateBankCard({ ...cardOf(form), bankCardId: bankData?.id ?? '', pwd: cardProof() }, () => {
    Toast.success(
      t(
        isExchange
          ? 'appDriverHint:toast.updateBankSuccess' /* 更换银行卡成功 */
          : 'appDriverHint:toast.stores205' /* 修改成功！ */,
      ),
    );
    if (updateBank && !isExchange && page.isVisible) updateBank();
    else page.close('MainScreen');
  });

const cardOf = (form: CardForm) => ({
  holderName: form.cardholder,
  certificateNo: form.idNo,
  cardNumber: form.cardNumber,
  bankName: form.bankName,
  phoneNumber: form.lostPhone || undefined,
  openedBankNodeCode: form.branchCode,
  bankCode: form.bankCode,
  provinceCode: form.province?.provCode,
});
