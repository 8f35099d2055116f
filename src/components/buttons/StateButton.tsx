import { t } from '../../i18n/I18nManager';
import { ActionButton } from './ActionButton';
import { ButtonStyles } from './ButtonStyles';
import type { SubmitButtonProps } from './SubmitButton';

export interface StateButtonProps extends Omit<SubmitButtonProps, 'isUseStyle'> {
  /** True unless said otherwise. */
  disabled?: boolean;
  /** Without it the button sends its `request`. */
  onClick?: () => void;
}

/** A round button that its holder switches on once the form is filled in. */
export const StateButton = ({ buttonText, disabled = true, style, textStyle, ...others }: StateButtonProps) => (
  <ActionButton
    {...others}
    text={buttonText || t('components.pemo_108')}
    disable={disabled}
    style={[ButtonStyles.oneCircularButtonMain, style]}
    textStyle={[ButtonStyles.maxMainText, textStyle]}
  />
);
