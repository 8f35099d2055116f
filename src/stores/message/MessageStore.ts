import { action, observable } from 'mobx';
import { AuthApi, BillReview } from '../../net/services';
import { RecordLoader } from '../../shell/base/background';
import { session } from '../../shell/base/session';

/** Whether something waits to be read: a message of the platform, or an answer to the driver's feedback. */
class Unread {
  @observable accessor isShowBadge = false;
  @observable accessor hasFeedbackAnswer = false;
  private readonly messagesLoader = new RecordLoader(
    () => BillReview.getMessageService().getNoReadNumber('app'),
    (count) => this.set({ isShowBadge: count > 0 }),
  );
  private readonly feedbackLoader = new RecordLoader(
    () => AuthApi.getFeedBackService().hasNewFeedMessage(),
    (answer) => this.set({ hasFeedbackAnswer: Boolean(answer) }),
  );

  getNotReadMessageNum() {
    void this.messagesLoader.load();
  }

  hasNewFeedMessage() {
    void this.feedbackLoader.load();
  }

  @action set(unread: Partial<Pick<Unread, 'isShowBadge' | 'hasFeedbackAnswer'>>) {
    Object.assign(this, unread);
  }
}

export const MessageStore = new Unread();

session.register({
  open: () => MessageStore.getNotReadMessageNum(),
  reset: () => MessageStore.set({ isShowBadge: false, hasFeedbackAnswer: false }),
});
