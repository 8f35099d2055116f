import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import type { FeedBackDetailItem, FeedBackEva, FeedBackListItem } from '@/model/api';
import { AuthApi } from '@/net/services';
import { LiveList } from '@/shell/base/LiveList';
import { type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import { MessageStore } from '@/stores/message/MessageStore';

/** What the driver and the platform have said about one feedback, and his verdict on it. */
export class Conversation {
  readonly entries = new LiveList<FeedBackDetailItem>({
    request: () => this.request(),
    pageSize: PageSize.whole,
    events: ['newMessage'],
  });
  readonly runner = new RequestRunner();
  selectedFeedBackEva: FeedBackEva = 'satisfied';
  @observable private accessor isSolved: boolean;

  constructor(private readonly item: FeedBackListItem) {
    this.isSolved = item.feedBackStatus === 'solved';
  }

  /** Whether the driver is asked if the matter is solved. */
  get showBtn() {
    return this.entries.rows.length > 1 && !this.isSolved;
  }

  readonly select = (rating: FeedBackEva) => {
    this.selectedFeedBackEva = rating;
  };

  solve(onSolved: () => void): RequestPair {
    const body = { feedBackID: this.item.feedBackID, feedBackStatus: 'solved', feedBackSee: 'none' } as const;
    return {
      requestPromise: () => AuthApi.getFeedBackService().updateFeedBackSeeStatus(body),
      dealResponse: action(() => {
        this.isSolved = true;
        onSolved();
      }),
    };
  }

  rate(onRated: () => void, onFailed: () => void) {
    const body = { feedBackID: this.item.feedBackID, feedBackEva: this.selectedFeedBackEva };
    const getPair = (): RequestPair => ({
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () => AuthApi.getFeedBackService().addEvaFeedBack(body),
      dealResponse() {
        Toast.success(t('appDriverHint:toast.feedback208' /* 提交成功 */));
        onRated();
      },
    });
    void this.runner.run(getPair, { dealCatch: onFailed });
  }

  private async request() {
    const items = await AuthApi.getFeedBackService().getFeedBackDetail(this.item.feedBackID);
    // With this request the platform has marked its answers as seen, so it is asked again whether there are new ones.
    MessageStore.hasNewFeedMessage();
    return { items };
  }
}
