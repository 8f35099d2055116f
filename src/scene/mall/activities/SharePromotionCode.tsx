import { OnceTouch, Picture, px2dp, px2sp, radius, space, Toast } from 'orvik-app-basic-module';
import { createRef } from 'react';
import { ActivityIndicator, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { QRCode } from '@/components/QRCode';
import { barOnTheme, TitleBar } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { shareSnapshot } from '@/platform/album';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { LoginStore } from '@/stores/account/LoginStore';
import { invitationLink, savePoster } from './poster';

/** The poster with which a driver invites others. There is none until his number is known. */
export default class SharePromotionCode extends BasePage {
  private readonly poster = createRef<View>();
  private isSaving = false;

  private readonly clickSave = async () => {
    if (this.isSaving) return undefined;
    if (!this.poster.current) return void Toast.fail(t('appDriverHint:toast.shop75' /* 变量初始化失败 */));
    this.isSaving = true;
    const uri = await savePoster(this.poster.current, LoginStore.mobile);
    this.isSaving = false;
    return uri;
  };

  private readonly clickShare = async () => {
    const uri = await this.clickSave();
    if (uri && this.isVisible) await shareSnapshot(uri).catch(() => {});
  };

  private readonly clickRule = () =>
    Actions.push('ActivityDetail', { node: 'backout', title: t('scene.sha_97' /* 活动规则 */) });

  override renderView() {
    const { mobile } = LoginStore;
    return (
      <View style={styles.page}>
        <View ref={this.poster} collapsable={false} style={styles.poster}>
          <Picture source={Images.shop.promotion_poster} style={styles.picture} resizeMode="stretch" aria-hidden />
          <View style={styles.code}>
            <View style={styles.words}>
              <Text style={styles.call}>{t('labels.joinUs' /* 一起来跑运输 */)}</Text>
              <Text style={styles.offer}>{t('labels.scanToJoin' /* 扫码注册，领取积分 */)}</Text>
            </View>
            <View style={styles.frame}>
              {mobile ? (
                <QRCode
                  value={invitationLink(mobile)}
                  size={Math.round(px2dp(135))}
                  label={t('labels.promotionCode' /* 推广码 */)}
                />
              ) : (
                <ActivityIndicator color={colors.theme} aria-label={t('labels.loading' /* 加载中... */)} />
              )}
            </View>
          </View>
        </View>
        <TitleBar {...barOnTheme} />
        <View style={styles.foot}>
          <View style={styles.buttons}>
            <PosterButton
              icon={Images.shop.download}
              text={t('scene.sha_112' /* 保存图片到手机 */)}
              disable={!mobile}
              onPress={this.clickSave}
            />
            <PosterButton
              icon={Images.shop.share}
              text={t('scene.sha_116' /* 分享推广码海报 */)}
              disable={!mobile}
              onPress={this.clickShare}
            />
          </View>
          <OnceTouch style={styles.rules} onPress={this.clickRule}>
            <Text style={styles.link}>{t('scene.sha_125' /* 活动规则 */)}</Text>
          </OnceTouch>
        </View>
      </View>
    );
  }
}

interface PosterButtonProps {
  icon: ImageSourcePropType;
  text: string;
  disable: boolean;
  onPress(): void;
}

function PosterButton({ icon, text, ...touch }: PosterButtonProps) {
  return (
    <OnceTouch style={[styles.button, touch.disable && styles.waiting]} {...touch}>
      <Picture source={icon} style={styles.icon} aria-hidden />
      <Text style={styles.buttonText}>{text}</Text>
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between' },
  poster: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.theme,
  },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  code: { marginBottom: space.xl, borderRadius: radius.sheet, backgroundColor: colors.white },
  // The padding is not in `code`: a phone would not count it when it places the words.
  frame: { padding: px2dp(30) },
  words: { position: 'absolute', bottom: '100%', left: px2dp(-56), right: px2dp(-56), marginBottom: space.xl },
  call: { fontSize: px2sp(32), fontWeight: 'bold', textAlign: 'center', color: colors.onTheme },
  offer: { ...textStyles.heading, marginTop: space.s, textAlign: 'center', color: colors.onTheme },
  foot: { paddingHorizontal: space.l, paddingBottom: AppGlobal.SafetyHeight },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m },
  button: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: space.s,
    minHeight: 44,
    paddingHorizontal: space.s,
    borderRadius: radius.round,
    backgroundColor: colors.veil,
  },
  waiting: { opacity: 0.4 },
  icon: { width: px2dp(18), height: px2dp(18) },
  buttonText: { ...textStyles.body, flexShrink: 1, color: colors.white },
  rules: { alignSelf: 'center', justifyContent: 'center', minHeight: 44, paddingHorizontal: space.l },
  link: { ...textStyles.body, color: colors.onTheme, textDecorationLine: 'underline' },
});
