import { observer } from 'mobx-react-lite';
import { NetWorkStore, px2dp, px2sp } from 'orvik-app-basic-module';
import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useSecondsLeft } from '../../components/useSecondsLeft';
import { t } from '../../i18n/I18nManager';
import { colors } from '../../shell/base/theme';

export interface CountdownProps {
  /** Length of a count in seconds. */
  time?: number;
  /** Sends a code and says, once, whether it went out. */
  shouldStartCountdown: (setSendState: (isSent: boolean) => void) => void;
}

/** Asks for a code; the next one can be asked for when the count has ended. */
export const Countdown = observer(({ time = 60, shouldStartCountdown }: CountdownProps) => {
  const [endTime, setEndTime] = useState(0);
  const [isAsking, setAsking] = useState(false);
  const left = useSecondsLeft(endTime);
  const isResting = left > 0 || isAsking || !NetWorkStore.isConnected;

  const press = () => {
    setAsking(true);
    shouldStartCountdown((isSent) => {
      setAsking(false);
      if (isSent) setEndTime(Date.now() + time * 1000);
    });
  };
  const title = () => {
    if (left > 0) return t('components.cou_46').replace('{time}', String(left));
    return endTime ? t('components.cou_45') : t('components.cou_43');
  };
  return (
    <Pressable accessibilityRole="button" disabled={isResting} onPress={press} style={styles.button}>
      <Text style={[styles.title, isResting && styles.resting]}>{title()}</Text>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  button: { minWidth: px2dp(100), minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  title: { fontSize: px2sp(13), color: colors.themeText },
  resting: { color: colors.placeholder },
});
