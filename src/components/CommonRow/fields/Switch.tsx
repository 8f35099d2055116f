import { BOUNCE_TIME, OnceTouch, Picture, px2dp } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { Images } from '@/shell/base/Images';

export interface SwitchProps {
  /** What screen readers call it: the label of its row. */
  label: string;
  value?: boolean;
  disabled?: boolean;
  onValueChange?: (value: boolean) => void;
}

export function Switch({ label, value = false, disabled = false, onValueChange }: SwitchProps) {
  const { switch_disabled_icon, switch_open_icon, switch_close_icon } = Images.common;
  const picture = value ? switch_open_icon : switch_close_icon;
  return (
    <OnceTouch
      role="switch"
      aria-label={label}
      aria-checked={value}
      disable={disabled}
      onceTouchTime={BOUNCE_TIME}
      onPress={() => onValueChange?.(!value)}
      style={styles.area}
    >
      <Picture source={disabled ? switch_disabled_icon : picture} style={styles.picture} resizeMode="contain" />
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  area: { minWidth: 44, minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
  picture: { width: px2dp(50), height: px2dp(30) },
});
