import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { basicColors } from '../colors';
import { formatDate, readDate } from '../dates';
import { hostScenes } from '../hostScenes';
import { BasicModuleImages } from '../images';
import { useModal } from '../Modals';
import { NetWorkStore } from '../NetWorkStore';
import { OnceTouch } from '../OnceTouch';
import { Picture } from '../Picture';
import { RowType } from '../RowType';
import { px2dp, px2sp, space } from '../scale';
import type { PagedQuery } from './PagedQuery';
import { MONTH_FORMAT, monthOf } from './periods';

export interface ListTimePickerProps {
  list: Pick<PagedQuery<unknown>, 'period' | 'days' | 'chooseDays'>;
}

/** The date filter above a list: a range of days that opens the page for it, or a month that opens its wheels. */
export const ListTimePicker = observer(({ list }: ListTimePickerProps) => {
  if (!list.period) return null;
  const { startTime, endTime } = list.days;
  if (list.period === 'thisMonth')
    return <MonthButton month={formatDate(endTime, MONTH_FORMAT)} onChange={list.chooseDays} />;
  const selectDays = () => hostScenes.selectDate?.({ startTime, endTime, callBack: list.chooseDays });
  return <DateButton text={`${startTime} ~ ${endTime}`} onPress={selectDays} />;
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
  return <DateButton text={month} onPress={open} />;
}

const DateButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <OnceTouch style={styles.button} onPress={onPress}>
    <View style={styles.pill}>
      <Text style={styles.text}>{text}</Text>
      <Picture style={styles.icon} source={BasicModuleImages.switch_icon} />
    </View>
  </OnceTouch>
);

/** What is seen of a control above a list; it is easier to hit than it looks. */
export const PILL_HEIGHT = 32;

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center' },
  pill: {
    minHeight: PILL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    borderRadius: PILL_HEIGHT / 2,
    backgroundColor: basicColors.pill,
  },
  text: { fontSize: px2sp(12), color: basicColors.textSoft },
  icon: { width: px2dp(10), height: px2dp(10), marginLeft: space.xs },
});
