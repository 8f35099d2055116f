import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { basicColors } from './colors';
import { OutlinedButton } from './OutlinedButton';
import { px2dp, px2sp, screenHeight, space } from './scale';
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
      <OutlinedButton style={styles.button} text={texts.returnHome} onPress={pressEvent} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: screenHeight / 5, backgroundColor: basicColors.page },
  title: { width: px2dp(260), textAlign: 'center', fontSize: px2sp(15), color: basicColors.text },
  hint: { marginTop: space.s, fontSize: px2sp(13), color: basicColors.placeholder },
  button: { marginTop: space.l },
});
