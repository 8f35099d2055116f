import { OnceTouch, px2sp, space } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ImageSwiper } from '@/components/ImageSwiper';
import { useSecondsLeft } from '@/components/useSecondsLeft';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { GlobalModalStore } from '@/shell/modals/notices';

const SHOWN_FOR = 3000;

/** The launch advert. Notices wait until it has gone. */
export default class AD extends BasePage<SceneProps<'AD'>> {
  override clearData() {
    GlobalModalStore.setCanShowGloabalModal(true);
  }

  override renderView() {
    const height = AppGlobal.SCREEN_FULL_HEIGHT;
    return (
      <View style={styles.page}>
        <ImageSwiper swiperType="ad" imageArray={this.props.ADArrays} height={height} />
        <SkipCountdown />
      </View>
    );
  }
}

const skipMain = () => Actions.reset('MainScreen');

function SkipCountdown() {
  const [endTime] = useState(() => Date.now() + SHOWN_FOR);
  const remainTime = useSecondsLeft(endTime);
  useEffect(() => {
    const timer = setTimeout(skipMain, SHOWN_FOR);
    return () => clearTimeout(timer);
  }, []);
  return (
    <OnceTouch style={styles.skip} onPress={skipMain}>
      <Text style={styles.seconds}>{Math.max(1, remainTime)}s</Text>
      <Text style={styles.label}>{t('language.ind_3' /* 跳过 */)}</Text>
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  skip: {
    position: 'absolute',
    top: AppGlobal.StatusBarHeight + space.l,
    left: '80%',
    minWidth: 46,
    minHeight: 46,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.line,
  },
  seconds: textStyles.body,
  label: { fontSize: px2sp(12), color: colors.text },
});
