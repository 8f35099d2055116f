import { observer } from 'mobx-react-lite';
import { OnceTouch, px2dp } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, StyleSheet } from 'react-native';
import { t } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { AppGlobal } from '@/shell/base/AppGlobal';
import type { GuideTarget } from '@/shell/base/events';
import { Images } from '@/shell/base/Images';
import { LoginStore } from '@/stores/account/LoginStore';
import { GuideStore } from '@/stores/notices/guides';

const FOLLOW_INTERVAL = 200;
const PICTURE_HEIGHT = px2dp(82);
const ROW_HEIGHT = px2dp(50);

/** A picture that points at a control, on a veil over the whole screen. A tap anywhere moves on. */
export const GuideOverlay = observer(() => {
  const target = useFollowed(GuideStore.uiObject);
  const hint = target && hintOf(target);
  return (
    <OnceTouch
      style={styles.veil}
      activeOpacity={1}
      onPress={() => GuideStore.next()}
      aria-label={t('components.agr_82' /* 知道了 */)}
      testID={testIds.TestModal.guideButton}
    >
      {hint && <Image source={hint.picture} resizeMode="contain" style={[styles.picture, hint.place]} />}
    </OnceTouch>
  );
});

/** A control moves without telling when rows above it come late, or while its scene slides in. */
function useFollowed(target: GuideTarget | undefined) {
  const [moved, setMoved] = useState<GuideTarget>();
  useEffect(() => {
    const timer = setInterval(() => target?.measure?.((frame) => setMoved({ ...target, ...frame })), FOLLOW_INTERVAL);
    return () => clearInterval(timer);
  }, [target]);
  return moved?.guideType === target?.guideType ? moved : target;
}

/** The veil lies in the same view tree as the scenes, so a measured frame holds as it is on every platform. */
function hintOf({ guideType, pageX, pageY, height }: GuideTarget): Hint | undefined {
  const { guide } = Images;
  const { SafetyHeight, SCREEN_WIDTH, isIPhoneX } = AppGlobal;
  const bottom = isIPhoneX ? SafetyHeight : 0;
  const atRow = (row: number) => ({ left: pageX, top: pageY + (row + 0.5) * ROW_HEIGHT, width: px2dp(300) });
  const atBottomButton = { alignSelf: 'center', bottom, width: px2dp(300) } as const;
  switch (guideType) {
    case 'Login':
      return { picture: guide.guide_login, place: { right: px2dp(40), top: pageY + height / 2, width: px2dp(160) } };
    case 'Register':
      return {
        picture: guide.guide_register,
        place: { left: pageX + px2dp(50), top: pageY + height / 2 - PICTURE_HEIGHT, width: px2dp(220) },
      };
    case 'DriverItem':
      return { picture: guide.guide_driver_item, place: atRow(0) };
    case 'CarItem':
      return { picture: guide.guide_car_item, place: atRow(1) };
    case 'DriverAuth':
      return { picture: guide.guide_driver_auth, place: atBottomButton };
    case 'CarAuth':
      return { picture: guide.guide_car_auth, place: atBottomButton };
    case 'ReceivingOrder': {
      // The shop's tab, when there is one, stands before the tab that is meant.
      const left = LoginStore.isShowShop ? SCREEN_WIDTH / 5 - px2dp(10) : 0;
      return { picture: guide.guide_receiving_order, place: { left, bottom: bottom + px2dp(24), width: px2dp(160) } };
    }
    default:
      return undefined;
  }
}

interface Hint {
  picture: ImageSourcePropType;
  place: ImageStyle;
}

const styles = StyleSheet.create({
  veil: { flex: 1, backgroundColor: 'rgba(200,200,200,0.8)' },
  picture: { position: 'absolute', height: PICTURE_HEIGHT },
});
