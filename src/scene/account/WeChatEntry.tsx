import { OnceTouch, Picture, px2dp, px2sp, space } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { weChat } from '@/platform/weChat';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';
import { weChatLogin } from '@/stores/account/weChatSignIn';
import { wxLogin } from './weChatAccount';

const isOffered = async () =>
  Boolean(await AuthApi.getLoginService().getCodeTypeKey('driverWechatSet')) && weChat.isSupportWXLogin();

/** The way to log in with WeChat, where both the platform and the phone have it. */
export function WeChatEntry() {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    inBackground(isOffered(), setShown);
    return AppEventEmitter.addListener('wxLoginEvent', ({ wxCode }) => wxLogin(wxCode)).remove;
  }, []);
  if (!isShown) return null;
  return (
    <View style={styles.entry}>
      <View style={styles.divider}>
        <View style={styles.line} />
        <Text style={styles.caption}>{t('login.otherLogin' /* 第三方账号登录 */)}</Text>
        <View style={styles.line} />
      </View>
      <OnceTouch style={styles.button} aria-label={t('labels.weChatLogin' /* 微信登录 */)} onPress={weChatLogin}>
        <Picture source={Images.weixin_icon} style={styles.icon} />
      </OnceTouch>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { alignItems: 'center', marginTop: space.xl },
  divider: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  line: { width: px2dp(60), height: 1, backgroundColor: colors.line },
  caption: { fontSize: px2sp(12), color: colors.textSoft },
  button: { width: 48, height: 48, marginTop: space.xs, alignItems: 'center', justifyContent: 'center' },
  icon: { width: px2dp(34), height: px2dp(34), borderRadius: px2dp(17) },
});
