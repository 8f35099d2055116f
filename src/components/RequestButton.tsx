import { observer } from 'mobx-react-lite';
import { px2dp, px2sp } from 'orvik-app-basic-module';
import { useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { type RequestPair, RequestRunner, type RunOptions } from '../shell/base/RequestRunner';
import { colors } from '../shell/base/theme';

export interface RequestButtonProps<Result> extends Pick<RunOptions, 'onInvalid'> {
  text: string;
  /** Gives what a press sends, or nothing when there is nothing to send. */
  request: () => RequestPair<Result> | undefined;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  testID?: string;
}

/** A button that sends something: it rests while its request runs, and an answer that comes after it has gone is dropped. */
export const RequestButton = observer(
  <Result,>({ text, request, onInvalid, style, onLayout, testID }: RequestButtonProps<Result>) => {
    const [runner] = useState(() => new RequestRunner());
    const isOpen = useRef(true);
    useEffect(() => {
      isOpen.current = true;
      return () => {
        isOpen.current = false;
        runner.hideLoading();
      };
    }, [runner]);
    return (
      <Pressable
        accessibilityRole="button"
        disabled={runner.isRunning}
        style={({ pressed }) => [styles.button, style, (pressed || runner.isRunning) && styles.resting]}
        onPress={() => runner.run(request, { onInvalid, isOpen: () => isOpen.current })}
        onLayout={onLayout}
        testID={testID}
      >
        <Text style={styles.text}>{text}</Text>
      </Pressable>
    );
  },
);

const styles = StyleSheet.create({
  button: {
    minHeight: Math.max(44, px2dp(44)),
    borderRadius: px2dp(22),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.theme,
  },
  resting: { opacity: 0.6 },
  text: { fontSize: px2sp(16), fontWeight: 'bold', color: '#fff' },
});
