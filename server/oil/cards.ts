import { OilCardServiceProxy } from '@/net/proxies/wallet';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { page, paging } from '../lists';
import { given } from '../needs';
import { asDigest, digestOf } from '../payPasswords';
import { found, refused } from '../refusal';
import type { PlatformState } from '../state';
import { oilAccount, oilCard } from './records';

interface Caller {
  state: PlatformState;
  driver: Driver;
}

export const accepted = { isSuccess: true, message: '' };

/** Fuel cards refuse within a successful answer. */
export const declined = (message: string) => ({ isSuccess: false, message });

const accountIfAny = ({ state, driver }: Caller) => state.oil.accounts.get(driver.phone);

const cardsOf = (caller: Caller) => accountIfAny(caller)?.cards ?? [];

export function accountOf(caller: Caller) {
  const account = accountIfAny(caller);
  if (!account) throw refused('尚未开通油卡');
  return account;
}

export function cardOf(caller: Caller, number: string) {
  const card = cardsOf(caller).find(({ cardNum }) => cardNum === number);
  if (!card) throw refused('油卡不存在');
  return card;
}

export const oilCardAnswers = answer(OilCardServiceProxy)({
  driverOilCard(call) {
    const { state, driver } = call;
    if (!driver.papers && !driver.shipOwner) throw refused('请先完成认证');
    if (accountIfAny(call)) throw refused('已领取油卡，请勿重复领取');
    state.oil.accounts.set(driver.phone, oilAccount([oilCard(`88003${driver.phone}`, driver.user.orgName ?? '')]));
  },
  getMyOilCard: {
    needs: { belong: '', isRefresh: false },
    reply(call) {
      const account = accountIfAny(call);
      if (!account) return null;
      const { id, cards, password, isUnfinished = false } = account;
      return { id, cardNum: cards[0]?.cardNum, safeAccount: Boolean(password), isUnfinished };
    },
  },
  updateMyMobileRetry: {
    needs: { id: given },
    reply(call) {
      const account = accountOf(call);
      if (account.id !== call.body.id) throw refused('油卡不存在');
      account.isUnfinished = false;
    },
  },
  getMyConsumeUrl(call) {
    const id = accountIfAny(call)?.id;
    return { isCardExisted: Boolean(id), reqestH5Address: id && `${call.origin}/Html/messages?card=${id}` };
  },

  updatePayPassword: {
    needs: { password: given, inputAgain: given, oldPassword: given },
    reply(call) {
      const { password, inputAgain, oldPassword } = call.body;
      const account = accountOf(call);
      if (asDigest(oldPassword) !== (account.password ?? digestOf(''))) return declined('原密码错误');
      if (password !== inputAgain) return declined('两次输入的密码不一致');
      account.password = asDigest(password);
      return accepted;
    },
  },
  validPayPassword: {
    needs: { password: given },
    reply(call) {
      const account = accountOf(call);
      if (!account.password) return declined('请先设置油卡密码');
      account.isVerified = asDigest(call.query.password) === account.password;
      return account.isVerified ? accepted : declined('油卡密码错误');
    },
  },
  findOilCardPwd: {
    needs: { accountName: given, smsCode: given, newPassword: given, scope: 'resetPassword' },
    reply(call) {
      const { state, driver, body } = call;
      if (body.accountName !== driver.phone) return declined('账号不正确');
      const account = accountOf(call);
      state.smsCodes.redeem(driver.phone, body.scope, body.smsCode);
      account.password = asDigest(body.newPassword);
      return accepted;
    },
  },

  getOwnOilCardList: {
    needs: paging,
    reply: (call) =>
      page(
        cardsOf(call).map(({ cardNum, agentName, balance }) => ({ cardNum, agentName, balance })),
        call.query,
      ),
  },
  getTransferOrderList: {
    needs: { 'Condition.CardNum': given, ...paging },
    reply: (call) => page(cardOf(call, call.query['Condition.CardNum']).topUps, call.query),
  },
  getOilCardConsumeList: {
    needs: { 'Condition.CardNum': given, ...paging },
    reply: (call) => page(cardOf(call, call.query['Condition.CardNum']).payments, call.query),
  },
  getTransferOrderDetail: {
    needs: { OrderId: given },
    reply: (call) =>
      found(
        cardsOf(call)
          .flatMap(({ topUps }) => topUps)
          .find(({ id }) => id === call.query.OrderId),
      ),
  },
  getConsumeDetail: {
    needs: { OrderId: given },
    reply: (call) =>
      found(
        cardsOf(call)
          .flatMap(({ payments }) => payments)
          .find(({ orderId }) => orderId === call.query.OrderId),
      ),
  },
});
