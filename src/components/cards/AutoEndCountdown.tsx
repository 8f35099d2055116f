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
  const { timeArray } = DateHelper.getAutoEndTimeArray(autoEndTime);
  return (
    <View role="timer" style={styles.row}>
      {timeArray.map(({ count, unit }, position) => (
        <Fragment key={unit}>
          <Text style={[styles.text, styles.count]}>{count}</Text>
          {/* The units end with a space. Without it the last one ends in line with the card's other texts. */}
          <Text style={styles.text}>{position < timeArray.length - 1 ? unit : unit.trimEnd()}</Text>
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
