import { t } from '@/i18n/I18nManager';
import { ActionButton } from './ActionButton';
import { ButtonStyles } from './ButtonStyles';
import type { SubmitButtonProps } from './SubmitButton';

export interface StateButtonProps extends Omit<SubmitButtonProps, 'isUseStyle'> {
  disable?: boolean;
  /** Without it the button sends its `request`. */
  onClick?: () => void;
}

/** A round button, which its holder may switch off until the form is filled in. */
export const StateButton = ({ text, style, textStyle, ...others }: StateButtonProps) => (
  <ActionButton
    {...others}
    text={text || t('components.pemo_108' /* 确定 */)}
    style={[ButtonStyles.oneCircularButtonMain, style]}
    textStyle={[ButtonStyles.maxMainText, textStyle]}
  />
);
