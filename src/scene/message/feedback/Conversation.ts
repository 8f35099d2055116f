import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { t } from '../../../i18n/I18nManager';
import type { FeedBackDetailItem, FeedBackEva, FeedBackListItem } from '../../../model/api';
import { AuthApi } from '../../../net/services';
import { type RequestPair, RequestRunner } from '../../../shell/base/RequestRunner';
import { session } from '../../../shell/base/session';
import { MessageStore } from '../../../stores/message/MessageStore';

/** What the driver and the platform have said about one feedback, and his verdict on it. */
export class Conversation {
  readonly query = new PagedQuery<FeedBackDetailItem>({ request: () => this.request(), pageSize: PageSize.whole });
  readonly runner = new RequestRunner();
  private selectedFeedBackEva: FeedBackEva = 'satisfied';
  @observable private accessor isAnswered = false;

  constructor(private readonly item: FeedBackListItem) {}

  /** Whether the driver is asked if the matter is solved. */
  get showBtn() {
    return this.isAnswered && this.item.feedBackStatus !== 'solved';
  }

  readonly select = (rating: FeedBackEva) => {
    this.selectedFeedBackEva = rating;
  };

  solve(onSolved: () => void): RequestPair {
    const body = { feedBackID: this.item.feedBackID, feedBackStatus: 'solved', feedBackSee: 'none' } as const;
    return {
      requestPromise: () => AuthApi.getFeedBackService().updateFeedBackSeeStatus(body),
      dealResponse: () => {
        this.select('satisfied');
        onSolved();
      },
    };
  }

  rate(onRated: () => void) {
    const body = { feedBackID: this.item.feedBackID, feedBackEva: this.selectedFeedBackEva };
    void this.runner.run(() => ({
      requestPromise: () => AuthApi.getFeedBackService().addEvaFeedBack(body),
      dealResponse() {
        Toast.plain(t('appDriverHint:toast.feedback208'));
        onRated();
      },
    }));
  }

  private async request() {
    const items = await session.during(AuthApi.getFeedBackService().getFeedBackDetail(this.item.feedBackID));
    this.noteLength(items?.length ?? 0);
    // Only now has the platform noted that its answer is seen.
    MessageStore.hasNewFeedMessage();
    return { items };
  }

  @action private noteLength(entries: number) {
    this.isAnswered = entries > 1;
  }
}
