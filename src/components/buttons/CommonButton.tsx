import { t } from '../../i18n/I18nManager';
import { AppGlobal } from '../../shell/base/AppGlobal';
import { ActionButton } from './ActionButton';
import { BottomButton, type BottomButtonProps } from './BottomButton';
import { ButtonStyles } from './ButtonStyles';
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
export function CommonButton(props: CommonButtonProps) {
  const { request, runner, isCanRequest, confirmModalConfig, dealCatch, testID, onLayout, onceTouchTime, children } =
    props;
  const common = {
    request,
    runner,
    isCanRequest,
    confirmModalConfig,
    dealCatch,
    testID,
    onLayout,
    onceTouchTime,
    children,
  };
  const { type, buttonText, isUseStyle, style, textStyle, buttonTextStyle, onClick } = props;
  const text = props.text || buttonText;
  const buttonStyle = [props.buttonStyle, style];
  const own = { ...common, buttonText: buttonText || text, style, textStyle };
  const dressed = { ...common, text, type, buttonStyle, buttonTextStyle, onClick };
  switch (props.buttonType) {
    case 'SubmitButton':
      return <SubmitButton {...own} isUseStyle={isUseStyle} />;
    case 'StateButton':
      return <StateButton {...own} disabled={props.disabled} onClick={onClick} />;
    case 'SureButton':
      return (
        <ActionButton
          {...common}
          text={text || t('components.pemo_108')}
          disable={type === 'disabled'}
          style={[ButtonStyles.oneCircularButtonMain, buttonStyle]}
          textStyle={ButtonStyles.maxMainText}
          onClick={onClick}
        />
      );
    case 'CardsButton':
      return <CardButton {...dressed} />;
    default:
      return (
        <BottomButton
          {...dressed}
          buttonStyle={[props.isBottom && { marginBottom: AppGlobal.SafetyHeight }, buttonStyle]}
          showLine={props.showLine}
        />
      );
  }
}
