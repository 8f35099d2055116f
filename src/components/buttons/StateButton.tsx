import { type Ref, useImperativeHandle, useState } from 'react';
import { t } from '../../i18n/I18nManager';
import { ActionButton, type TouchProps } from './ActionButton';
import { ButtonStyles } from './ButtonStyles';
import type { SubmitButtonProps } from './SubmitButton';

export interface StateButtonHandle {
  /** Holds until `disabled` changes. */
  setClickAbleStatus(disabled: boolean): void;
}

export interface StateButtonProps
  extends TouchProps,
    Pick<SubmitButtonProps, 'buttonText' | 'children' | 'style' | 'textStyle' | 'isCanRequest'> {
  /** True unless said otherwise. */
  disabled?: boolean;
  onClick?: () => void;
  ref?: Ref<StateButtonHandle>;
}

/** A round button that its holder switches on once the form is filled in. */
export function StateButton({ buttonText, disabled = true, style, textStyle, ref, ...others }: StateButtonProps) {
  const [state, setState] = useState({ given: disabled, disabled });
  if (state.given !== disabled) setState({ given: disabled, disabled });
  useImperativeHandle(ref, () => ({ setClickAbleStatus: (flag) => setState({ given: disabled, disabled: flag }) }));
  return (
    <ActionButton
      {...others}
      text={buttonText || t('components.pemo_108')}
      disable={state.disabled}
      style={[ButtonStyles.oneCircularButtonMain, style]}
      textStyle={[ButtonStyles.maxMainText, textStyle]}
    />
  );
}
