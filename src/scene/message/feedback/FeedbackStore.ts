import { actionBound, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { AddFeedBackInfoInput, Id } from '@/model/api';
import { rowsOf } from '@/net/replies';
import { AuthApi } from '@/net/services';
import { finishOrFail, type RequestPair } from '@/shell/base/RequestRunner';
import { decodeHtml, encodeHtml } from '@/utils/html';

const SHORTEST_TEXT = 6;

/** The draft of one form: a new feedback, or with an id a reply in that conversation. */
export class FeedbackStore {
  /** File ids. */
  @observableRef accessor images: string[] = [];
  private content = '';

  constructor(
    private readonly feedBackID: Id,
    private readonly onSent: () => void,
  ) {}

  @actionBound setImages(images: string[]) {
    this.images = images;
  }

  readonly setText = (text: string) => {
    this.content = text;
  };

  readonly submit = (): RequestPair | undefined => {
    const body = this.feedbackData();
    if (!body) return undefined;
    const done = () => {
      Toast.success(t('appDriverHint:toast.feedbackSuccessful' /* 反馈成功 */));
      this.onSent();
    };
    return {
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () => AuthApi.getFeedBackService().addFeedBackInfo(body),
      dealResponse: done,
      async dealNoAnswer() {
        const received = await unansweredText(body.feedBackID);
        finishOrFail(decodeHtml(received) === decodeHtml(body.contents), done);
      },
    };
  };

  private feedbackData(): AddFeedBackInfoInput | undefined {
    const contents = encodeHtml(this.content);
    if (!contents) return void Toast.fail(t('appDriverHint:toast.stores38' /* 请输入您的意见～ */));
    if (contents.length < SHORTEST_TEXT)
      return void Toast.fail(t('appDriverHint:toast.stores39' /* 意见必须大于等于6个字 */));
    return { contents, feedBackID: this.feedBackID, feedBackFrom: 'fromDriver', picID: this.images };
  }
}

/**
 * The driver's last message in this conversation, or without an id his last new feedback. Empty if the platform has
 * answered it: then it is an older one, and he may be sending the same words again.
 */
async function unansweredText(feedBackID: Id) {
  const service = AuthApi.getFeedBackService();
  if (feedBackID) {
    const last = (await service.getFeedBackDetail(feedBackID))?.at(-1);
    return last?.feedBackFrom === 'fromDriver' ? last.contetns : '';
  }
  const [newest] = await rowsOf(service.getList({ skipCount: 0, maxResultCount: 1 }));
  return newest?.feedBackStatus === 'solved' || newest?.feedBackSpeed === 'plateReply' ? '' : newest?.contents;
}
