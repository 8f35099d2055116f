import { OnceTouch, space, Toast } from 'orvik-app-basic-module';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { PasswordEye, secretInput, TYPED_ONLY } from '@/components/PasswordEye';
import { Sheet } from '@/components/Sheet';
import { TypedInput } from '@/components/TypedInput';
import { t } from '@/i18n/I18nManager';
import { colors, textStyles } from '@/shell/base/theme';
import { withoutComposingBlanks } from '@/utils/cleanInput';

interface LoginPasswordSheetProps {
  title: string;
  onEntered: (password: string) => unknown;
  onForgotten: () => void;
}

/** Asks a driver who is logged in for his password once more. */
export function LoginPasswordSheet({ title, onEntered, onForgotten }: LoginPasswordSheetProps) {
  const [password, setPassword] = useState('');
  const [isHidden, setHidden] = useState(true);
  const submit = () => (password ? onEntered(password) : Toast.fail(title));
  return (
    <Sheet
      title={title}
      bottom={
        <ButtonRow>
          <BottomButton type="main" text={t('components.pemo_108' /* 确定 */)} onClick={submit} />
        </ButtonRow>
      }
    >
      <View style={styles.row}>
        <TypedInput
          style={styles.input}
          aria-label={title}
          placeholder={title}
          placeholderTextColor={colors.placeholder}
          value={password}
          read={withoutComposingBlanks}
          onChangeText={setPassword}
          onSubmitEditing={submit}
          {...secretInput(isHidden)}
          autoComplete={TYPED_ONLY}
          autoCapitalize="none"
          autoCorrect={false}
          autoFocus
        />
        <PasswordEye isHidden={isHidden} onChange={setHidden} />
      </View>
      <OnceTouch style={styles.link} onPress={onForgotten}>
        <Text style={textStyles.link}>{t('labels.forgottenPwd' /* 忘记密码？ */)}</Text>
      </OnceTouch>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: space.l, borderBottomWidth: 1, borderColor: colors.line },
  input: { ...textStyles.body, flex: 1, minWidth: 0, minHeight: 44 },
  link: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44, paddingHorizontal: space.l },
});
