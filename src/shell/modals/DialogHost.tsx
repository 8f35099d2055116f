import { observer } from 'mobx-react-lite';
import { OnceTouch, px2dp, px2sp } from 'orvik-app-basic-module';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { onBackKey } from '../../platform/backKey';
import { colors } from '../base/theme';
import { type Dialog, dialogs } from './dialogs';

/** Draws the open dialogs above the scenes. The back key is heard only while there is one. */
export const DialogHost = observer(() => {
  const { open } = dialogs;
  const isOpen = open.length > 0;
  useEffect(() => {
    if (!isOpen) return;
    return onBackKey(() => {
      const top = dialogs.open.at(-1);
      if (top?.closesOnBack) dialogs.close(top.id);
      return true;
    });
  }, [isOpen]);
  return open.map((dialog) => (
    <DialogView key={dialog.id} {...dialog} close={(then) => dialogs.close(dialog.id, then)} />
  ));
});

interface DialogViewProps extends Dialog {
  close: (then?: () => void) => void;
}

function DialogView({ title, content, buttons, width = 320, height = 150, closesOnBackdrop, close }: DialogViewProps) {
  return (
    <View style={styles.layer}>
      <Pressable
        style={StyleSheet.absoluteFill}
        aria-hidden
        tabIndex={-1}
        onPress={() => closesOnBackdrop && close()}
      />
      <View
        style={[styles.box, { width: px2dp(width), minHeight: px2dp(height) }]}
        role="dialog"
        aria-modal
        aria-label={title}
        testID="dialog"
      >
        <Text style={styles.title}>{title}</Text>
        <View style={styles.content}>
          {typeof content === 'string' ? <Text style={styles.text}>{content}</Text> : content}
        </View>
        <View style={styles.buttons}>
          {buttons.map(({ text, isMain, onPress }) => (
            <OnceTouch key={text} style={styles.button} onPress={() => close(onPress)}>
              <Text style={[styles.buttonText, isMain && styles.mainText]}>{text}</Text>
            </OnceTouch>
          ))}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.backdrop,
  },
  box: { maxWidth: '92%', maxHeight: '86%', borderRadius: 10, backgroundColor: '#fff', overflow: 'hidden' },
  title: { marginTop: px2dp(16), textAlign: 'center', fontSize: px2sp(16), fontWeight: 'bold', color: colors.text },
  content: { flexShrink: 1, flexGrow: 1, justifyContent: 'center', padding: px2dp(16) },
  text: { textAlign: 'center', fontSize: px2sp(14), lineHeight: px2sp(21), color: colors.text },
  buttons: { flexDirection: 'row', borderTopWidth: 1, borderColor: colors.line },
  button: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: px2sp(15), color: colors.textSoft },
  mainText: { color: colors.themeText, fontWeight: 'bold' },
});
