import { action, computed } from 'mobx';
import { type PagedRequest, PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import type { AnnouncementListItem, MessageListItem } from '@/model/api';
import { PAPERS_SENT_BACK } from '@/model/statusWords';
import { AuthApi, BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { LiveList } from '@/shell/base/LiveList';
import type { PagePlace } from '@/shell/base/PagePlace';
import { topOfList, watchForReload } from '@/shell/base/reloads';
import { MessageStore } from '@/stores/message/MessageStore';
import { SignAgainStore } from '@/stores/notices/SignAgainStore';

export type MessageKind = 'business' | 'announcement';

/** A row knows its kind, so it is never drawn or opened as one of the other tab. */
export type MessageRow = (MessageListItem & { kind: 'business' }) | (AnnouncementListItem & { kind: 'announcement' });

interface MessageFilter {
  kind: MessageKind;
}

/** The driver's business messages and the operator's announcements, in one list with two tabs, for both templates. */
export class MessageCentre extends LiveList<MessageRow, MessageFilter> {
  constructor() {
    super({
      request: getMessageList,
      pageSize: PageSize.usual,
      filter: { kind: 'business' },
      period: 'threeMonths',
    });
  }

  @computed get kind() {
    return this.filter.kind;
  }

  get titleBar() {
    const title = t('MessageScreen.row107-1' /* 消息中心 */);
    return { title, rightTitle: t('MessageScreen.row107-2' /* 全部已读 */), onRight: this.readAll };
  }

  override watch(place: Pick<PagePlace, 'isVisible'>) {
    MessageStore.getNotReadMessageNum();
    const top = topOfList(place, this);
    const reloadOf = (kind: MessageKind) => () => this.kind === kind && this.refresh();
    return [
      ...super.watch(place),
      watchForReload(top, ['newMessage'], reloadOf('business')),
      watchForReload(top, ['newAnnouncement'], reloadOf('announcement')),
    ];
  }

  /** A tap on the tab that is selected loads it again. */
  @action switchTab(kind: MessageKind) {
    if (kind === this.kind) this.setFilter({ kind });
    else this.clearAndFilter({ kind });
  }

  readonly readAll = () => inBackground(MessageStore.readAllMessageNum(), this.refresh);

  open(row: MessageRow) {
    if (row.kind === 'announcement') return Actions.push('RealTimeDetails', { id: row.id });
    MessageStore.readMessage(row);
    if (!row.isRead) this.replaceRow(row, { ...row, isRead: true });
    this.openSubject(row);
  }

  private openSubject({ title, fromBillType, status, billCode, orderId }: MessageListItem) {
    if (title === PAPERS_SENT_BACK) return Actions.goTo('DriverCertification');
    if (fromBillType !== 'consignment') return;
    if (status === 'waitAccept') return Actions.push('SourceOfGoodsPage', { billCode, onUpdate: this.refresh });
    if (billCode) SignAgainStore.checkWaybill(billCode);
    Actions.push('TaskDetailsPage', { billCode, id: orderId });
  }
}

async function getMessageList({ filter, startTime, endTime, skipCount, maxResultCount }: PagedRequest<MessageFilter>) {
  const paging = { skipCount, maxResultCount };
  if (filter.kind === 'business') {
    const asked = { sendMethod: 'app', strTime: startTime, endTime, ...paging };
    const page = await BillReview.getMessageService().getMessagesList(asked);
    return page && { ...page, items: page.items?.map((item): MessageRow => ({ ...item, kind: 'business' })) };
  }
  const asked = { newsType: 'driver', startDate: startTime, endDate: endTime, ...paging };
  const page = await AuthApi.getNewsCementService().generalCementList(asked);
  return page && { ...page, items: page.items?.map((item): MessageRow => ({ ...item, kind: 'announcement' })) };
}
