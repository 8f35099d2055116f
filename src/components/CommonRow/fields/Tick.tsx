import { BOUNCE_TIME, OnceTouch, Picture, px2dp, useRowPress } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { Images } from '@/shell/base/Images';

interface TickProps {
  role: 'checkbox' | 'radio';
  /** What screen readers call it. */
  label: string;
  isTicked: boolean;
  onPress: () => void;
  testID?: string;
}

export function Tick({ role, label, isTicked, onPress, testID }: TickProps) {
  useRowPress(onPress);
  return (
    <OnceTouch
      role={role}
      aria-label={label}
      aria-checked={isTicked}
      onceTouchTime={BOUNCE_TIME}
      onPress={onPress}
      style={styles.area}
      testID={testID}
    >
      <Picture source={isTicked ? Images.common.check_selected : Images.common.check_normal} style={styles.picture} />
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  area: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  picture: { width: px2dp(22), height: px2dp(22) },
});
