import { action, observable } from 'mobx';
import { BOUNCE_TIME, type DateRange, OnceTouch, px2sp, RowType, space, Toast } from 'orvik-app-basic-module';
import { type DateInput, formatDate, today } from 'orvik-app-basic-module/dates';
import { useTimePicker } from 'orvik-app-basic-module/wheel';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';

const dashed = (day = '') => day.replaceAll('/', '-');

/** Lets the driver choose the first and the last day of a list. */
export default class SelectDate extends BasePage<SceneProps<'SelectDate'>> {
  private readonly range = observable({ startTime: dashed(this.props.startTime), endTime: dashed(this.props.endTime) });

  /** Days that are written out in full can be compared as texts. */
  @action private pick(end: keyof DateRange, picked: DateInput) {
    const day = formatDate(picked);
    if (day > formatDate(today())) Toast.fail(t('appDriverHint:toast.scene61' /* 选择时间不能超过当前时间 */));
    else if (day) this.range[end] = day;
  }

  private readonly confirm = () => {
    const [start, end] = [formatDate(this.range.startTime), formatDate(this.range.endTime)];
    if (!start || !end)
      return Toast.fail(t(start ? 'scene.sel_149' /* 请选择结束时间 */ : 'scene.sel_136' /* 请选择开始时间 */));
    if (end < start) return Toast.fail(t('appDriverHint:toast.scene83' /* 结束时间不能小于开始时间 */));
    this.close();
    this.props.callBack({ ...this.range });
  };

  override renderView() {
    return (
      <Page
        titleBar={{ title: t('scene.sel_124_1' /* 时间选择 */) }}
        background={colors.white}
        bottom={<SubmitButton text={t('scene.sel_124_2' /* 完成 */)} onClick={this.confirm} />}
      >
        <Text style={styles.caption}>{t('scene.sel_123' /* 选择日期 */)}</Text>
        <View style={styles.days}>
          <Day
            label={t('scene.sel_104' /* 开始时间 */)}
            day={this.range.startTime}
            placeholder={t('scene.sel_136' /* 请选择开始时间 */)}
            onPick={(day) => this.pick('startTime', day)}
          />
          <Text style={textStyles.body}>{t('scene.sel_140' /* 至 */)}</Text>
          <Day
            label={t('scene.sel_112' /* 结束时间 */)}
            day={this.range.endTime}
            placeholder={t('scene.sel_149' /* 请选择结束时间 */)}
            onPick={(day) => this.pick('endTime', day)}
          />
        </View>
      </Page>
    );
  }
}

function Day({
  label,
  day,
  placeholder,
  onPick,
}: {
  label: string;
  day: string;
  placeholder: string;
  onPick(day: DateInput): void;
}) {
  const openWheels = useTimePicker({
    rowType: RowType.ComTimesPicker,
    timeType: 'd',
    label,
    select: day,
    onChange: onPick,
  });
  return (
    <OnceTouch
      style={styles.day}
      onceTouchTime={BOUNCE_TIME}
      aria-label={`${label} ${day || placeholder}`}
      onPress={openWheels}
    >
      <Text style={styles.dayText}>{day || placeholder}</Text>
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  caption: { ...textStyles.label, margin: space.l },
  days: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.l, paddingHorizontal: space.l },
  day: { flexGrow: 1, minHeight: 44, justifyContent: 'center', borderBottomWidth: 1, borderColor: colors.theme },
  dayText: { textAlign: 'center', fontSize: px2sp(17), color: colors.themeText },
});
