import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import type { ReactNode } from 'react';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import type { LiveList } from '@/shell/base/LiveList';
import type { PagePlace } from '@/shell/base/PagePlace';
import { LIST_CARD_HEIGHT } from './cards/ListCard';
import { EmptyStateEnum, EmptyStateView } from './EmptyStateView';

interface ListPageProps<Row> {
  list: LiveList<Row>;
  /** False: the list has no search box of its own. */
  isShowSearch?: boolean;
  /** The page on which the list's count is visible, if it is also visible while another tab is open. */
  badgePlace?: Pick<PagePlace, 'isVisible'>;
}

/** A tab that shows a `LiveList` as cards. It creates the list's props only once, so that no row is redrawn in vain. */
export abstract class ListPage<Row, Props = object> extends BasePage<ListPageProps<Row> & Props> {
  protected readonly list = this.props.list;

  protected abstract renderCard(row: Row): ReactNode;

  override initData() {
    this.disposeOnUnmount(...this.list.watch(this.props.badgePlace ?? this));
  }

  override renderView() {
    return (
      <CommonList
        list={this.list}
        isShowSearch={this.props.isShowSearch ?? true}
        placeholder={t('receipt.ent_270' /* 请输入关键词进行搜索 */)}
        renderItem={this.renderItem}
        emptyView={this.renderEmpty}
        separator={null}
        estimatedItemSize={LIST_CARD_HEIGHT}
      />
    );
  }

  private readonly renderItem = ({ item }: ListItem<Row>) => this.renderCard(item);

  private readonly renderEmpty = () => (
    <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Data, onClick: this.list.refresh }} />
  );
}
