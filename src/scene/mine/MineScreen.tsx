import { OnceTouch, px2dp, px2sp } from 'orvik-app-basic-module';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { CommonCell } from '../../components/CommonCell';
import { ImageSwiper } from '../../components/ImageSwiper';
import { RedDot } from '../../components/RedDot';
import { t } from '../../i18n/I18nManager';
import { Actions } from '../../shell/base/Actions';
import { AppGlobal } from '../../shell/base/AppGlobal';
import { BasePage } from '../../shell/base/BasePage';
import { inBackground } from '../../shell/base/background';
import { GuideType } from '../../shell/base/events';
import { Images } from '../../shell/base/Images';
import { session } from '../../shell/base/session';
import { colors } from '../../shell/base/theme';
import { ModalEnum } from '../../shell/modals/PemoModal';
import { AdvertisementStore } from '../../shell/settings/AdvertisementStore';
import { LoginStore } from '../../stores/account/LoginStore';
import { MessageStore } from '../../stores/message/MessageStore';
import { GuideManager } from '../../stores/notices/guides';
import { UITemplateManager } from '../../stores/template/UITemplateManager';
import { getMineItemData } from './mineRows';

/** The tab of the driver's own affairs. */
export default class MineScreen extends BasePage {
  private readonly askToLeave = () =>
    this.showModal({ content: t('mine.set_102'), onSubmit: () => LoginStore.loginOut() });

  private readonly toLogin = () => Actions.push('LoginScreen', { showBack: true });

  private readonly changePicture = () =>
    this.showModal({
      type: ModalEnum.CameraAndAlbum,
      onSubmit: ({ path, filename }) => {
        LoginStore.setHeadUrl(path);
        inBackground(LoginStore.uploadHead(path, filename), () => {});
      },
    });

  override renderView() {
    const isLoggedIn = session.isOpen;
    const passwordRow = {
      labelText: t('mine.set_76'),
      leftIcon: Images.icon_my_set,
      showRow: isLoggedIn,
      onPress: () => Actions.push('ModifyPwd'),
    };
    return (
      <ScrollView>
        <View style={styles.head}>
          <OnceTouch
            aria-label={t('labels.headPicture')}
            disable={isLoggedIn && !LoginStore.userInfo.accountId}
            onPress={isLoggedIn ? this.changePicture : this.toLogin}
          >
            <Image source={LoginStore.getHeadUrl} style={styles.picture} />
          </OnceTouch>
          {isLoggedIn ? (
            <Text style={styles.name}>{LoginStore.mobile}</Text>
          ) : (
            <OnceTouch style={styles.login} onPress={this.toLogin}>
              <Text style={styles.name}>{t('login.submitText')}</Text>
            </OnceTouch>
          )}
          {isLoggedIn && (
            <OnceTouch
              style={styles.messages}
              aria-label={t('labels.messages')}
              onPress={UITemplateManager.getUITemplate().skipMessage}
            >
              <Image source={Images.icon_msg} style={styles.bell} />
              {MessageStore.isShowBadge && <RedDot style={styles.unread} />}
            </OnceTouch>
          )}
        </View>
        <ImageSwiper swiperType="normal" imageArray={AdvertisementStore.bannerList} height={px2dp(90)} />
        <View style={styles.rows} onLayout={(event) => GuideManager.sendGuideEvent(event, GuideType.DriverItem)}>
          <CommonCell cellData={[...getMineItemData(), passwordRow]} />
        </View>
        {isLoggedIn && (
          <OnceTouch style={styles.logout} onPress={this.askToLeave}>
            <Text style={styles.label}>{t('mine.set_257')}</Text>
          </OnceTouch>
        )}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: AppGlobal.StatusBarHeight + px2dp(24),
    paddingHorizontal: px2dp(16),
    paddingBottom: px2dp(24),
    backgroundColor: '#fff',
  },
  picture: { width: px2dp(56), height: px2dp(56), borderRadius: px2dp(28) },
  messages: { width: 44, height: 44, marginLeft: 'auto', alignItems: 'center', justifyContent: 'center' },
  bell: { width: px2dp(24), height: px2dp(24) },
  unread: { position: 'absolute', top: 8, right: 8 },
  login: { minHeight: 44, justifyContent: 'center' },
  name: { marginLeft: px2dp(16), fontSize: px2sp(18), fontWeight: 'bold', color: colors.text },
  rows: { marginTop: px2dp(10), backgroundColor: '#fff' },
  label: { fontSize: px2sp(15), color: colors.text },
  logout: {
    minHeight: 48,
    marginVertical: px2dp(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fff',
  },
});
