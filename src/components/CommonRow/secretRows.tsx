import { px2dp } from 'orvik-app-basic-module';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PasswordEye } from '@/components/PasswordEye';
import { colors } from '@/shell/base/theme';
import { cleanCode } from '@/utils/cleanInput';
import { FormCountdown, type FormCountdownProps } from './fields/FormCountdown';
import { SeparatorLine } from './fields/SeparatorLine';
import { TextRow, type TextRowProps } from './TextRow';

export type CodeFields = Pick<FormCountdownProps, 'time' | 'shouldStartCountdown' | 'isAutoCountdown'>;

export function PasswordRow(props: TextRowProps) {
  const [isHidden, setHidden] = useState(true);
  return (
    <View style={styles.line}>
      <TextRow {...props} password isSecretShown={!isHidden} />
      <PasswordEye isHidden={isHidden} onChange={setHidden} />
    </View>
  );
}

export const CodeRow = ({ time, shouldStartCountdown, isAutoCountdown, ...text }: TextRowProps & CodeFields) => (
  <View style={styles.line}>
    <TextRow isNumber autoComplete="one-time-code" {...text} onChange={(code) => text.onChange(cleanCode(code))} />
    <SeparatorLine orientation="vertical" style={styles.divider} />
    <FormCountdown time={time} shouldStartCountdown={shouldStartCountdown} isAutoCountdown={isAutoCountdown} />
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  divider: { height: px2dp(20), alignSelf: 'center', backgroundColor: colors.line },
});
