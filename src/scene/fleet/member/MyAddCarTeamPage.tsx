import { action, observable } from 'mobx';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { TabPage } from '@/components/TabPage';
import { t } from '@/i18n/I18nManager';
import type { JoinedDriverTeam } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { LiveList } from '@/shell/base/LiveList';
import { settings } from '@/shell/settings/settings';
import { requiringLogin } from '@/stores/certification/openCertification';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import { FleetCard, type Standing } from './FleetCard';

/** The fleets that a driver has joined, wants to join, and wants to leave. */
export default class MyAddCarTeamPage extends BasePage {
  @observable private accessor selected: Standing = 'audited';
  private readonly tabs = [
    tabOf('audited', t('car_leader.mya_32' /* 已加入 */)),
    tabOf('auditing', t('car_leader.mya_33' /* 申请中 */)),
    tabOf('quiting', t('car_leader.mya_34' /* 解除中 */)),
  ];

  override initData() {
    const askedToLeave = AppEventEmitter.addListener('checkCarTab', () => this.select('quiting'));
    this.disposeOnUnmount(askedToLeave.remove, ...this.tabs.flatMap(({ list }) => list.watch(this)));
  }

  override renderView() {
    // Despite its name, this setting hides the button with which drivers join a fleet.
    const mayJoin = !settings.IsOpenApplyDriverTeam;
    const join = mayJoin && { rightTitle: t('car_leader.mya_60' /* 加入车队 */), onRight: chooseLeader };
    const titleBar = { title: t('car_leader.car_73' /* 我的车队 */), ...join };
    return <TabPage titleBar={titleBar} routes={this.tabs} selected={this.selected} onSelect={this.select} />;
  }

  private readonly select = action((tab: Standing) => {
    this.selected = tab;
  });
}

function tabOf(auditState: Standing, title: string) {
  const list = new LiveList<JoinedDriverTeam>({
    request: ({ skipCount, maxResultCount }) =>
      AuthApi.getDriverTeamService().getDrverTeamList({ auditState, skipCount, maxResultCount }),
    events: ['fleetChanged', 'fleetNews'],
    keyOf: ({ driverTeamId }) => driverTeamId,
  });
  const renderItem = ({ item }: ListItem<JoinedDriverTeam>) => <FleetCard fleet={item} standing={auditState} />;
  const content = <CommonList list={list} renderItem={renderItem} separator={null} />;
  return { key: auditState, title, list, content };
}

const chooseLeader = requiringLogin(async () =>
  (await PickerDataStore.getDriverDictionaryData()) ? () => Actions.replace('ChooseCarLeader') : undefined,
);
