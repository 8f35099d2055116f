import { action, observable } from 'mobx';
import { space } from 'orvik-app-basic-module';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChipPanel, Chips } from '@/components/Chips';
import { Page } from '@/components/Page';
import { TabBadge } from '@/components/TabBadge';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { headGradient } from '@/shell/base/theme';
import { SearchHeader } from './SearchHeader';
import { StatusDropDown } from './StatusDropDown';

interface SearchedList {
  search(key: string): void;
  /** Only a list with filters has these three. */
  isFilterOpen?: boolean;
  showFilter?(isOpen: boolean): void;
  shownKind?: string;
}

export interface ListView {
  list: SearchedList;
  content: ReactNode;
}

/** Joins a list to the component that draws its rows. `ListsPage` draws the head. */
export const listView =
  <List extends SearchedList>(createList: () => List, draw: (list: List) => ReactNode) =>
  (): ListView => {
    const list = createList();
    return { list, content: draw(list) };
  };

/** A home tab that shows one list at a time. Its head searches the list, its drop-downs choose and filter it. */
export abstract class ListsPage<Key extends string> extends BasePage {
  @observable private accessor chosen: Key | undefined;
  @observable private accessor isChoosing = false;
  @observable private accessor choices = 0;
  private readonly views = new Map<Key, ListView>();

  protected abstract readonly title: string;
  protected abstract readonly createView: Record<Key, () => ListView>;
  protected abstract offeredLists(): readonly { key: Key; title: string }[];
  /** The list that is shown until the driver has chosen one. */
  protected abstract firstList(): Key;

  /** Whether something new waits in a list other than this one. */
  protected hasNewsBeside(_shown: Key) {
    return false;
  }

  @action protected readonly show = (key: Key) => {
    this.chosen = key;
    this.choices++;
    this.isChoosing = false;
    this.viewOf(key).list.search('');
  };

  @action private readonly toggleChoices = () => {
    this.isChoosing = !this.isChoosing;
    this.view.list.showFilter?.(false);
  };

  @action private readonly toggleFilter = () => {
    const { list } = this.view;
    this.isChoosing = false;
    list.showFilter?.(!list.isFilterOpen);
  };

  private get selected() {
    const isOffered = this.offeredLists().some(({ key }) => key === this.chosen);
    return this.chosen && isOffered ? this.chosen : this.firstList();
  }

  private get view() {
    return this.viewOf(this.selected);
  }

  /** Each list is created once and then kept, so that its filters stay. */
  private viewOf(key: Key) {
    const view = this.views.get(key) ?? this.createView[key]();
    this.views.set(key, view);
    return view;
  }

  override renderView() {
    const { selected, view, isChoosing } = this;
    const { list, content } = view;
    const chips = this.offeredLists().map(({ key, title }) => ({
      value: key,
      title,
      badge: <TabBadge scene={{ route: { key } }} />,
    }));
    return (
      <Page gradient={headGradient} isScrolled={false}>
        <SearchHeader key={`${selected} ${this.choices}`} title={this.title} search={list.search} />
        <View style={styles.dropDowns}>
          <StatusDropDown
            type="main"
            value={chips.find(({ value }) => value === selected)?.title ?? ''}
            isOpen={isChoosing}
            hasNews={this.hasNewsBeside(selected)}
            clickCallBack={this.toggleChoices}
          />
          {list.showFilter && (
            <StatusDropDown
              value={list.shownKind ?? t('receipt.rec_609' /* 全部状态 */)}
              isOpen={list.isFilterOpen === true}
              clickCallBack={this.toggleFilter}
            />
          )}
        </View>
        <View style={styles.fill}>
          <Fragment key={selected}>{content}</Fragment>
          {isChoosing && (
            <ChipPanel onClose={this.toggleChoices}>
              <Chips chips={chips} selected={selected} onSelect={this.show} />
            </ChipPanel>
          )}
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  dropDowns: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m, paddingHorizontal: space.l },
  fill: { flex: 1 },
});
