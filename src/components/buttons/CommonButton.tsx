import { AppGlobal } from '../../shell/base/AppGlobal';
import { BottomButton, type BottomButtonProps } from './BottomButton';
import { CardButton } from './CardButton';
import { StateButton } from './StateButton';
import { SubmitButton, type SubmitButtonProps } from './SubmitButton';

export interface CommonButtonProps extends BottomButtonProps, SubmitButtonProps {
  /** "SureButton", "CardsButton", "SubmitButton" or "StateButton"; anything else is a bar button. */
  buttonType?: string;
  /** Keeps a bar button clear of the lower edge of the screen. */
  isBottom?: boolean;
  /** Of a "StateButton". */
  disabled?: boolean;
}

/** The button that a description names by its `buttonType`; forms make all their buttons with it. */
export function CommonButton({
  buttonType,
  text,
  buttonText,
  type,
  disabled,
  isUseStyle,
  isBottom,
  showLine,
  buttonStyle,
  style,
  textStyle,
  buttonTextStyle,
  onClick,
  ...others
}: CommonButtonProps) {
  const shape = [buttonStyle, style];
  const round = { ...others, buttonText: text || buttonText, style: shape, textStyle, onClick };
  const square = { ...others, text: text || buttonText, type, buttonStyle: shape, buttonTextStyle, onClick };
  switch (buttonType) {
    case 'SubmitButton':
      return <SubmitButton {...others} buttonText={buttonText || text} {...{ isUseStyle, style, textStyle }} />;
    case 'StateButton':
      return <StateButton {...round} disabled={disabled} />;
    case 'SureButton':
      return <StateButton {...round} disabled={type === 'disabled'} />;
    case 'CardsButton':
      return <CardButton {...square} />;
    default:
      return (
        <BottomButton
          {...square}
          buttonStyle={[isBottom && { marginBottom: AppGlobal.SafetyHeight }, shape]}
          showLine={showLine}
        />
      );
  }
}
