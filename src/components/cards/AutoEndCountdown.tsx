import { px2dp, px2sp, radius } from 'orvik-app-basic-module';
import { readDate } from 'orvik-app-basic-module/dates';
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useMinutesLeft } from '@/components/useSecondsLeft';
import { colors } from '@/shell/base/theme';
import { DateHelper } from '@/shell/helpers/DateHelper';

/** Days, hours and minutes until goods are taken off the market; nothing afterwards. */
export function AutoEndCountdown({ autoEndTime }: { autoEndTime: string }) {
  const minutesLeft = useMinutesLeft(readDate(autoEndTime)?.getTime() ?? 0);
  if (minutesLeft === undefined) return null;
  return (
    <View role="timer" style={styles.row}>
      {DateHelper.getAutoEndTimeArray(autoEndTime).timeArray.map(({ count, unit }) => (
        <Fragment key={unit}>
          <Text style={[styles.text, styles.count]}>{count}</Text>
          <Text style={styles.text}>{unit}</Text>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  text: { fontSize: px2sp(12), color: colors.textSoft },
  count: {
    paddingHorizontal: px2dp(2),
    borderRadius: radius.tag,
    overflow: 'hidden',
    backgroundColor: colors.text,
    color: colors.white,
  },
});
