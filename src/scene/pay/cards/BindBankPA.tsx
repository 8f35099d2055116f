import { action, observableRef } from 'mobx';
import { CommonRow } from '@/components/CommonRow/CommonRow';
import { FormPage } from '@/components/CommonRow/FormPage';
import type { PreBindCardInput, SpaBankCustomer } from '@/model/api';
import config from '@/model/forms/BindBankPAFormConfig.json';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { AuthStateStore } from '@/stores/certification/certification';
import { PayStore } from '@/stores/wallet/PayStore';
import { maskedIdNo } from '@/utils/masks';
import { CardForm } from './CardForm';
import { goOn } from './CardFormView';
import { addBankCard, cardRunner, preBindCard, sayPreBindFailed } from './cardRequests';

/** Gives an open wallet at Ping An its card: the bank sends a code, and that code binds it. */
export default class BindBankPA extends FormPage {
  readonly form = new CardForm();
  readonly runner = cardRunner();
  @observableRef private accessor customer: SpaBankCustomer | null | undefined;

  get memberName() {
    return this.customer?.custName || AuthStateStore.getRoleName();
  }

  get shownIdNo() {
    const held = this.customer?.idCode_Show;
    return held && !isWhole(held) ? held : maskedIdNo(this.idNo);
  }

  override fetchData() {
    inBackground(
      loadCustomer(),
      action((customer) => {
        this.customer = customer;
      }),
    );
  }

  override renderView() {
    const options = { isCanRequest: goOn, submit: this.preBind, onChangeText: this.form.onChangeText };
    return <CommonRow {...this.getPageOptions(options, config)} />;
  }

  /** The bank usually masks a part of the ID number. Then the number from the driver's certification is sent. */
  private get idNo() {
    const held = this.customer?.idCode_Show ?? '';
    return isWhole(held) ? held : AuthStateStore.getRoleIDNo();
  }

  private readonly preBind = () => {
    const { cardNumber, lostPhone: phoneNumber, bankName, branchCode = '' } = this.form;
    const card = { cardNumber, phoneNumber, bankName, openedBankNodeCode: branchCode };
    return preBindCard(card, this.isOpen, (answer) =>
      this.onceVisible(() => (answer.requestNo ? this.askForCode(card, answer.requestNo) : sayPreBindFailed(answer))),
    );
  };

  private askForCode(card: Required<PreBindCardInput>, firstRequestNo: string) {
    let requestNo = firstRequestNo;
    const bind = (verifyCode: string) =>
      addBankCard(
        { ...card, cardType: 'personal', holderName: this.memberName, certificateNo: this.idNo, requestNo, verifyCode },
        { page: this, onAdded: () => this.form.clearCard() },
      );
    Actions.push('SmsAuthentication', {
      params: card,
      onResent(newest) {
        requestNo = newest;
      },
      callBack: (code) => void this.runner.run(() => bind(code)),
    });
  }
}

const isWhole = (idNo: string) => /^\d+X?$/i.test(idNo);

async function loadCustomer() {
  if (!PayStore.walletId) await PayStore.getBalance();
  const { walletId } = PayStore;
  return walletId ? PayCenter.getSpaBankWalletService().getEJZBCustInformationQuery(walletId) : undefined;
}
