import { OnceTouch } from 'orvik-app-basic-module';
import { act } from 'react';
import { TextInput } from 'react-native';
import { create } from 'react-test-renderer';
import { BillReview } from '@/net/services';
import { PlateSheet } from './PlateSheet';

test.each([true, false])(
  'an emptied box ends a search with one request, also one by the button: %s',
  async (isButton) => {
    const ask = jest.spyOn(BillReview.getOilCardServiceServiceProxy(), 'getOilCardCarList');
    ask.mockReset().mockResolvedValue({ items: [] });
    const { root } = await act(async () => create(<PlateSheet onPick={() => {}} />));
    const box = () => root.findByType(TextInput).props;
    await act(async () => box().onChangeText('7152'));
    const button = root.findAllByType(OnceTouch).at(-1)?.props;
    await act(async () => (isButton ? button?.onPress() : box().onSubmitEditing({ nativeEvent: { text: '7152' } })));
    await act(async () => box().onChangeText(''));
    expect(ask.mock.calls.map(([query]) => query?.plateNumber)).toEqual(['', '7152', '']);
  },
);
