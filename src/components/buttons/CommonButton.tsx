import { AppGlobal } from '@/shell/base/AppGlobal';
import { BottomButton, type BottomButtonProps } from './BottomButton';
import { CardButton } from './CardButton';
import { StateButton } from './StateButton';
import { SubmitButton, type SubmitButtonProps } from './SubmitButton';

export interface CommonButtonProps extends BottomButtonProps, SubmitButtonProps {
  /** "SureButton", "CardsButton", "SubmitButton" or "StateButton"; anything else is a bar button. */
  buttonType?: string;
  /** Keeps a bar button clear of the lower edge of the screen. */
  isBottom?: boolean;
  /** Of a "StateButton", which is off unless this says otherwise. */
  disabled?: boolean;
}

/** The button that a form's configuration names by its `buttonType`. */
export function CommonButton({
  buttonType,
  type,
  disabled = true,
  isUseStyle,
  isBottom,
  showLine,
  onClick,
  ...others
}: CommonButtonProps) {
  switch (buttonType) {
    case 'SubmitButton':
      return <SubmitButton {...others} isUseStyle={isUseStyle} />;
    case 'StateButton':
      return <StateButton {...others} disable={disabled} onClick={onClick} />;
    case 'SureButton':
      return <StateButton {...others} disable={type === 'disabled'} onClick={onClick} />;
    case 'CardsButton':
      return <CardButton {...others} type={type} onClick={onClick} />;
    default:
      return (
        <BottomButton
          {...others}
          type={type}
          style={[isBottom && { marginBottom: AppGlobal.SafetyHeight }, others.style]}
          showLine={showLine}
          onClick={onClick}
        />
      );
  }
}
