import type { FeedBackDetailItem, FeedBackListItem, Id } from '@/model/api';
import { FeedBackServiceProxy } from '@/net/proxies/configuration';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { hoursFromNow, isInDays } from '../dates';
import { page, paging } from '../lists';
import { given } from '../needs';
import { found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { type Feedback, feedback, feedbackEntry } from './records';

/** The service staff answer a driver's newest feedback that is still open. Gives it, if he has one. */
export function answerFeedback(state: PlatformState, phone: string, text = '您好，问题已收到，我们正在为您核实。') {
  const open = state.feedbacks.find((one) => one.phone === phone && !one.isSolved);
  if (!open) return undefined;
  open.entries.push(feedbackEntry('fromPlate', text));
  open.isUnseen = true;
  state.hub.push(phone, { method: 'Auth.NewWebMessage' });
  return open;
}

const feedbacksOf = (state: PlatformState, { phone }: Driver) => state.feedbacks.filter((one) => one.phone === phone);

const ownFeedback = (state: PlatformState, driver: Driver, id: Id) =>
  found(feedbacksOf(state, driver).find(({ feedBackID }) => feedBackID === id));

export const feedbackAnswers = [
  answer(FeedBackServiceProxy)({
    hasNewFeedMessage: ({ state, driver }) => feedbacksOf(state, driver).some(({ isUnseen }) => isUnseen),
    getList: {
      needs: paging,
      reply({ state, driver, query }) {
        const rows = feedbacksOf(state, driver)
          .map(feedbackRow)
          .filter(({ operTime }) => isInDays(operTime, query['Condition.StartTime'], query['Condition.EndTime']));
        return page(rows, query);
      },
    },
    getFeedBackDetail: {
      needs: { feedBackID: given },
      reply({ state, driver, query }) {
        const asked = ownFeedback(state, driver, query.feedBackID);
        asked.isUnseen = false;
        return asked.entries;
      },
    },
    addFeedBackInfo: {
      needs: { contents: given, feedBackID: given, feedBackFrom: 'fromDriver', picID: given },
      reply({ state, driver, body: { contents, feedBackID, picID } }) {
        if (contents.length < 6 || /[\s<>'"]/.test(contents)) throw invalid('contents', '反馈内容有误');
        if (picID.length > 2 || !picID.every((id) => state.files.has(id))) throw invalid('picID', '图片有误');
        const entry = feedbackEntry('fromDriver', contents, { datetime_str: hoursFromNow(0), picID });
        if (!feedBackID)
          return void state.feedbacks.unshift(feedback(state.feedbacks.length + 1, driver.phone, [entry]));
        const asked = ownFeedback(state, driver, feedBackID);
        if (asked.isSolved) throw refused('该反馈已解决，不能再回复');
        asked.entries.push(entry);
      },
    },
    updateFeedBackSeeStatus: {
      needs: { feedBackID: given, feedBackStatus: 'solved', feedBackSee: 'none' },
      reply({ state, driver, body }) {
        ownFeedback(state, driver, body.feedBackID).isSolved = true;
      },
    },
    addEvaFeedBack: {
      needs: {
        feedBackID: given,
        feedBackEva: ['satisfied', 'satisfactory', 'commonly', 'dissatisfied', 'veryDissatisfied'],
      },
      reply({ state, driver, body }) {
        const asked = ownFeedback(state, driver, body.feedBackID);
        if (!asked.isSolved) throw refused('该反馈尚未解决');
        asked.rating = body.feedBackEva;
      },
    },
  }),
];

const speeds = { submit: '已提交', userReply: '用户已回复', plateReply: '平台已回复' } as const;

function speedOf(entries: readonly FeedBackDetailItem[]) {
  if (entries.length === 1) return 'submit';
  return entries.at(-1)?.feedBackFrom === 'fromPlate' ? 'plateReply' : 'userReply';
}

export const feedbackRow = ({ feedBackID, entries, isSolved }: Feedback): FeedBackListItem => ({
  feedBackID,
  contents: entries[0].contetns,
  operTime: entries[0].datetime_str,
  feedBackStatus: isSolved ? 'solved' : 'notSolve',
  feedBackStatus_Text: isSolved ? '已解决' : '未解决',
  feedBackSpeed: speedOf(entries),
  feedBackSpeed_Text: speeds[speedOf(entries)],
});
