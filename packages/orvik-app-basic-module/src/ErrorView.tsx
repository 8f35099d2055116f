import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { OnceTouch } from './OnceTouch';
import { px2dp, px2sp, screenHeight } from './scale';
import { AppBasicModule } from './texts';

export interface ErrorViewProps {
  title?: string;
  pressEvent?: () => void;
}

/** A short apology with a button that leads away from what failed. */
export const ErrorView = observer(({ title, pressEvent }: ErrorViewProps) => {
  const texts = AppBasicModule.appData;
  return (
    <View style={styles.page}>
      <Text style={styles.title}>{title ?? texts.systemError}</Text>
      <Text style={styles.hint}>{texts.clickReturnHome}</Text>
      <OnceTouch style={styles.button} onPress={pressEvent}>
        <Text style={styles.buttonText}>{texts.returnHome}</Text>
      </OnceTouch>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: screenHeight / 5, backgroundColor: '#f7f7f7' },
  title: { width: px2dp(260), textAlign: 'center', fontSize: px2sp(15), color: '#333' },
  hint: { marginTop: px2dp(8), fontSize: px2sp(13), color: '#767676' },
  button: {
    minWidth: px2dp(120),
    minHeight: 44,
    marginTop: px2dp(17),
    paddingHorizontal: px2dp(16),
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#ccc',
    backgroundColor: '#fff',
  },
  buttonText: { fontSize: px2sp(13), color: '#333' },
});
