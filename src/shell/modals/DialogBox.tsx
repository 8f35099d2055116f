import { OnceTouch, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';

export interface DialogButton {
  text: string;
  onPress: () => void;
  /** Grey: it leads out of the dialog and does nothing else. */
  isCancel?: boolean;
  /** Red: it cannot be taken back. */
  isDestructive?: boolean;
  testID?: string;
}

interface DialogBoxProps {
  /** Without one there is no title row. */
  title?: string;
  /** A text gets the look of a dialog's text. What does not fit on the screen scrolls. */
  children?: ReactNode;
  buttons?: readonly DialogButton[];
  /** In design units. */
  width?: number;
  /** The least height, in design units. */
  height?: number;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** The look of every dialog: title, content and a row of buttons. */
export function DialogBox({
  title,
  children,
  buttons = [],
  width = 320,
  height = 150,
  style,
  contentStyle,
}: DialogBoxProps) {
  return (
    <View style={[styles.box, { width: px2dp(width), minHeight: px2dp(height) }, style]}>
      {title ? (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      ) : null}
      <ScrollView contentContainerStyle={[styles.content, contentStyle]} keyboardShouldPersistTaps="handled">
        <DialogContent>{children}</DialogContent>
      </ScrollView>
      <View style={styles.buttons}>
        {buttons.map(({ text, onPress, isCancel, isDestructive, testID }, position) => (
          <OnceTouch
            key={text}
            style={[styles.button, position > 0 && styles.divided]}
            activeOpacity={0.7}
            onPress={onPress}
            testID={testID}
          >
            <Text style={[styles.buttonText, isCancel && styles.cancelText, isDestructive && styles.destructiveText]}>
              {text}
            </Text>
          </OnceTouch>
        ))}
      </View>
    </View>
  );
}

/** A text in the look of a dialog's text; anything else as it is. */
export const DialogContent = ({ children }: { children: ReactNode }) =>
  typeof children === 'string' ? <Text style={styles.text}>{children}</Text> : children;

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    maxWidth: '100%',
    maxHeight: '90%',
    borderRadius: radius.card,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  title: {
    ...textStyles.title,
    marginTop: space.l,
    marginHorizontal: space.xl,
    textAlign: 'center',
  },
  content: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: space.xl, paddingVertical: space.l },
  text: { ...textStyles.body, textAlign: 'center', lineHeight: px2sp(22) },
  buttons: { flexDirection: 'row', borderTopWidth: 1, borderColor: colors.line },
  button: { flex: 1, minHeight: 48, padding: space.xs, alignItems: 'center', justifyContent: 'center' },
  divided: { borderLeftWidth: 1, borderColor: colors.line },
  buttonText: { textAlign: 'center', fontSize: px2sp(15), fontWeight: 'bold', color: colors.themeText },
  cancelText: { fontWeight: 'normal', color: colors.textSoft },
  destructiveText: { color: colors.alert },
});
