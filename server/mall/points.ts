import type { ActivityNodeEnum } from '@/model/api';
import { ActivityServiceProxy, IntegralServiceProxy } from '@/net/proxies/mall';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { daysFromNow, isInDays } from '../dates';
import { page, paging } from '../lists';
import { given } from '../needs';
import { Fault, found, refused } from '../refusal';
import type { PlatformState } from '../state';
import { type PointsRecord, pointsRecord } from './records';

const SIGN_IN_POINTS = 5;

export const pointsAnswers = [
  answer(IntegralServiceProxy)({
    getDriverIntegralInfo: {
      needs: {},
      reply: ({ state, driver, query }) => {
        const records = ownRecords(state, driver, query.DriverId);
        const earned = records.filter(({ num, node }) => num > 0 && node !== 'cancelOrder');
        const month = daysFromNow(0).slice(0, 7);
        return {
          score: total(records),
          monthScore: total(earned.filter(({ creationTime }) => creationTime.startsWith(month))),
          level: total(earned) >= 1000 ? '黄金司机' : '普通司机',
        };
      },
    },
    getIntegralListByDriverId: {
      needs: {},
      reply: ({ state, driver, query }) => {
        const { 'Condition.Node': wanted, 'Condition.StarTime': first, 'Condition.EndTime': last } = query;
        const records = ownRecords(state, driver, query['Condition.DriverId']);
        if (!wanted) return page(records, query);
        const isDated = [first, last].every((day) => /^\d{4}-\d\d-\d\d$/.test(day));
        if (!isDated) throw new Fault(400, `asks from "${first}" to "${last}", which are no days`);
        const dated = records.filter((one) => one.node === wanted && isInDays(one.creationTime, first, last));
        return page(dated, query);
      },
    },
    driverSignIn: ({ state, driver }) => {
      if (!state.mall.activities.some(({ node, isEnable }) => node === 'signIn' && isEnable)) {
        throw refused('签到活动未开启');
      }
      const last = recordsOf(state, driver.phone).find(({ node }) => node === 'signIn');
      if (last?.creationTime.startsWith(daysFromNow(0))) throw refused('今日已签到');
      bookPoints(state, driver.phone, SIGN_IN_POINTS, '每日签到', 'signIn');
    },
  }),
  answer(ActivityServiceProxy)({
    getActivityList: { needs: paging, reply: ({ state, query }) => page(state.mall.activities, query) },
    getActivityDetail: {
      needs: { Id: given },
      reply: ({ state, query }) => found(state.mall.activities.find(({ id }) => id === query.Id)),
    },
    getActivityDetailByNode: {
      needs: { Node: given },
      reply: ({ state, query }) => found(state.mall.activities.find(({ node }) => node === query.Node)),
    },
  }),
];

/** Gives the driver points, or takes them. */
export function bookPoints(
  state: PlatformState,
  phone: string,
  points: number,
  reason = '平台赠送',
  node: ActivityNodeEnum = 'none',
) {
  if (points) state.mall.points.unshift(pointsRecord(phone, points, reason, node));
}

export const scoreOf = (state: PlatformState, phone: string) => total(recordsOf(state, phone));

const total = (records: PointsRecord[]) => records.reduce((sum, { num }) => sum + num, 0);

const recordsOf = (state: PlatformState, phone: string) => state.mall.points.filter((record) => record.phone === phone);

/** Without an id the list is empty, except for a driver without papers, who has no id. */
function ownRecords(state: PlatformState, driver: Driver, id: string) {
  if (id && id !== roleId(driver)) throw refused('无权查看他人的积分');
  return id || !(driver.papers ?? driver.shipOwner) ? recordsOf(state, driver.phone) : [];
}
