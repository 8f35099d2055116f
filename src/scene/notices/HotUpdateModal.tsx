import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { DialogBox } from '@/shell/modals/DialogBox';
import { UpdateStore } from '@/shell/settings/UpdateStore';

const WIDTH = 261;

/** Offers a newer version, of whichever kind, and shows the progress of its download. A forced one can't be put off. */
export const HotUpdateModal = observer(() => {
  const update = UpdateStore.current;
  if (!update?.offer) return null;
  const { offer, isUpdating, downProgress } = update;
  const refuse = { text: t('components.cod_43' /* 残忍拒绝 */), onPress: () => update.close(), isCancel: true };
  const install = { text: t('components.cod_39' /* 立即更新 */), onPress: () => update.install() };
  const buttons = offer.force ? [install] : [refuse, install];
  return (
    <View style={styles.notice}>
      <View style={styles.header}>
        <Picture source={Images.common.update_rocket} style={styles.rocket} />
      </View>
      <DialogBox
        title={t('components.cod_31' /* 发现新版本 */)}
        width={WIDTH}
        height={0}
        style={styles.box}
        buttons={isUpdating ? [] : buttons}
      >
        {offer.des ? (
          <ScrollView style={styles.news} nestedScrollEnabled>
            <Text style={styles.text}>{offer.des}</Text>
          </ScrollView>
        ) : null}
        {isUpdating && (
          <>
            <UpdateProgressBar progress={downProgress} />
            <Text style={[styles.text, styles.waiting]}>{t('labels.updating' /* 版本正在更新中,请稍后... */)}</Text>
          </>
        )}
      </DialogBox>
      {!offer.force && (
        <OnceTouch
          style={styles.close}
          onPress={() => update.close()}
          aria-label={t('labels.closeUpdate' /* 暂不更新 */)}
        >
          <Picture source={Images.common.close_line} style={styles.closeIcon} />
        </OnceTouch>
      )}
    </View>
  );
});

function UpdateProgressBar({ progress }: { progress: number }) {
  const percent = Math.floor(progress);
  return (
    <View
      style={styles.track}
      role="progressbar"
      aria-label={t('labels.updating' /* 版本正在更新中,请稍后... */)}
      aria-valuenow={percent}
    >
      <View style={[styles.fill, { width: `${progress}%` }]}>
        <Text style={styles.percent}>{percent}%</Text>
        <Picture
          source={Images.common.update_progress}
          tintColor={colors.onTheme}
          resizeMode="contain"
          style={styles.marker}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { maxHeight: '96%', alignItems: 'center' },
  header: {
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: colors.theme,
  },
  rocket: { width: px2dp(WIDTH), height: px2dp(150) },
  box: { flexShrink: 1, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  // Long news must not push the progress out of sight.
  news: { maxHeight: px2dp(110) },
  text: { ...textStyles.body, lineHeight: px2sp(22) },
  waiting: { textAlign: 'center', color: colors.textSoft },
  track: { height: 18, margin: space.s, marginTop: space.l, borderRadius: radius.round, backgroundColor: colors.line },
  fill: {
    minWidth: 44,
    height: 18,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    borderRadius: radius.round,
    backgroundColor: colors.theme,
  },
  percent: { ...textStyles.count, color: colors.onTheme },
  marker: { width: 15, height: 10 },
  close: { width: 44, height: 44, marginTop: space.s, alignItems: 'center', justifyContent: 'center' },
  closeIcon: { width: 28, height: 28 },
});
