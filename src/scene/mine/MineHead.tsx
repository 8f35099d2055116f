import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { clickMessage } from '@/components/homeTitleBar';
import { RedDot } from '@/components/RedDot';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { Images } from '@/shell/base/Images';
import { session } from '@/shell/base/session';
import { colors, headGradient, textStyles } from '@/shell/base/theme';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { MessageStore } from '@/stores/message/MessageStore';
import type { MineTab } from './MineTab';
import { handleStatus, isResting } from './orderSwitch';

/** Who is logged in and whether he takes orders, below the ways to the settings and the messages. */
export const MineHead = ({ tab }: { tab: MineTab }) => (
  <View style={[styles.head, headGradient]} testID="mineHead">
    <TopBar tab={tab} />
    <View style={styles.profile}>
      <View style={styles.portrait}>
        <HeadPicture tab={tab} />
        <OrderSwitch />
      </View>
      <Names tab={tab} />
    </View>
  </View>
);

const TopBar = observer(({ tab }: { tab: MineTab }) => (
  <View style={styles.bar}>
    <IconButton icon={Images.icon_my_set} label={t('mine.set_236' /* 设置 */)} onPress={tab.clickSetting} />
    <IconButton icon={Images.icon_my_info} label={t('labels.messages' /* 消息 */)} onPress={clickMessage}>
      {MessageStore.isShowBadge && <RedDot style={styles.unread} />}
    </IconButton>
  </View>
));

const HeadPicture = observer(({ tab }: { tab: MineTab }) => (
  <OnceTouch
    aria-label={t('labels.headPicture' /* 头像 */)}
    disable={session.isOpen && !LoginStore.userInfo.accountId}
    onPress={tab.handleHead}
  >
    <Picture source={LoginStore.getHeadUrl} style={styles.picture} />
  </OnceTouch>
));

const OrderSwitch = observer(() => {
  if (!settings.isShowButton || !session.isOpen) return null;
  const rests = isResting();
  return (
    <OnceTouch
      role="switch"
      aria-label={t('mine.acceptingOrders' /* 接单中 */)}
      aria-checked={!rests}
      style={styles.switchReach}
      onPress={handleStatus}
    >
      <View style={[styles.switch, rests && styles.resting]}>
        <Text style={styles.state}>{t(rests ? 'mine.rest' /* 休息中 */ : 'mine.acceptingOrders' /* 接单中 */)}</Text>
        <View style={styles.knob} />
      </View>
    </OnceTouch>
  );
});

const Names = observer(({ tab }: { tab: MineTab }) => {
  const { name, score, account, orgName } = tab.profile;
  const lines = (
    <>
      <Text style={styles.name}>{name}</Text>
      <View style={styles.facts}>
        {score ? <Fact icon={Images.credit_score}>{score}</Fact> : null}
        <Fact icon={Images.mine_phone}>{account}</Fact>
      </View>
      {orgName ? <Fact icon={Images.enterprise}>{orgName}</Fact> : null}
    </>
  );
  if (session.isOpen) return <View style={styles.names}>{lines}</View>;
  return (
    <OnceTouch style={styles.names} onPress={requireLogin}>
      {lines}
    </OnceTouch>
  );
});

const Fact = ({ icon, children }: { icon: ImageSourcePropType; children: ReactNode }) => (
  <View style={styles.fact}>
    <Picture source={icon} style={styles.factIcon} />
    <Text style={styles.factText}>{children}</Text>
  </View>
);

const styles = StyleSheet.create({
  head: { paddingTop: AppGlobal.StatusBarHeight },
  bar: { flexDirection: 'row', justifyContent: 'flex-end', paddingRight: space.xs },
  unread: { position: 'absolute', top: 8, right: 8 },
  profile: { flexDirection: 'row', alignItems: 'flex-start', columnGap: space.m, paddingHorizontal: space.l },
  portrait: { alignItems: 'center' },
  picture: { width: px2dp(56), height: px2dp(56), borderRadius: px2dp(28) },
  switchReach: { minHeight: 44, marginTop: space.m },
  switch: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: space.xs,
    padding: space.xs,
    paddingLeft: space.s,
    borderRadius: radius.round,
    backgroundColor: colors.inProgress,
  },
  resting: {
    flexDirection: 'row-reverse',
    paddingLeft: space.xs,
    paddingRight: space.s,
    backgroundColor: colors.faded,
  },
  state: { fontSize: px2sp(12), color: colors.white },
  // The knob shows that this is a switch. Taken for a label, it would be pressed by accident, and end his orders.
  knob: { width: px2dp(12), height: px2dp(12), borderRadius: px2dp(6), backgroundColor: colors.white },
  names: { flex: 1, rowGap: space.s, paddingBottom: space.l },
  name: { ...textStyles.heading, fontSize: px2sp(20) },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m, rowGap: space.s },
  fact: { flexDirection: 'row', alignItems: 'center', columnGap: space.xs },
  factIcon: { width: px2dp(14), height: px2dp(14) },
  factText: { ...textStyles.label, flexShrink: 1 },
});
