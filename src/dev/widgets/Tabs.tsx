import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { CommonList, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { useState } from 'react';
import { TabPage, type TabRoute } from '@/components/TabPage';
import { Opener, Reported } from '@/dev/Sample';
import { openDevPage } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { Images } from '@/shell/base/Images';

export default function Tabs() {
  const [selected, setSelected] = useState('finished');
  const [hasTitle, setHasTitle] = useState(false);
  function selectWhileAway() {
    openDevPage('widgets/toasts');
    setTimeout(() => setSelected('accepted'), 100);
  }
  const titleBar = hasTitle
    ? { title: '我的车队' }
    : { showGoBack: false, isShowGradient: true, rightIcon: Images.common.icon_clear };
  return (
    <>
      <TabPage titleBar={titleBar} routes={routes} selected={selected} onSelect={setSelected} />
      <Opener title="title" onPress={() => setHasTitle(!hasTitle)} />
      <Opener title="event" onPress={() => AppEventEmitter.emit('PerformTasks')} />
      <Opener title="first tab, while away" onPress={selectWhileAway} />
    </>
  );
}

class List extends BasePage<{ name: string }> {
  @observable private accessor reloads = 0;
  private readonly list = new PagedQuery({
    request: async () => ({ items: Array.from({ length: 40 }, (_, index) => `${this.props.name} ${index + 1}`) }),
    pageSize: PageSize.whole,
  });

  override initData() {
    this.reloadOn(
      ['PerformTasks'],
      action(() => void this.reloads++),
    );
  }

  override renderView() {
    return (
      <>
        <Reported value={`${this.props.name}: ${this.reloads}`} />
        <CommonList
          list={this.list}
          renderItem={({ item }) => <Opener title={item} onPress={() => Toast.plain(item)} />}
        />
      </>
    );
  }
}

const routes: TabRoute[] = [
  { key: 'accepted', title: '已接受' },
  { key: 'finished', title: '已完结' },
  { key: 'invoices', title: '待开票', count: 120, isEager: true },
  { key: 'expenses', title: '待报销' },
].map((route) => ({ ...route, content: <List name={route.title} /> }));
