import { action, computed } from 'mobx';
import { type PageAsked, PagedQuery } from 'orvik-app-basic-module/list';
import { t } from '../../i18n/I18nManager';
import type { AnnouncementListItem, MessageListItem } from '../../model/api';
import { PAPERS_SENT_BACK } from '../../model/statusWords';
import { AuthApi, BillReview } from '../../net/services';
import { Actions } from '../../shell/base/Actions';
import { inBackground } from '../../shell/base/background';
import { keepFresh, topOf, watchForReload } from '../../shell/base/reloads';
import type { Place } from '../../shell/base/seen';
import { session } from '../../shell/base/session';
import { MessageStore } from '../../stores/message/MessageStore';

export type MessageKind = 'business' | 'announcement';

/** A row knows its kind, so it is never drawn or opened as one of the other tab. */
export type MessageRow = (MessageListItem & { kind: 'business' }) | (AnnouncementListItem & { kind: 'announcement' });

interface MessageFilter {
  kind: MessageKind;
}

/** The driver's business messages and the operator's announcements, in one list with two tabs. A look only draws it. */
export class MessageCentre {
  readonly query = new PagedQuery<MessageRow, MessageFilter>({ request: getMessageList, filter: { kind: 'business' } });

  @computed get kind() {
    return this.query.filter.kind;
  }

  get titleBar() {
    const title = t('MessageScreen.row107-1');
    return { title, rightTitle: t('MessageScreen.row107-2'), onRight: this.readAll };
  }

  /** Keeps the list up to date for as long as it stands; gives what ends that. */
  watch(place: Pick<Place, 'isSeen'>) {
    MessageStore.getNotReadMessageNum();
    const top = topOf(place, this.query);
    const reloadOf = (kind: MessageKind) => () => this.kind === kind && this.query.refresh();
    return [
      ...keepFresh(place, [], this.query),
      watchForReload(top, ['newMessage'], reloadOf('business')),
      watchForReload(top, ['newAnnouncement'], reloadOf('announcement')),
    ];
  }

  /** A tap on the tab that is selected loads it again. */
  @action switchTab(kind: MessageKind) {
    if (kind === this.kind) this.query.setFilter({ kind });
    else this.query.switchTo({ kind });
  }

  readonly readAll = () => inBackground(MessageStore.readAllMessageNum(), this.query.refresh);

  open(row: MessageRow) {
    if (row.kind === 'announcement') return Actions.push('RealTimeDetails', { id: row.id });
    MessageStore.readMessage(row);
    const { list } = this.query;
    if (!row.isRead) list?.updateList(list.getRows().map((one) => (one === row ? { ...row, isRead: true } : one)));
    this.openSubject(row);
  }

  private openSubject({ title, fromBillType, status, billCode, orderId }: MessageListItem) {
    if (title === PAPERS_SENT_BACK) return Actions.push('DriverCertification');
    if (fromBillType !== 'consignment') return;
    if (status === 'waitAccept') Actions.push('SourceOfGoodsPage', { billCode, onUpdate: this.query.refresh });
    else Actions.push('TaskDetailsPage', { billCode, id: orderId });
  }
}

async function getMessageList({ filter, startTime, endTime, skipCount, maxResultCount }: PageAsked<MessageFilter>) {
  const paging = { skipCount, maxResultCount };
  if (filter.kind === 'business') {
    const asked = { sendMethod: 'app', strTime: startTime, endTime, ...paging };
    const page = await session.during(BillReview.getMessageService().getMessagesList(asked));
    return { items: page?.items?.map((item): MessageRow => ({ ...item, kind: 'business' })) };
  }
  const asked = { newsType: 'driver', startDate: startTime, endDate: endTime, ...paging };
  const page = await session.during(AuthApi.getNewsCementService().generalCementList(asked));
  return { items: page?.items?.map((item): MessageRow => ({ ...item, kind: 'announcement' })) };
}
