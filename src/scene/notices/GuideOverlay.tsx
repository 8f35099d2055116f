import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import testIds from '@/model/testIds.json';
import { AppGlobal } from '@/shell/base/AppGlobal';
import type { GuideTarget } from '@/shell/base/events';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { LoginStore } from '@/stores/account/LoginStore';
import { GuideStore } from '@/stores/notices/guides';

const FOLLOW_INTERVAL = 200;
const HEIGHT = px2dp(82);
const ROW_HEIGHT = px2dp(50);

/** A hint that points at a control, on a veil over the whole screen. A tap anywhere moves on. */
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
      {hint && (
        <View style={[styles.hint, hint.isBelow && styles.below, hint.place]}>
          <Text style={styles.bubble}>{t(hint.text)}</Text>
          <Picture
            source={Images.hand}
            style={[styles.hand, hint.handAt ? { marginLeft: px2dp(hint.handAt) } : styles.besideWords]}
          />
        </View>
      )}
    </OnceTouch>
  );
});

/** Measures the control repeatedly: it moves without an event when rows above load late, or its scene slides in. */
function useFollowed(target: GuideTarget | undefined) {
  const [moved, setMoved] = useState<GuideTarget>();
  useEffect(() => {
    const timer = setInterval(() => target?.measure?.((frame) => setMoved({ ...target, ...frame })), FOLLOW_INTERVAL);
    return () => clearInterval(timer);
  }, [target]);
  return moved?.guideType === target?.guideType ? moved : target;
}

/** The veil is in the same view tree as the scenes, so measured positions hold unchanged on every platform. */
function hintOf({ guideType, pageX, pageY, height }: GuideTarget): Hint | undefined {
  const { SafetyHeight: bottom } = AppGlobal;
  const atRow = (row: number) => ({
    isBelow: true,
    handAt: 42,
    place: { left: pageX, top: pageY + (row + 0.5) * ROW_HEIGHT },
  });
  const atBottomButton = { place: { alignSelf: 'center', bottom: bottom + px2dp(24) } } as const;
  switch (guideType) {
    case 'Login':
      return {
        text: 'labels.guideLogin' /* 点这里登录 */,
        isBelow: true,
        handAt: 90,
        // Leaves the links under the button visible, which a driver without an account needs.
        place: { right: px2dp(40), top: pageY + height - px2dp(6), rowGap: space.l },
      };
    case 'Register':
      return {
        text: 'labels.guideRegister' /* 填好后，点这里注册 */,
        handAt: 52,
        place: { left: pageX + px2dp(50), top: pageY + height / 2 - HEIGHT },
      };
    case 'DriverItem':
      return { text: 'labels.guideDriver' /* 先点这里，完成司机认证 */, ...atRow(0) };
    case 'CarItem':
      return { text: 'labels.guideCar' /* 再点这里，认证您的车辆 */, ...atRow(1) };
    case 'DriverAuth':
      return { text: 'labels.guideDriverForm' /* 填好资料后，点这里提交 */, ...atBottomButton };
    case 'CarAuth':
      return { text: 'labels.guideCarForm' /* 填好车辆资料后，点这里提交 */, ...atBottomButton };
    case 'ReceivingOrder': {
      // If there is a shop, its tab stands before the one that the hint points at.
      const [left, marginLeft] = LoginStore.isShowShop ? (['20%', -px2dp(10)] as const) : [0, 0];
      const place = { left, marginLeft, bottom: bottom + px2dp(24) };
      return { text: 'labels.guideGoods' /* 点这里接单 */, handAt: 26, place };
    }
    default:
      return undefined;
  }
}

interface Hint {
  text: TextKey;
  /** The hint stands below the control. */
  isBelow?: boolean;
  /** The hand's distance from the bubble's left edge. Without it, the hand lies on the button, beside its words. */
  handAt?: number;
  place: ViewStyle;
}

const styles = StyleSheet.create({
  veil: { flex: 1, backgroundColor: 'rgba(200,200,200,0.8)' },
  hint: { position: 'absolute', minHeight: HEIGHT, maxWidth: '90%' },
  below: { flexDirection: 'column-reverse', justifyContent: 'flex-end' },
  bubble: {
    ...textStyles.heading,
    paddingVertical: space.m,
    paddingHorizontal: space.l,
    borderRadius: px2dp(22),
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  hand: { width: px2dp(36), height: px2dp(36) },
  besideWords: { alignSelf: 'center', marginLeft: px2dp(140) },
});
