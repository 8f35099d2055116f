import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { basicColors } from '../colors';
import { formatDate, readDate } from '../dates';
import { type DateRange, hostScenes } from '../hostScenes';
import { BasicModuleImages } from '../images';
import { OnceTouch } from '../OnceTouch';
import { RowType } from '../RowType';
import { px2dp, px2sp } from '../scale';
import { useTimePicker } from '../wheel/PickerTime';
import { type DateFilter, firstDatesOf, MONTH_FORMAT, monthOf, TimeViewType } from './ListDateUtils';

export interface ListTimePickerProps extends DateFilter {
  dataCallBack?: (range: DateRange) => void;
  /** Style of the box around the range of days. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Style of the row that holds the month. */
  baseStyle?: StyleProp<ViewStyle>;
  /** Stands between the two days. */
  timePlaceHolder?: string;
}

/** The date filter above a list: a range of days that opens the page for it, or a month that opens its wheels. */
export function ListTimePicker(props: ListTimePickerProps) {
  const { timeViewType, dataCallBack, containerStyle, baseStyle, timePlaceHolder = '~' } = props;
  const [dates, setDates] = useState(() => firstDatesOf(props));
  const { startTime, endTime, monthDate = formatDate(endTime, MONTH_FORMAT) } = dates;

  const handleDate = (range: DateRange) => {
    setDates(range);
    dataCallBack?.(range);
  };
  const selectDays = () => hostScenes.selectDate?.({ startTime, endTime, callBack: handleDate });
  const selectMonth = useTimePicker({
    rowType: RowType.ComTimesPicker,
    timeType: 'm',
    select: monthDate,
    onChange(month) {
      const first = readDate(month);
      if (first) handleDate(monthOf(first));
    },
  });

  if (timeViewType === TimeViewType.按天视图)
    return (
      <DateButton text={`${startTime} ${timePlaceHolder} ${endTime}`} style={containerStyle} onPress={selectDays} />
    );
  if (timeViewType !== TimeViewType.按月视图) return null;
  return (
    <View style={[styles.monthRow, baseStyle]}>
      <DateButton text={monthDate} style={pillStyle} onPress={selectMonth} />
    </View>
  );
}

const DateButton = ({ text, style, onPress }: { text: string; style: StyleProp<ViewStyle>; onPress: () => void }) => (
  <OnceTouch style={styles.button} onPress={onPress}>
    <View style={[styles.box, style]}>
      <Text style={styles.text}>{text}</Text>
      <Image style={styles.icon} source={BasicModuleImages.switch_icon} />
    </View>
  </OnceTouch>
);

const styles = StyleSheet.create({
  monthRow: { flexDirection: 'row' },
  button: { minHeight: 44, justifyContent: 'center' },
  box: { minHeight: px2dp(25), flexDirection: 'row', alignItems: 'center' },
  pill: { paddingHorizontal: px2dp(10), borderRadius: 20, backgroundColor: basicColors.pill },
  text: { fontSize: px2sp(12), color: basicColors.textSoft },
  icon: { width: px2dp(12), height: px2dp(12), marginLeft: px2dp(4) },
});

export const pillStyle = styles.pill;
