import { observer } from 'mobx-react-lite';
import { StateView } from './StateView';
import { AppBasicModule } from './texts';

export interface ErrorViewProps {
  title?: string;
  pressEvent?: () => void;
}

/** A short apology with a button that leads away from what failed. */
export const ErrorView = observer(({ title, pressEvent }: ErrorViewProps) => {
  const texts = AppBasicModule.appData;
  return (
    <StateView
      text={`${title ?? texts.systemError}\n${texts.clickReturnHome}`}
      button={{ text: texts.returnHome, onPress: pressEvent }}
    />
  );
});
