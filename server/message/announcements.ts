import { NewsCementServiceServiceProxy } from '@/net/proxies/configuration';
import { FileServiceProxy } from '@/net/proxies/files';
import { answer } from '../answer';
import { hoursFromNow, isInDays } from '../dates';
import { page, paging } from '../lists';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { type Announcement, announcement } from './records';

/** The operator publishes an announcement, and all drivers hear of it. */
export function announce(state: PlatformState, own: Partial<Announcement> = {}) {
  const published = announcement(state.announcements.length + 1, { pushTime: hoursFromNow(0), ...own });
  state.announcements.unshift(published);
  for (const { phone } of state.drivers) state.hub.push(phone, { method: 'Auth.NewsCement.PushNewsCement' });
  return published;
}

const textOf = (html: string) => html.replace(/<(script|style)[\s\S]*?<\/\1>|<[^>]*>/g, ' ');

export const announcementAnswers = [
  answer(NewsCementServiceServiceProxy)({
    generalCementList: {
      needs: {
        'Condition.NewsType': 'driver',
        'Condition.StartDate': given,
        'Condition.EndDate': given,
        ...paging,
      },
      reply({ state, query }) {
        const rows = state.announcements
          .filter(({ pushTime }) => isInDays(pushTime, query['Condition.StartDate'], query['Condition.EndDate']))
          .sort((one, other) => Number(other.topUp) - Number(one.topUp))
          .map(({ id, title, html, pushTime, topUp }) => ({ id, title, content: textOf(html), pushTime, topUp }));
        return page(rows, query);
      },
    },
    getGeneralNewsDetail: {
      needs: { id: given },
      reply({ state, query }) {
        const { title, pushTime, html, attachments } = found(state.announcements.find(({ id }) => id === query.id));
        return { title, pushTime, content: html, attachmentInfos: attachments.map(({ id }) => id) };
      },
    },
  }),
  answer(FileServiceProxy)({
    getFileSuffix: {
      needs: { ids: given },
      reply({ state, query }) {
        const all = state.announcements.flatMap(({ attachments }) => attachments);
        return query.ids.split(',').map((asked) => found(all.find(({ id }) => id === asked)));
      },
    },
  }),
];
