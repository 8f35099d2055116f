import { observer } from 'mobx-react-lite';
import { NetWorkStore, px2dp, space } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useSecondsLeft } from '@/components/useSecondsLeft';
import { t } from '@/i18n/I18nManager';
import { balanced, colors, textStyles } from '@/shell/base/theme';

export interface FormCountdownProps {
  /** Length of a count in seconds. */
  time?: number;
  /** Sends a code, and returns whether the countdown starts. The button is disabled until a promise has settled. */
  shouldStartCountdown?: () => boolean | undefined | Promise<boolean>;
  /** The button presses itself once when it appears. */
  isAutoCountdown?: boolean;
  /** Before the first count. */
  title?: string;
  /** After a count. */
  overTitle?: string;
  /** While counting; "{time}" stands for the seconds left. */
  countingTitleTemplate?: string;
  onCountdownOver?: () => void;
}

/** Asks for an SMS code; the next one can be asked for when the count has ended. */
export const FormCountdown = observer(
  ({
    time = 60,
    shouldStartCountdown,
    isAutoCountdown = false,
    title = t('components.cou_43' /* 获取验证码 */),
    overTitle = t('components.cou_45' /* 重新获取 */),
    countingTitleTemplate = t('components.cou_46' /* {time}s后重新获取 */),
    onCountdownOver,
  }: FormCountdownProps) => {
    const [endTime, setEndTime] = useState(0);
    const [isAsking, setAsking] = useState(false);
    const left = useSecondsLeft(endTime);
    const isOver = endTime > 0 && left === 0;
    const isResting = left > 0 || isAsking || !NetWorkStore.isConnected;

    const decide = (shouldCount: boolean | undefined) => {
      setAsking(false);
      if (shouldCount) setEndTime(Date.now() + time * 1000);
    };
    const press = () => {
      const answer = shouldStartCountdown?.();
      if (!(answer instanceof Promise)) return decide(answer);
      setAsking(true);
      answer.then(decide, () => decide(false));
    };

    // biome-ignore lint/correctness/useExhaustiveDependencies: a later drawing must not send another code.
    useEffect(() => {
      if (isAutoCountdown) press();
    }, []);
    // biome-ignore lint/correctness/useExhaustiveDependencies: once for each count, whichever function is given.
    useEffect(() => {
      if (isOver) onCountdownOver?.();
    }, [isOver]);

    const [before = '', after = ''] = countingTitleTemplate.split('{time}');
    return (
      <Pressable accessibilityRole="button" disabled={isResting} onPress={press} style={styles.button}>
        <Text style={[styles.title, isResting && styles.resting, left > 0 && textStyles.note]}>
          {left > 0 ? before + left + after : isOver ? overTitle : title}
        </Text>
      </Pressable>
    );
  },
);

const styles = StyleSheet.create({
  // With a large font the text wraps, and leaves the code its room.
  button: {
    minWidth: px2dp(100),
    maxWidth: '60%',
    minHeight: 44,
    paddingLeft: space.s,
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  title: { ...textStyles.link, ...balanced },
  resting: { color: colors.placeholder },
});
