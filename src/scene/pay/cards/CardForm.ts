import { action, actionBound, observable, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { BankBranch, BankCardItem, BankCity, BankItem, BankProvince, BankType } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { Regular } from '@/shell/settings/Regular';
import { AuthStateStore } from '@/stores/certification/certification';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { maskedIdNo } from '@/utils/masks';
import { getCheckPayChannel } from './cardRequests';

export type TypedField =
  | 'cardholder'
  | 'idNo'
  | 'cardNumber'
  | 'bankName'
  | 'lostPhone'
  | 'payPassword'
  | 'confirmPayPassword'
  | 'email'
  | 'verifyCode';

interface Origin {
  /** The card that is changed. */
  card?: Partial<BankCardItem>;
  /** The holder is the person with whose name and ID number the wallet was opened. */
  isWalletHolder?: boolean;
}

interface Bank {
  /** The name of the branch, where the form asks for one. */
  name?: string;
  branchCode?: string;
  bankCode?: string;
}

/** What a driver tells a bank of himself and his card. Each screen creates one, and shows the rows that it needs. */
export class CardForm {
  @observable accessor cardNumber = '';
  /** The phone number that the bank has on record. */
  @observable accessor lostPhone = '';
  @observable accessor payPassword = '';
  @observable accessor confirmPayPassword = '';
  @observable accessor email = '';
  @observable accessor verifyCode = '';
  @observable accessor bankTypes: BankType | undefined;
  @observable accessor sex: { id: string; name: string } | undefined;
  @observable accessor province: BankProvince | undefined;
  @observable accessor city: BankCity | undefined;
  /** The platform checks name and ID number against the driver's papers, so he cannot change them. */
  @observable accessor isHolderLocked = false;
  @observableRef private accessor namedBank: Bank | undefined;
  @observable private accessor typedName: string | undefined;
  @observable private accessor typedIdNo: string | undefined;

  constructor(private readonly origin: Origin = {}) {
    const { card } = origin;
    this.cardNumber = card?.cardNumber ?? '';
    this.lostPhone = card?.loginNo ?? '';
  }

  get bankName() {
    return this.bank.name ?? '';
  }

  set bankName(name: string) {
    this.namedBank = { name };
  }

  get branchCode() {
    return this.bank.branchCode;
  }

  get bankCode() {
    return this.bank.bankCode;
  }

  /** The name that the driver has typed. Until then the known one, which may load only after the form has opened. */
  get cardholder() {
    const { card, isWalletHolder } = this.origin;
    const known = card?.holderName || card?.certificateName || (isWalletHolder && PayStore.userName);
    return this.typedName ?? (known || AuthStateStore.getRoleName());
  }

  set cardholder(text: string) {
    this.typedName = text;
  }

  get idNo() {
    const { card, isWalletHolder } = this.origin;
    const known = card?.certificateNo || (isWalletHolder && PayStore.idCardNo);
    return this.typedIdNo ?? (known || AuthStateStore.getRoleIDNo());
  }

  set idNo(text: string) {
    this.typedIdNo = text;
  }

  get shownIdNo() {
    return this.isHolderLocked ? maskedIdNo(this.idNo) : this.idNo;
  }

  get isIdNoValid() {
    return Regular.IDNoTip(this.idNo);
  }

  get isPwdEqual() {
    return this.payPassword === this.confirmPayPassword;
  }

  /** The bank that the driver has chosen. Until then that of the edited card, unless its number has changed. */
  private get bank(): Bank {
    const { cardNumber = '', bankName, openedBankNodeCode } = this.origin.card ?? {};
    if (this.namedBank) return this.namedBank;
    return this.cardNumber === cardNumber ? { name: bankName, branchCode: openedBankNodeCode || undefined } : {};
  }

  /** Asks the platform whether to lock the rows of the holder. If so, what the driver has typed there is dropped. */
  checkHolder() {
    inBackground(
      getCheckPayChannel(),
      action((isLocked) => {
        if (!isLocked) return;
        this.isHolderLocked = true;
        this.typedName = undefined;
        this.typedIdNo = undefined;
      }),
    );
  }

  @actionBound onChangeText(name: TypedField | 'sex' | 'bankTypes', text: string, index?: number | string) {
    if (name === 'sex') this.sex = PickerDataStore.sexList[Number(index)];
    else if (name === 'bankTypes') this.bankTypes = text as BankType;
    else this[name] = text;
  }

  @action clearCard() {
    this.cardNumber = '';
    this.lostPhone = '';
    this.namedBank = undefined;
  }

  readonly chooseBranch = () =>
    Actions.push('ChooseBankName', {
      chooseBack: action(({ branchName, branchNo }: BankBranch) => {
        this.namedBank = { name: branchName, branchCode: branchNo };
      }),
    });

  readonly chooseBank = () =>
    Actions.push('ChooseBankName', {
      isMS: true,
      chooseBack: action(({ bank_name, bank_no }: BankItem) => {
        this.namedBank = { name: bank_name, bankCode: bank_no };
      }),
    });

  readonly chooseProvince = () =>
    Actions.push('ChooseBankAddress', {
      chooseBack: action((province: BankProvince) => {
        this.province = province;
        this.city = undefined;
      }),
    });

  readonly chooseCity = () => {
    if (!this.province) return void Toast.fail(t('labels.bankProvinceFirst' /* 请先选择开户行省份 */));
    Actions.push('ChooseBankAddress', {
      proviceCode: this.province.provCode,
      chooseBack: action((city: BankCity) => {
        this.city = city;
      }),
    });
  };
}
