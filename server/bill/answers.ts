import { SettleAccountServiceProxy } from '../../src/net/proxies/billing';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import type { PlatformState } from '../state';

const billsOf = (state: PlatformState, driver: Driver, payer?: string) =>
  state.bills.filter(({ driverId, payerId }) => driverId === driver.user.personID && (!payer || payerId === payer));

export const billAnswers = [
  answer(SettleAccountServiceProxy)({
    getDriverAppPayerAccountList: {
      needs: paging,
      reply: ({ state, driver, query }) => {
        const payers = new Map(
          billsOf(state, driver).map(({ payerId, payerName }) => [payerId, { payerId, payerName }]),
        );
        return page([...payers.values()], query);
      },
    },
    getDriverAppTotalMoney: {
      needs: {},
      reply: ({ state, driver, query }) => {
        const bills = billsOf(state, driver, query.PayerId);
        return {
          totalMoney: bills.reduce((sum, { settleMoney }) => sum + Number(settleMoney), 0).toFixed(2),
          consignmentCount: bills.reduce((sum, { consignmentCount }) => sum + consignmentCount, 0),
        };
      },
    },
    getDriverAppSettleAccountList: {
      needs: { 'Condition.BeginPayDate': given, 'Condition.EndPayDate': given, ...paging },
      reply: ({ state, driver, query }) => page(billsOf(state, driver, query['Condition.PayerId']), query),
    },
    getDriverAppReceiveMoneyList: {
      needs: paging,
      reply: ({ state, driver, query }) =>
        page(
          billsOf(state, driver, query['Condition.PayerId'])
            .filter(({ jsId }) => [jsId, ''].includes(query['Condition.JsId']))
            .flatMap(({ waybills }) => waybills)
            .filter(({ consignmentCode, goodsName }) => holds(query['Condition.Key'], consignmentCode, goodsName)),
          query,
        ),
    },
  }),
];
