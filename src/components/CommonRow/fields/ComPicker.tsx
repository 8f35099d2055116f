import { ChoiceField, type ChoiceRowProps } from './ChoiceField';

export interface ComPickerProps extends ChoiceRowProps {
  select?: string | null;
  /** Address of a small picture before the text: a bank's logo. */
  img?: string;
  /** Opens the page's own chooser. */
  callBack?: () => void;
}

/** A row whose value is chosen on a screen of its own. */
export const ComPicker = ({ select, img, callBack, ...row }: ComPickerProps) => (
  <ChoiceField {...row} value={select} picture={img} onPress={callBack} />
);
