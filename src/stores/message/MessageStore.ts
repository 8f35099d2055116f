import { action, computed, observable, observableRef } from 'mobx';
import { DateFormat, formatDate, now, readDate } from 'orvik-app-basic-module/dates';
import { PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import type { AnnouncementListItem, MessageListItem } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';

/** A pushed announcement ("notice"), or a business message ("msg") with all its fields. */
export interface NewsListItem extends Partial<MessageListItem> {
  /** Who it is from. */
  name?: string;
  msgType: 'notice' | 'msg';
  time: string;
}

/** An announcement's time comes without milliseconds, so another one may still follow in the present second. */
const endOfLastSecond = (time: Date) => Math.floor(time.getTime() / 1000) * 1000 - 1;

const countUnread = () => BillReview.getMessageService().getNoReadNumber('app');

/** What waits to be read: messages and announcements of the platform, and answers to the driver's feedback. */
class Unread {
  @observable accessor isShowBadge = false;
  @observable accessor hasFeedbackAnswer = false;
  /** Announcements that were pushed, the newest first, and behind them the latest business messages. */
  @observableRef accessor newsList: readonly NewsListItem[] = [];

  private readonly messagesLoader = new RecordLoader(countUnread, (count) => this.set({ isShowBadge: count > 0 }));
  /** The driver knows of all announcements up to this time, in ms. The platform counts only messages, not these. */
  private heardUntil = 0;
  /** Only sets the red dot, and never removes it: it may stand for an announcement. */
  private readonly missedLoader = new RecordLoader(
    async () => {
      const asked = now();
      const days = { startDate: formatDate(this.heardUntil), endDate: formatDate(asked) };
      const firstPage = { newsType: 'driver', ...days, skipCount: 0, maxResultCount: PageSize.short };
      const announcements = AuthApi.getNewsCementService().generalCementList(firstPage);
      const [unread, page] = await Promise.all([countUnread(), announcements]);
      return { asked, unread, published: page?.items ?? [] };
    },
    ({ asked, unread, published }) => {
      const isNew = ({ pushTime }: AnnouncementListItem) => Number(readDate(pushTime)) > this.heardUntil;
      if (unread > 0 || published.some(isNew)) this.set({ isShowBadge: true });
      this.heardUntil = endOfLastSecond(asked);
    },
  );

  private readonly feedbackLoader = new RecordLoader(
    () => AuthApi.getFeedBackService().hasNewFeedMessage(),
    (answer) => this.set({ hasFeedbackAnswer: Boolean(answer) }),
  );

  @computed get notices() {
    return this.newsList.filter(({ msgType }) => msgType === 'notice');
  }

  getNotReadMessageNum() {
    void this.messagesLoader.load();
  }

  /** Called after a time without pushes: asks for what was missed. */
  catchUp() {
    void this.missedLoader.load();
    this.hasNewFeedMessage();
  }

  hasNewFeedMessage() {
    void this.feedbackLoader.load();
  }

  /** Called at a login: from now on the driver is told of new announcements. */
  open() {
    this.heardUntil = endOfLastSecond(now());
    this.getNotReadMessageNum();
  }

  addNotice() {
    this.heardUntil = now().getTime();
    const time = formatDate(now(), DateFormat.second);
    const notice: NewsListItem = { name: t('singalr.new_12' /* 平台 */), msgType: 'notice', isRead: false, time };
    this.set({ isShowBadge: true, newsList: [notice, ...this.newsList] });
  }

  /** Replaces the business messages in `newsList`. */
  setLatestMessages(messages: readonly MessageListItem[]) {
    this.set({ newsList: [...this.notices, ...messages.map(newsOf)] });
  }

  readMessage({ id }: Pick<MessageListItem, 'id'>) {
    this.set({ newsList: this.newsList.map((entry) => (entry.id === id ? { ...entry, isRead: true } : entry)) });
    inBackground(BillReview.getMessageService().readMessage([id]), () => this.getNotReadMessageNum());
  }

  /** Empties the list at once: the platform does not know which pushed announcements are unread. */
  async readAllMessageNum() {
    this.set({ newsList: [] });
    await BillReview.getMessageService().readAll('app');
    this.getNotReadMessageNum();
  }

  @action set(unread: Partial<Pick<Unread, 'isShowBadge' | 'hasFeedbackAnswer' | 'newsList'>>) {
    Object.assign(this, unread);
  }
}

const newsOf = (message: MessageListItem): NewsListItem => ({
  name: senderOf(message),
  msgType: 'msg',
  time: message.creationTime,
  ...message,
});

function senderOf({ contentParams }: MessageListItem) {
  try {
    const { CarrierName } = JSON.parse(contentParams || '{}');
    return typeof CarrierName === 'string' ? CarrierName : undefined;
  } catch {
    return undefined;
  }
}

export const MessageStore = new Unread();

session.register({
  open: () => MessageStore.open(),
  reset: () => MessageStore.set({ isShowBadge: false, hasFeedbackAnswer: false, newsList: [] }),
});
