import { action, observable } from 'mobx';
import { AuthApi, BillReview } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';

/** Whether something waits to be read: a message of the platform, or an answer to the driver's feedback. */
class Unread {
  @observable accessor isShowBadge = false;
  @observable accessor hasFeedbackAnswer = false;

  getNotReadMessageNum() {
    inBackground(session.during(BillReview.getMessageService().getNoReadNumber('app')), (count) =>
      this.set({ isShowBadge: count > 0 }),
    );
  }

  hasNewFeedMessage() {
    inBackground(session.during(AuthApi.getFeedBackService().hasNewFeedMessage()), (answer) =>
      this.set({ hasFeedbackAnswer: Boolean(answer) }),
    );
  }

  @action set(unread: Partial<Pick<Unread, 'isShowBadge' | 'hasFeedbackAnswer'>>) {
    Object.assign(this, unread);
  }
}

export const MessageStore = new Unread();

session.register({
  load: () => MessageStore.getNotReadMessageNum(),
  reset: () => MessageStore.set({ isShowBadge: false, hasFeedbackAnswer: false }),
});
