import { observer } from 'mobx-react-lite';
import { px2dp, px2sp, space } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';
import { LoginTab, LoginType, LoginTypeStore } from '@/stores/account/LoginTypeStore';

const titles = {
  [LoginType.Pwd]: 'login.pwdLogin' /* 密码登录 */,
  [LoginType.Code]: 'login.smsLogin' /* 验证码登录 */,
  [LoginType.PwdAndCode]: 'login.pwdAndSmsLogin' /* 密码及验证码登录 */,
} as const;

const choices = [
  { tab: LoginTab.password, way: LoginType.Pwd },
  { tab: LoginTab.code, way: LoginType.Code },
];

/** Names the way to log in above the card; where there are two, the driver chooses here. */
export const LoginTabs = observer(({ selected, onSelect }: { selected: LoginTab; onSelect(tab: LoginTab): void }) => {
  const { loginType } = LoginTypeStore;
  if (loginType !== LoginType.PwdOrCode) {
    return (
      <View style={styles.tab}>
        <Title text={t(titles[loginType])} isSelected />
      </View>
    );
  }
  return (
    <View role="tablist" style={styles.tabs}>
      {choices.map(({ tab, way }) => (
        <Pressable
          key={way}
          role="tab"
          aria-selected={tab === selected}
          style={styles.tab}
          onPress={() => onSelect(tab)}
        >
          <Title text={t(titles[way])} isSelected={tab === selected} />
        </Pressable>
      ))}
    </View>
  );
});

const Title = ({ text, isSelected }: { text: string; isSelected: boolean }) => (
  <>
    <Text style={[styles.title, isSelected && styles.selected]}>{text}</Text>
    {isSelected && <View style={styles.pointer} />}
  </>
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', justifyContent: 'space-evenly', marginHorizontal: space.s },
  tab: { flexShrink: 1, minHeight: 48, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: space.m },
  title: { fontSize: px2sp(15), color: colors.onTheme },
  selected: { fontSize: px2sp(20), fontWeight: 'bold' },
  /** The corner of the card that points at the chosen way. */
  pointer: {
    position: 'absolute',
    bottom: -px2dp(6),
    width: px2dp(12),
    height: px2dp(12),
    backgroundColor: colors.white,
    transform: [{ rotate: '45deg' }],
  },
});
