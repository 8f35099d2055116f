import { fireEvent, screen, within } from '@testing-library/react-native/pure';
import { runInAction } from 'mobx';
import { Modals, Toast } from 'orvik-app-basic-module';
import { Platform, RefreshControl } from 'react-native';
import DriverCertification from '@/scene/auth/DriverCertification';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { settings } from '@/shell/settings/settings';
import { openLink } from '@/start/openLink';
import { PayStore } from '@/stores/wallet/PayStore';
import { driverOf, drivers } from '../e2e/client';
import { digestOf } from '../server/payPasswords';
import { found } from '../server/refusal';
import { PAY_PASSWORD } from '../server/wallet/records';
import { button, press, rest, sees, startClient, until } from './client';
import { network, platform } from './device';
import { tour } from './tour';

/** What the phone is told of the scene on top, and what it tells. */
const topScene = () =>
  screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props.onDismissed).at(-1)?.props;

beforeAll(() => startClient({ as: drivers.certified }));

test('a scene that the phone has closed takes its toasts along; one that the client closes does not', async () => {
  for (const [close, toasts] of [
    [Actions.pop, 1],
    [() => topScene()?.onDismissed({ nativeEvent: { dismissCount: 1 } }), 0],
  ] as const) {
    Actions.push('ModifyPwd');
    await sees('确认新密码');
    Toast.loading('正在上传...');
    close();
    expect([Actions.currentScene, Toast.loadings.length]).toEqual(['MainScreen', toasts]);
    await rest();
  }
});

test("an iPhone's indicator, which moves the rows, turns only when the driver has pulled", async () => {
  const indicators = () => screen.UNSAFE_root.findAllByType(RefreshControl);
  await rest();
  platform.state.switches.add({ path: '', wait: 500 });
  AppEventEmitter.emit('PerformTasks');
  await until(() => expect(network.underWay).toBeGreaterThan(0));
  let hasTurned = false;
  await until(() => {
    hasTurned ||= indicators().some(({ props }) => props.refreshing);
    expect(network.underWay).toBe(0);
  });
  expect(hasTurned).toBe(Platform.OS === 'android');
  await rest();
  indicators()[0]?.props.onRefresh();
  await until(() => expect(indicators()[0]?.props.refreshing).toBe(true));
  platform.state.switches.clear();
  await rest();
});

test('the arrow of a page that owns its way back leads where that does', async () => {
  Actions.push('ModifyPwd');
  Actions.push('FindGoodsResultPage', { grabOrdersResult: true });
  await press(button('返回'));
  expect(Actions.currentScene).toBe('MainScreen');
});

const waybillIn = (status: string) => found(platform.state.waybills.find((waybill) => waybill.status === status));

test.each([
  ['a dialog', 'SourceOfGoodsPage', () => ({ billCode: waybillIn('waitAccept').billCode }), ['接单'], '接受运单'],
  ['what a row or a tile has opened', 'addCar', () => ({}), ['行驶证主页'], '选择照片'],
  ["the choice of a bank card's photo", 'AddPersonalCard', () => ({}), ['扫描银行卡'], '选择照片'],
  ['a document', 'RealTimeDetails', () => ({ id: 'announcement-2' }), ['货物运输合同.pdf'], '货物运输合同.pdf'],
  [
    "a sheet's question",
    'TaskDetailsPage',
    () => ({ id: Object.assign(waybillIn('acceptance'), { status: 'onRoad' }).id }),
    ['到站', '确认'],
    '到达目的地才可以',
  ],
] as const)(
  '%s waits below the goods that a link opens: its button would act on what the driver no longer sees',
  async (_what, scene, params, buttons, text) => {
    Actions.push(scene, params() as never);
    for (const name of buttons) await press(button(name));
    await sees(text);
    openLink({ host: 'findGoods', id: 'scramble-1' });
    await press(button('返回'));
    await sees(text);
    Actions.popTo('MainScreen');
    await until(() => expect(Modals.open).toEqual([]));
  },
);

test('a camera does not stay before the goods that a link opens', async () => {
  Actions.push('AddPersonalCard', {});
  for (const name of ['扫描银行卡', '拍照']) await press(button(name));
  await sees('请将银行卡卡号面放入框内');
  openLink({ host: 'findGoods', id: 'scramble-1' });
  await sees('计划详情');
  Actions.popTo('MainScreen');
});

test('the goods of a link stay when the papers arrive that a driver has handed in after a face check', async () => {
  Object.assign(driverOf(platform, drivers.certified).wallet, { channel: '虚拟钱包', cards: [] });
  runInAction(() => Object.assign(settings, { allowDriverBindCard: true }));
  await PayStore.getMyBankEx();
  Actions.push('FaceWebview', { title: '', url: 'https://face.test' });
  Actions.push('DriverCertification');
  await rest();
  openLink({ host: 'findGoods', id: 'scramble-1' });
  await rest();
  await screen.UNSAFE_root.findByType(DriverCertification).instance.onSubmitted();
  await rest();
  expect([Actions.currentScene, Actions.depth]).toEqual(['SourceOfGoodsPage', 1]);
  Actions.popTo('MainScreen');
});

test.each([
  ['the page of the launch advert', 'MainScreen', { url: 'https://advert.test', title: '', sourceFrom: 'AD' }],
  ['a demanded change of his password', 'ModifyPwd', undefined],
] as const)(
  'who takes the goods of a link that he has followed from %s gets back to the scene %s',
  async (_from, end, advert) => {
    if (advert) Actions.reset('ContractWebview', advert);
    else Actions.reset('ModifyPwd');
    openLink({ host: 'findGoods', id: 'scramble-1' });
    await rest();
    Actions.push('FindGoodsResultPage', { grabOrdersResult: true });
    await press(button('返回'));
    expect([Actions.currentScene, Actions.depth]).toEqual([end, 0]);
    Actions.reset('MainScreen');
  },
);

test.each([
  [
    'an appointment',
    async () => {
      await press(button('预约'));
      fireEvent.changeText(await until(() => screen.getByPlaceholderText('请输入预抢重量')), '33');
      await press(button('预约'));
    },
  ],
  [
    'a grab',
    async () => {
      Actions.push('FindGoodsResultPage', { grabOrdersResult: true });
      await press(button('返回'));
    },
  ],
  [
    'the receipt of his fuel',
    async () => {
      Actions.push('OilItemTransactionDetails', tour.OilItemTransactionDetails(platform).params);
      await press(button('完成'));
    },
  ],
])(
  'papers that a driver has begun outlast %s, which leads home from above them, but not his own leave',
  async (_what, take) => {
    const owner = () => until(() => screen.getByLabelText('所有人'));
    Actions.push('addCar', {});
    fireEvent.changeText(await owner(), '王大锤');
    openLink({ host: 'findGoods', id: 'scramble-1' });
    await sees('计划详情');
    await take();
    await until(() => expect([Actions.currentScene, Actions.depth]).toEqual(['MainScreen', 0]));
    Actions.push('addCar', {});
    expect((await owner()).props.value).toBe('王大锤');
    for (const name of ['返回', '离开']) await press(button(name));
    Actions.push('addCar', {});
    expect((await owner()).props.value).toBe('');
    Actions.popTo('MainScreen');
  },
);

test('who has chosen a trailer, and is back at the tractors, reads that his choice is on its way', async () => {
  const choose = (plate: string) => () => within(screen.getByTestId(`choice-${plate}`)).getByText('确定');
  Actions.push('DefaultCarSet', tour.DefaultCarSet(platform).params);
  await press(choose('鲁A7152V'));
  platform.state.switches.add({ path: 'AddDefCar', wait: 500 });
  await press(choose('鲁A22K8挂'));
  await until(() => expect([Actions.currentScene, Toast.loadings.length]).toEqual(['DefaultCarSet', 1]));
  platform.state.switches.clear();
  await until(() => expect(Actions.currentScene).toBe('MainScreen'));
});

test('the link of goods leads to them from their page in the history, which has no button, and from others that he has opened since', async () => {
  Actions.push('SourceOfGoodsPage', { billCode: 'scramble-1', findGoods: true, isShowBtn: false });
  for (const [id, goods] of [
    ['scramble-1', '动力煤'],
    ['scramble-2', '热轧卷板'],
    ['scramble-1', '动力煤'],
  ] as const) {
    openLink({ host: 'findGoods', id });
    await sees(goods);
    await until(button('预约'));
  }
  await press(button('返回'));
  await sees('热轧卷板');
  await press(button('返回'));
  expect(Actions.currentScene).toBe('MainScreen');
});

test('a compulsory card holds a driver only until he has sent one, and never when he corrects his', async () => {
  Actions.push('OpenWalletVirtualWallet', { editBank: true });
  await press(button('返回'));
  Actions.push('OpenWalletVirtualWallet', {});
  await sees('银行卡号');
  expect(screen.queryByRole('button', { name: '返回' })).toBeNull();
  fireEvent.changeText(screen.getByLabelText('银行名称'), '农业银行');
  fireEvent.changeText(screen.getByLabelText('银行卡号'), '6228480402564890018');
  platform.state.switches.add({ path: 'AddBankCard', answer: 997, once: true });
  await press(button('绑卡'));
  await press(button('返回'));
  expect(Actions.currentScene).toBe('MainScreen');
});

test('who has gone on to his waybill is not led back to the form of his bank card', async () => {
  Actions.push('AddPersonalCard', {});
  await sees('持卡人说明');
  fireEvent.changeText(screen.getByLabelText('卡号'), '6228480402564890018');
  platform.state.switches.add({ path: 'GetCardInfo', wait: 1000, once: true });
  await press(button('下一步'));
  await until(() => expect(network.asked.at(-1)).toContain('GetCardInfo'));
  Actions.push('TaskDetailsPage', { id: 'waybill-2' });
  await rest();
  expect(Actions.currentScene).toBe('TaskDetailsPage');
  Actions.popTo('MainScreen');
});

const newCard = { cardNumber: '6222021602800000001', cardInfo: { bankName: '工商银行', validated: true } };

test('a card that is added while its driver has gone on to his waybill leaves none of its forms behind', async () => {
  const { wallet } = driverOf(platform, drivers.certified);
  Object.assign(wallet, { channel: 'Orvik', cards: [] });
  Actions.push('AddPersonalCard', {});
  Actions.push('BankCardInfo', { ...newCard, cardNumber: '6228480402564890018' } as never);
  fireEvent.changeText(await until(() => screen.getByLabelText('手机号')), drivers.certified);
  platform.state.switches.add({ path: 'AddBankCard', wait: 1000, once: true });
  await press(button('确认'));
  Actions.push('TaskDetailsPage', { id: 'waybill-2' });
  await sees('绑卡成功');
  await press(button('返回'));
  expect(Actions.currentScene).toBe('MainScreen');
});

test.each([
  ['the page on which a withdrawal is confirmed', '宝付', 'BalanceCash', { 提现金额: '50' }, '提现', 'CommonWebPage'],
  [
    'the form of a card for which its bank has sent a code',
    '宝付',
    'PreBindingCard',
    { 银行卡号: newCard.cardNumber, 预留手机号: drivers.certified },
    '预绑银行卡',
    'AddPersonalCard',
  ],
  ['the first pay password', '宝付', 'BankCardInfo', { 手机号: drivers.certified }, '确认', 'CheckPayPwd'],
  [
    'the agreement to a wallet that has been opened',
    '平安钱包',
    'OpenAccountPA',
    { 预留手机号: drivers.certified, 支付密码: '246802', 确认支付密码: '246802' },
    '确认',
    'MSSignAuthWebview',
  ],
] as const)(
  '%s waits for a driver who has gone on to his waybill',
  async (_what, channel, scene, entries, name, next) => {
    const { wallet } = driverOf(platform, drivers.certified);
    Object.assign(wallet, { channel, balanceFen: 10_000, payPassword: undefined, isOpen: scene !== 'OpenAccountPA' });
    await rest();
    await PayStore.getMyBankEx();
    Actions.push(scene, { bankData: wallet.cards, ...newCard } as never);
    for (const [label, text] of Object.entries(entries))
      fireEvent.changeText(await until(() => screen.getByLabelText(label)), text);
    platform.state.switches.add({ path: 'Wallet/', wait: 1000 });
    await press(button(name));
    await until(() => expect(network.underWay).toBeGreaterThan(0));
    Actions.push('TaskDetailsPage', { id: 'waybill-2' });
    platform.state.switches.clear();
    await press(button('返回'));
    await until(() => expect(Actions.currentScene).toBe(next));
    Actions.popTo('MainScreen');
    // However he leaves the agreement, the card's form follows.
    await rest();
    Actions.popTo('MainScreen');
  },
);

async function enterDigits(digits: string) {
  for (const digit of digits) await press(button(digit));
}

test('the page on which a card is unbound waits for a driver who has gone on to his waybill', async () => {
  const { wallet } = driverOf(platform, drivers.certified);
  Object.assign(wallet, { channel: '宝付', payPassword: digestOf(PAY_PASSWORD), cards: wallet.cards.slice(0, 1) });
  await PayStore.getMyBankEx();
  Actions.push('NewBankList');
  for (const name of ['解绑银行卡', '确定']) await press(button(name));
  platform.state.switches.add({ path: 'DeleteBankCard', wait: 1000, once: true });
  await enterDigits(PAY_PASSWORD);
  await until(() => expect(network.asked.at(-1)).toContain('DeleteBankCard'));
  Actions.push('TaskDetailsPage', { id: 'waybill-2' });
  await rest();
  expect(Actions.currentScene).toBe('TaskDetailsPage');
  await press(button('返回'));
  await until(() => expect(Actions.currentScene).toBe('CommonWebPage'));
  Actions.popTo('MainScreen');
  await rest();
});

test('who has gone on to his waybill while the password of his fuel card was changed is not asked for it again', async () => {
  Actions.push('OilManager');
  await press(button('设置油卡密码/修改油卡密码'));
  platform.state.switches.add({ path: 'UpdatePayPassword', wait: 1000, once: true });
  await enterDigits(`${PAY_PASSWORD}246802246802`);
  await until(() => expect(network.asked.at(-1)).toContain('UpdatePayPassword'));
  Actions.push('TaskDetailsPage', { id: 'waybill-2' });
  await sees('修改密码成功');
  await press(button('返回'));
  expect(Actions.currentScene).toBe('OilManager');
  Actions.popTo('MainScreen');
});

test('who has gone on to his waybill while he spends points does not find the form of his order again', async () => {
  Actions.push('ConfirmOrder', { item: found(platform.state.mall.goods[0]) });
  platform.state.switches.add({ path: 'ExchangeGoods', wait: 1000, once: true });
  await press(button('确认下单'));
  await until(() => expect(network.asked.at(-1)).toContain('ExchangeGoods'));
  Actions.push('TaskDetailsPage', { id: 'waybill-2' });
  await sees('下单成功');
  await press(button('返回'));
  expect(Actions.currentScene).toBe('MainScreen');
});

test('who has tried in vain to change his password, as the platform demands, can go back to his work', async () => {
  Actions.reset('ModifyPwd');
  await sees('确认新密码');
  fireEvent.changeText(screen.getByLabelText(/旧/), 'forgotten');
  for (const label of [/^新/, /确认/]) fireEvent.changeText(screen.getByLabelText(label), 'orvik2027');
  platform.state.switches.add({ path: 'UpdateAccountPwd', answer: 997, once: true });
  await press(button('确定'));
  await press(button('返回'));
  expect(Actions.currentScene).toBe('MainScreen');
});

// Android has no such swipe.
if (Platform.OS === 'ios') {
  test('a page that owns its way back cannot be swiped away, a certification only while it is locked', async () => {
    const openers = [
      [() => Actions.push('ModifyPwd'), true],
      [() => Actions.push('WXBindPhoe', { openId: '' }), false],
      [() => Actions.push('addCar', {}), false],
      [() => Actions.push('DriverCertification'), true],
    ] as const;
    for (const [open, isAllowed] of openers) {
      open();
      await rest();
      expect(topScene()?.gestureEnabled !== false).toBe(isAllowed);
      expect(topScene()?.fullScreenSwipeEnabled).toBe('false');
    }
  });
}
