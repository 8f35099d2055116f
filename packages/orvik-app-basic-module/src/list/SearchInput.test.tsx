import { act } from 'react';
import { TextInput } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { SearchInput } from './SearchInput';

test('typing searches for nothing, but an emptied box ends a search that is in force', () => {
  const search = jest.fn();
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(<SearchInput search={search} />);
  });
  const type = (...texts: string[]) => {
    for (const text of texts) act(() => drawn?.root.findByType(TextInput).props.onChangeText(text));
    return search.mock.calls.flat();
  };
  expect(type('鲁', '')).toEqual([]);
  act(() => drawn?.root.findByType(TextInput).props.onSubmitEditing({ nativeEvent: { text: '鲁A ' } }));
  expect(type('鲁', '', '鲁', '')).toEqual(['鲁A', '']);
});
