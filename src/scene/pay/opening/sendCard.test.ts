import type { BankCardItem } from '@/model/api';
import { PayCenter } from '@/net/services';
import { CardForm } from '@/scene/pay/cards/CardForm';
import * as proof from '@/scene/pay/cards/cardProof';
import { Actions } from '@/shell/base/Actions';
import { AuthStateStore } from '@/stores/certification/certification';
import { type ChannelForm, cardToChange, channelForms, type FormParams, rowsFor } from './channelForms';
import { sendCard } from './sendCard';

type Scene = keyof typeof channelForms;

const typed: Record<string, string> = {
  lostPhone: '13900000000',
  cardNumber: '6228',
  bankName: 'typed bank',
  payPassword: '123456',
  email: 'a@b.cn',
  bankTypes: '其他银行',
};
const chosen = { branchName: 'branch', branchNo: 'B1', bank_name: 'bank', bank_no: 'K1', provCode: 'P1', code: 'C1' };

const page = { isOpen: () => true, isVisible: false, onceVisible() {}, close() {} };

/** What goes out when every row that the form shows is filled, but for the holder's. */
function sent(scene: Scene, params: FormParams) {
  jest.spyOn(AuthStateStore, 'getRoleName').mockReturnValue('王');
  jest.spyOn(AuthStateStore, 'getRoleIDNo').mockReturnValue('37');
  jest.spyOn(proof, 'cardProof').mockReturnValue('proof');
  jest
    .spyOn(Actions, 'push')
    .mockImplementation(((_: string, { chooseBack }: { chooseBack(row: object): void }) =>
      chooseBack(chosen)) as never);
  const requests: Record<string, unknown> = {};
  for (const method of ['open', 'addBankCard', 'updateBankCard'] as const) {
    jest.spyOn(PayCenter.getWalletService(), method).mockImplementation((async (body: object) => {
      requests[method] = body;
    }) as never);
  }
  const record: ChannelForm = channelForms[scene];
  const form = new CardForm({ card: cardToChange(record, params) });
  for (const row of rowsFor(record, record.jobOf(params))) {
    const { name = '', callBack } = 'choice' in row ? row.choice(form) : { ...row, callBack: undefined };
    if (callBack) callBack();
    else if (name in typed || name === 'sex') form.onChangeText(name as never, typed[name] ?? '', 0);
  }
  void sendCard(record, { form, params, page }).requestPromise();
  return requests;
}

const opening = {
  customerName: '王',
  certificateNo: '37',
  lostPhone: '13900000000',
  bankAccount: '6228',
  bankName: 'typed bank',
};
const branch = { bankName: 'branch', pufaHouseBankCode: 'B1' };
const password = { payPassword: 'e10adc3949ba59abbe56e057f20f883e' };
const legal = { enterprise_ChinaPay: { legalPerson: '王' } };
const atPF = { ...branch, ...password, email: 'a@b.cn', bankTypes: '其他银行' };

test.each<[Scene, object]>([
  ['OpenWalletPF', atPF],
  ['OpenWalletWS', {}],
  ['OpenWalletZX', { ...branch, ...password, ...legal }],
  ['OpenWalletJS', { ...branch, ...legal }],
  ['OpenWalletNX', { ...branch, bankNameProvCode: 'P1' }],
  ['OpenWalletZS', {}],
  ['OpenWalletZX_ZNKF', {}],
  ['OpenWalletPA_YQZL', branch],
  ['OpenWalletNative', { ...branch, ...legal, holderName: '王', loginNo: '13900000000', cardNumber: '6228' }],
  ['OpenWalletZS_TM', password],
  [
    'OpenWalletMS',
    { ...password, bankName: 'bank', bankCode: 'K1', province_Code: 'P1', city_Code: 'C1', sex: 'male' },
  ],
])('%s opens the wallet with what its bank takes, and nothing else', (scene, extras) => {
  expect(sent(scene, { isOpen: true })).toEqual({ open: { ...opening, ...extras } });
});

const bankData = {
  id: 'card-1',
  holderName: '李',
  certificateNo: '11',
  loginNo: '13700000000',
  openedBankNodeCode: 'old branch',
} as BankCardItem;
const edit = { editBank: true, bankData };
const card = { cardNumber: '6228', bankName: 'typed bank' };
const phoneNumber = '13900000000';
const added = { ...card, cardType: 'personal', holderName: '王', certificateNo: '37' };
const changed = { ...card, bankCardId: 'card-1', holderName: '李', certificateNo: '11', pwd: 'proof' };
const atMS = { phoneNumber, bankName: 'bank', bankCode: 'K1', provinceCode: 'P1' };

test.each<[Scene, FormParams, object]>([
  ['OpenWalletZS_TM', { isOpen: false }, { addBankCard: { ...added, phoneNumber } }],
  ['OpenWalletMS', { isOpen: false }, { addBankCard: { ...added, ...atMS, cityCode: 'C1' } }],
  ['OpenWalletVirtualWallet', { isOpen: true }, { addBankCard: added }],
  ['OpenWalletMS', { ...edit, isOpen: true }, { updateBankCard: { ...changed, ...atMS } }],
  ['OpenWalletZX', edit, { updateBankCard: { ...changed, phoneNumber, bankName: 'branch', openedBankNodeCode: 'B1' } }],
  ['OpenWalletZS', edit, { updateBankCard: { ...changed, phoneNumber } }],
  ['OpenWalletVirtualWallet', edit, { updateBankCard: changed }],
  ['OpenWalletPF', edit, { open: { ...opening, ...atPF } }],
])('%s adds or changes a card (case %#)', (scene, params, request) => {
  expect(sent(scene, params)).toEqual(request);
});

test.each<[Scene, FormParams]>([
  ['OpenWalletZS_TM', { isOpen: false }],
  ['OpenWalletZX', edit],
])('%s, answered late, leaves a driver on the page to which a push has led him', (scene, params) => {
  const goBack = jest.spyOn(Actions, 'popTo').mockReturnValue(undefined);
  const close = jest.fn();
  sendCard(channelForms[scene], { form: new CardForm(), params, page: { ...page, close } }).dealResponse({});
  expect([goBack.mock.calls, close.mock.calls]).toEqual([[], [['MainScreen']]]);
});
