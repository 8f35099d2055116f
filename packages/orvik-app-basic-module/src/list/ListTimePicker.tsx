import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { basicColors } from '../colors';
import { formatDate, readDate } from '../dates';
import { hostScenes } from '../hostScenes';
import { BasicModuleImages } from '../images';
import { useModal } from '../Modals';
import { NetWorkStore } from '../NetWorkStore';
import { OnceTouch } from '../OnceTouch';
import { Picture } from '../Picture';
import { RowType } from '../RowType';
import { px2dp, px2sp, radius, space } from '../scale';
import type { PagedQuery } from './PagedQuery';
import { MONTH_FORMAT, monthOf } from './periods';

export interface ListTimePickerProps {
  list: Pick<PagedQuery<unknown>, 'period' | 'days' | 'chooseDays'>;
  /** Style of the box around the range of days. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** The date filter above a list: a range of days that opens the page for it, or a month that opens its wheels. */
export const ListTimePicker = observer(({ list, containerStyle }: ListTimePickerProps) => {
  if (!list.period) return null;
  const { startTime, endTime } = list.days;
  if (list.period === 'thisMonth')
    return <MonthButton month={formatDate(endTime, MONTH_FORMAT)} onChange={list.chooseDays} />;
  const selectDays = () => hostScenes.selectDate?.({ startTime, endTime, callBack: list.chooseDays });
  return <DateButton text={`${startTime} ~ ${endTime}`} style={containerStyle} onPress={selectDays} />;
});

/** Most lists have no month, and the first list is part of the start. */
const loadWheels = () => import('../wheel/PickerTime');

function MonthButton({ month, onChange }: { month: string; onChange: PagedQuery<unknown>['chooseDays'] }) {
  const { show } = useModal();
  useEffect(() => void loadWheels().catch(() => {}), []);
  const open = () =>
    loadWheels().then(
      ({ showTimePicker }) =>
        showTimePicker(show, {
          rowType: RowType.ComTimesPicker,
          timeType: 'm',
          select: month,
          onChange(chosen) {
            const first = readDate(chosen);
            if (first) onChange(monthOf(first));
          },
        }),
      NetWorkStore.tipsBadNetWork,
    );
  return <DateButton text={month} style={pillStyle} onPress={open} />;
}

const DateButton = ({ text, style, onPress }: { text: string; style: StyleProp<ViewStyle>; onPress: () => void }) => (
  <OnceTouch style={styles.button} onPress={onPress}>
    <View style={[styles.box, style]}>
      <Text style={styles.text}>{text}</Text>
      <Picture style={styles.icon} source={BasicModuleImages.switch_icon} />
    </View>
  </OnceTouch>
);

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center' },
  box: { minHeight: px2dp(25), flexDirection: 'row', alignItems: 'center' },
  pill: { paddingHorizontal: space.m, borderRadius: radius.round, backgroundColor: basicColors.pill },
  text: { fontSize: px2sp(12), color: basicColors.textSoft },
  icon: { width: px2dp(12), height: px2dp(12), marginLeft: space.xs },
});

export const pillStyle = styles.pill;
