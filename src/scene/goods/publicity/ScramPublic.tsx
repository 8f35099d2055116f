import { OnceTouch, px2dp, radius, space } from 'orvik-app-basic-module';
import { addDays, formatDate, today } from 'orvik-app-basic-module/dates';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { EntrustStore } from '@/stores/waybill/EntrustStore';
import { BoardPage, publicTypes } from './board';

/** The board on which the platform publishes who has won which order. */
export default class ScramPublic extends BasePage<SceneProps<'ScramPublic'>> {
  /** If the launch advert has led here, the running waybill could not open at the start. It opens when this page closes. */
  override clearData() {
    if (this.props.isGotoTask) EntrustStore.findOnRoadTask(true);
  }

  override renderView() {
    const day = formatDate(today());
    return (
      <BoardPage heading={t('components.scr_42' /* 抢单公示栏 */)}>
        <View style={styles.rule} />
        <Entry publicType="today" days={day} color={colors.theme} />
        <Entry publicType="history" days={`${formatDate(addDays(today(), -2))}-${day}`} color={colors.inProgress} />
      </BoardPage>
    );
  }
}

interface EntryProps {
  publicType: keyof typeof publicTypes;
  days: string;
  color: string;
}

const Entry = ({ publicType, days, color }: EntryProps) => (
  <View role="article" style={styles.entry}>
    <View style={{ width: px2dp(4), backgroundColor: color }} />
    <View style={styles.body}>
      <Text style={styles.title}>{t(publicTypes[publicType].title)}</Text>
      <View style={styles.foot}>
        <Text style={styles.days}>{days}</Text>
        <OnceTouch style={styles.link} onPress={() => Actions.push('ScramPublicList', { publicType })}>
          <Text style={textStyles.link}>{`${t('components.scr_52' /* 查看详情 */)} >`}</Text>
        </OnceTouch>
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  rule: { height: 1, marginHorizontal: space.l, backgroundColor: colors.disabled },
  entry: {
    flexDirection: 'row',
    marginTop: space.l,
    marginHorizontal: space.l,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  body: { flex: 1, paddingHorizontal: space.m },
  title: { ...textStyles.title, paddingVertical: space.l, borderBottomWidth: 1, borderColor: colors.line },
  // With enlarged texts the link gets a line of its own, so that no date is broken in two.
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  days: { ...textStyles.label, paddingVertical: space.s },
  link: { minHeight: 44, justifyContent: 'center', marginLeft: 'auto', paddingLeft: space.l },
});
