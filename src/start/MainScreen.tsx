import { action, observable, reaction } from 'mobx';
import { Picture, px2sp } from 'orvik-app-basic-module';
import { BottomInsetContext } from 'orvik-app-basic-module/list';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { nativeShell } from '@/platform/nativeShell';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter, GuideType } from '@/shell/base/events';
import { homeTab } from '@/shell/base/navigation';
import { TabPlace } from '@/shell/base/PagePlace';
import { session } from '@/shell/base/session';
import { colors } from '@/shell/base/theme';
import { LoginStore } from '@/stores/account/LoginStore';
import { GuideManager } from '@/stores/notices/guides';
import { EntrustStore } from '@/stores/waybill/EntrustStore';
import { type HomeTab, homeTabs, preloadTabs, Tab } from './homeTabs';
import { onTabPress } from './tabPress';

const GUIDE_DELAY = 3000;
/** In ms. Until then the first tab's list has the network to itself. */
const PRELOAD_DELAY = 2000;

/** A fleet's leader who stayed logged in starts with his bills. */
const tabOfLeader = (): number | undefined => (LoginStore.isDriverTeam && session.isFromStart ? Tab.bill : undefined);

/** The home of the client: five tabs. A tab is drawn when it is first selected, and stays. */
export default class MainScreen extends BasePage {
  @observable private accessor chosenTab = tabOfLeader();
  private readonly visited = new Set<number>();

  private get selectedTab() {
    return this.chosenTab ?? Tab.receipt;
  }

  override initData() {
    const guide = setTimeout(() => GuideManager.sendGuideEvent(undefined, GuideType.ReceivingOrder), GUIDE_DELAY);
    const preload = setTimeout(preloadTabs, PRELOAD_DELAY);
    const tabs = AppEventEmitter.addListener('checkTab', (position = Tab.task) => this.select(position));
    // A driver who logs in above this screen wants to go on there, so his waybill does not open. But its way is
    // recorded from now on, since his truck may be on the road.
    const logins = AppEventEmitter.addListener('login', () => EntrustStore.findOnRoadTask());
    this.disposeOnUnmount(
      reaction(
        () => this.selectedTab,
        (tab) => homeTab.set(tab),
        { fireImmediately: true },
      ),
      () => clearTimeout(guide),
      () => clearTimeout(preload),
      tabs.remove,
      logins.remove,
      nativeShell.addListener('notificationOpened', () => {
        // The notification may be about the waybill that the driver has open.
        if (Actions.currentScene === 'TaskDetailsPage') AppEventEmitter.emit('PerformTasks');
        else EntrustStore.findOnRoadTask(true);
      }),
      // The user record may come after the tabs. A driver who becomes a fleet's leader later on stays on his tab.
      reaction(tabOfLeader, (tab) => {
        if (tab && !session.isLoaded) this.select(this.chosenTab ?? tab);
      }),
      // The selected tab may be one that this driver no longer has.
      reaction(
        () => homeTabs()[this.selectedTab]?.isShow,
        (isShow) => isShow || this.select(Tab.receipt),
      ),
    );
  }

  override fetchData() {
    EntrustStore.findOnRoadTask(true);
  }

  @action private readonly select = (position: number) => {
    this.chosenTab = position;
  };

  override renderView() {
    const tabs = homeTabs();
    const selected = this.selectedTab;
    this.visited.add(selected);
    return (
      <View style={styles.page}>
        {tabs.map(({ component: Content, isShow, testID }, position) => {
          if (!isShow || !this.visited.has(position)) return null;
          return (
            <View key={testID} style={[styles.content, position !== selected && styles.hidden]}>
              <TabPlace isVisible={position === selected}>
                <BottomInsetContext value={0}>
                  <Content />
                </BottomInsetContext>
              </TabPlace>
            </View>
          );
        })}
        <View style={styles.bar} role="tablist">
          {tabs.map((tab, position) => tab.isShow && this.renderTab(tab, position, position === selected))}
        </View>
      </View>
    );
  }

  private renderTab({ title, icon, iconSelect, testID }: HomeTab, position: number, isSelected: boolean) {
    return (
      <Pressable
        key={testID}
        testID={testID}
        role="tab"
        aria-selected={isSelected}
        aria-label={title}
        style={styles.tab}
        onPress={() => onTabPress(this.selectedTab, position, this.select)}
      >
        <Picture source={isSelected ? iconSelect : icon} style={styles.icon} />
        <Text style={[styles.title, isSelected && styles.selected]}>{title}</Text>
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  content: { flex: 1 },
  hidden: { display: 'none' },
  bar: {
    flexDirection: 'row',
    height: AppGlobal.TabbarHeight,
    paddingBottom: AppGlobal.SafetyHeight,
    borderTopWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.white,
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  title: { marginTop: 2, fontSize: px2sp(12), color: colors.textSoft },
  selected: { color: colors.themeText },
});
