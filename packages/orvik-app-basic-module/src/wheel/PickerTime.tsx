import { observer } from 'mobx-react-lite';
import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { basicColors } from '../colors';
import { DateFormat, type DateInput, formatDate, isLongTerm, isNotSet } from '../dates';
import { BasicModuleImages } from '../images';
import { type ModalOptions, useModal } from '../Modals';
import { BOUNCE_TIME, OnceTouch } from '../OnceTouch';
import { Picture } from '../Picture';
import { useRowPress } from '../RowTouch';
import { px2dp, px2sp, radius, space } from '../scale';
import { AppBasicModule } from '../texts';
import { type DateWheelOptions, dateWheels, longTermTime, type PickedTime } from './dateWheels';
import { wheelSheet } from './WheelSheet';

const expiryTags = {
  None: undefined,
  Expired: { text: 'expiredTips', backgroundColor: basicColors.faded },
  ExpiringSoon: { text: 'expiringSoonTips', backgroundColor: basicColors.warning },
} as const;

export interface TimePickerOptions extends DateWheelOptions {
  /** Offers a validity without end. */
  showLongTerm?: boolean;
  /** Gets the empty text when the value is cleared or the long term is taken back. */
  onChange?: (time: PickedTime) => void;
}

export interface PickerTimeHandle {
  /** Opens the wheels, also where the row itself cannot be tapped. */
  pickerType(): void;
}

export interface PickerTimeProps extends TimePickerOptions {
  ref?: Ref<PickerTimeHandle>;
  placeholder?: string;
  editable?: boolean;
  /** Offers to clear the value. */
  endView?: boolean;
  /** Keeps the value's room but not its text, for an owner that shows the value itself. */
  isHiddenContent?: boolean;
  certificateStatus?: keyof typeof expiryTags;
  testID?: string;
}

export function showTimePicker(show: (sheet: ModalOptions) => void, options: TimePickerOptions) {
  const wheels = dateWheels(options, (time) => options.onChange?.(time));
  const longTerm = { text: AppBasicModule.appData.longTerm, onPress: () => toggleLongTerm(options) };
  if (wheels) show(wheelSheet({ ...wheels, extra: options.showLongTerm ? longTerm : undefined }));
}

/** Gives what opens the date wheels, for a control that needs no row. */
export function useTimePicker(options: TimePickerOptions) {
  const { show } = useModal();
  return () => showTimePicker(show, options);
}

/** A row that shows a date or a time and opens wheels to choose another. The owner keeps the value. */
export const PickerTime = observer(({ ref, ...props }: PickerTimeProps) => {
  const { select, label, placeholder = '', editable = true, endView, isHiddenContent, showLongTerm, onChange } = props;
  const pickerType = useTimePicker(props);
  useImperativeHandle(ref, () => ({ pickerType }));
  useRowPress(pickerType);

  const texts = AppBasicModule.appData;
  const value = textOf(select);
  const tag = expiryTags[props.certificateStatus ?? 'None'];
  const tagText = tag && texts[tag.text];
  const isTicked = isLongTerm(select);
  return (
    <View style={styles.row}>
      <OnceTouch
        disable={!editable}
        onceTouchTime={BOUNCE_TIME}
        onPress={pickerType}
        style={styles.field}
        aria-label={[label, value || placeholder, tagText].filter(Boolean).join(' ') || texts.selectTimeTitle}
        testID={props.testID}
      >
        <Text style={[styles.value, !value && styles.placeholder, isHiddenContent && styles.hidden]}>
          {value || placeholder}
        </Text>
        {tag && <Text style={[styles.tag, { backgroundColor: tag.backgroundColor }]}>{tagText}</Text>}
      </OnceTouch>
      {showLongTerm && editable && (
        <OnceTouch
          style={styles.control}
          role="checkbox"
          aria-checked={isTicked}
          onceTouchTime={BOUNCE_TIME}
          onPress={() => toggleLongTerm(props)}
        >
          <Picture style={styles.icon} source={BasicModuleImages[isTicked ? 'check_selected' : 'check_normal']} />
          <Text style={styles.longTerm}>{texts.longTerm}</Text>
        </OnceTouch>
      )}
      {editable && (
        <View style={styles.control}>
          <Picture style={styles.icon} source={BasicModuleImages.right_arrow} />
        </View>
      )}
      {endView && editable && value !== '' && (
        <OnceTouch style={[styles.control, styles.clear]} aria-label={texts.clear} onPress={() => onChange?.('')}>
          <Picture style={styles.icon} source={BasicModuleImages.icon_clear_new} />
        </OnceTouch>
      )}
    </View>
  );
});

function toggleLongTerm(options: TimePickerOptions) {
  options.onChange?.(isLongTerm(options.select) ? '' : longTermTime(options));
}

/** A text stands as it came; parts are written out as far as they go. */
function textOf(select: DateInput) {
  if (isNotSet(select)) return '';
  if (typeof select === 'string') return select;
  return formatDate(select, Array.isArray(select) ? Object.values(DateFormat)[select.length - 1] : undefined);
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, flexDirection: 'row' },
  field: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: space.s,
  },
  value: { fontSize: px2sp(15), color: basicColors.text },
  placeholder: { color: basicColors.placeholder },
  hidden: { opacity: 0 },
  tag: {
    paddingHorizontal: space.xs,
    paddingVertical: 1,
    borderRadius: radius.tag,
    overflow: 'hidden',
    fontSize: px2sp(12),
    color: basicColors.white,
  },
  control: { paddingLeft: space.s, flexDirection: 'row', alignItems: 'center' },
  clear: { minWidth: 44, justifyContent: 'center' },
  icon: { width: px2dp(16), height: px2dp(16) },
  longTerm: { marginLeft: space.xs, fontSize: px2sp(15), color: basicColors.text },
});
