import { Toast } from 'orvik-app-basic-module';
import { useWheelSheet } from 'orvik-app-basic-module/wheel';
import { useRef } from 'react';
import { t } from '@/i18n/I18nManager';
import { ChoiceField, type ChoiceRowProps } from './ChoiceField';

const LONGEST_TEXT = 17;
const LONGEST_NAME_BESIDE_PHONE = 6;

export interface PickerRowViewProps extends ChoiceRowProps {
  /** Texts, or records with a `name`; anything else is not offered. */
  selectItem?: readonly unknown[] | null;
  select?: string | null;
  /** A second text after the value. */
  select_a?: string;
  /** A record is shown with its `contactPhone`. */
  isTwo?: boolean;
  /** The message when there is nothing to choose from. */
  emptyShow?: string;
  /** Called instead of showing that message. */
  callBack?: () => void;
  /** Gets the option's whole text and its index in `selectItem`. */
  onChange?: (text: string, index: number) => void;
}

/** A row in which one of a list is chosen on a wheel. The owner keeps the value. */
export function PickerRowView(props: PickerRowViewProps) {
  const { selectItem, select, select_a, isTwo = false, label, placeholder = '', emptyShow, callBack, onChange } = props;
  const openSheet = useWheelSheet();
  const lastChosen = useRef<number>(undefined);

  const open = () => {
    const options = optionsOf(selectItem ?? [], isTwo);
    if (options.length === 0) {
      if (callBack) callBack();
      else
        Toast.fail(
          (emptyShow ?? t('components.pic_61' /* 暂无数据 */)) || t('appDriverHint:toast.no_data' /* 暂无数据 */),
        );
      return;
    }
    // The owner keeps only a text, and two options may have the same text: the last choice tells which one it was.
    const fitting = options.filter(({ name, text }) => select === text || select === name);
    const current = fitting.find(({ index }) => index === lastChosen.current) ?? fitting[0];
    const column = { label: label || placeholder, items: options.map(({ shortText }) => shortText) };
    openSheet({
      title: placeholder,
      positions: [current ? options.indexOf(current) : 0],
      columnsAt: () => [column],
      onConfirm: ([position = 0]) => {
        const option = options[position];
        if (!option) return;
        lastChosen.current = option.index;
        onChange?.(option.text, option.index);
      },
    });
  };
  return <ChoiceField {...props} value={select} addition={select_a} onPress={open} />;
}

function optionsOf(selectItem: readonly unknown[], isTwo: boolean) {
  return selectItem.flatMap((item, index) => {
    const { name, contactPhone }: { name?: unknown; contactPhone?: unknown } =
      typeof item === 'string' ? { name: item } : Object(item);
    if (typeof name !== 'string') return [];
    const phone = isTwo && contactPhone ? ` ${contactPhone}` : '';
    const shortName = shorten(name, phone ? LONGEST_NAME_BESIDE_PHONE : LONGEST_TEXT);
    return { index, name, text: name + phone, shortText: shortName + phone };
  });
}

function shorten(text: string, length: number) {
  const characters = [...text];
  return characters.length > length ? `${characters.slice(0, length).join('')}...` : text;
}
