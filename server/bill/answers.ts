import dayjs from 'dayjs';
import { SettleAccountServiceProxy } from '@/net/proxies/billing';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import type { PlatformState } from '../state';
import { type Bill, totalOf } from './records';

/** The latest first. */
const billsOf = (state: PlatformState, driver: Driver, payer?: string) =>
  state.bills
    .filter(({ driverId, payerId }) => driverId === driver.user.personID && (!payer || payerId === payer))
    .sort((one, other) => other.payDate.localeCompare(one.payDate));

const unpaidOf = (bills: Bill[]) =>
  bills
    .filter(({ settlAccontStatus }) => settlAccontStatus !== 'cancled')
    .flatMap(({ waybills }) => waybills)
    .filter(({ nonPayMoney }) => Number(nonPayMoney) > 0);

const waybillsOf = (bills: Bill[], id: string) => bills.find(({ jsId }) => jsId === id)?.waybills ?? [];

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
        const unpaid = unpaidOf(billsOf(state, driver, query.PayerId));
        return { totalMoney: totalOf(unpaid, 'nonPayMoney').toFixed(2), consignmentCount: unpaid.length };
      },
    },
    getDriverAppSettleAccountList: {
      needs: { 'Condition.BeginPayDate': given, 'Condition.EndPayDate': given, ...paging },
      reply: ({ state, driver, query }) => {
        const isInPeriod = ({ payDate }: Bill) =>
          !dayjs(payDate).isBefore(query['Condition.BeginPayDate'], 'day') &&
          !dayjs(payDate).isAfter(query['Condition.EndPayDate'], 'day');
        return page(billsOf(state, driver, query['Condition.PayerId']).filter(isInPeriod), query);
      },
    },
    getDriverAppReceiveMoneyList: {
      needs: paging,
      reply: ({ state, driver, query }) => {
        const bills = billsOf(state, driver, query['Condition.PayerId']);
        const waybills = query['Condition.JsId'] ? waybillsOf(bills, query['Condition.JsId']) : unpaidOf(bills);
        return page(
          waybills.filter(({ plateNumber }) => holds(query['Condition.Key'], plateNumber)),
          query,
        );
      },
    },
    getAppReceiveMoneyList: {
      needs: { 'Condition.JsId': given },
      reply: ({ state, driver, query }) => page(waybillsOf(billsOf(state, driver), query['Condition.JsId']), query),
    },
  }),
];
