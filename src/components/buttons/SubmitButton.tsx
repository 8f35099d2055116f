import { space } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { ActionButton, type ActionButtonProps } from './ActionButton';

/** The main button of a page. */
export const SubmitButton = ({ text, style, ...button }: ActionButtonProps) => (
  <ActionButton
    {...button}
    type="main"
    text={text || t('components.pemo_108' /* 确定 */)}
    style={[styles.button, style]}
  />
);

const styles = StyleSheet.create({ button: { marginHorizontal: space.l } });
