import { Observer } from 'mobx-react-lite';
import { act } from 'react';
import { TextInput } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { CardForm } from './CardForm';
import { CardFormView, rowOf } from './CardFormView';
import { cardRows } from './cardRows';

test('a key press in the form of a card draws its row with all that is new in it, and not the page', () => {
  const form = new CardForm();
  const rows = [
    () => ({ ...rowOf(form, cardRows.phone), ...(form.lostPhone && { unit: '位' }) }),
    () => rowOf(form, cardRows.branch),
  ];
  const drawPage = jest.fn(() => <CardFormView titleBar={{}} form={form} rows={rows} button={{ text: '确认' }} />);
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(<Observer>{drawPage}</Observer>);
  });
  const input = () => drawn?.root.findByType(TextInput).props;
  act(() => input()?.onChangeText('138'));
  expect(input()?.value).toBe('138');
  expect(drawn?.root.findAllByProps({ children: '位' })).not.toEqual([]);
  expect(drawPage).toHaveBeenCalledTimes(1);
  act(() => drawn?.unmount());
});
