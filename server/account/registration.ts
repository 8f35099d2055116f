import { AccountServiceProxy } from '@/net/proxies/account';
import { PromoterServiceProxy } from '@/net/proxies/drivers';
import { ActivityServiceProxy } from '@/net/proxies/mall';
import { answerAnyone } from '../answer';
import { given } from '../needs';
import { invalid, refused } from '../refusal';
import { chosenPassword } from './passwords';
import { newcomer } from './records';

const promoters = [{ code: '8888', name: '济南顺达车务', telPhone: '13900008888' }];

const promotersWith = (code: string) => promoters.filter((promoter) => promoter.code === code);

export const registrationAnswers = [
  answerAnyone(PromoterServiceProxy)({
    getPromoterSetting: ({ state }) => state.settings.promoterCodes === 'on',
    validatePromoterCodeAndRetrunInfos: { needs: { Code: given }, reply: ({ query }) => promotersWith(query.Code) },
  }),
  // An invitation earns points, so there are none without the points mall.
  answerAnyone(ActivityServiceProxy)({ validMallSet: ({ state }) => state.settings.mall === 'IntegralMall' }),
  answerAnyone(AccountServiceProxy)({
    registerAccount: {
      needs: {
        accountName: given,
        smsCode: given,
        password: given,
        scope: 'driverRegister',
        isDriver: '1',
        code: given,
      },
      reply: ({ state, body }) => {
        const { accountName, code, shareDriverMobileNo: inviter } = body;
        if (state.driverWithPhone(accountName)) throw invalid('AccountName', '该手机号已注册');
        const password = chosenPassword('Password', body.password);
        if (code && promotersWith(code).length === 0) throw refused('推广码不存在');
        if (inviter && !state.driverWithPhone(inviter)) throw refused('邀请码不存在');
        state.smsCodes.redeem(accountName, body.scope, body.smsCode);
        const about = ['新注册', code && `推广码 ${code}`, inviter && `邀请人 ${inviter}`].filter(Boolean).join('，');
        state.drivers.push({ ...newcomer(accountName, '', about), password });
      },
    },
  }),
];
