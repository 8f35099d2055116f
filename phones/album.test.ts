import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { Toast } from 'orvik-app-basic-module';
import { drivers } from '../e2e/client';
import { Actions } from '../src/shell/base/Actions';
import { button, press, rest, sees, startClient } from './client';

beforeAll(() => startClient({ as: drivers.certified }));

test.each([
  [false, '二维码保存失败', []],
  [true, '二维码保存成功', [['file:///snapshot.jpg']]],
])('with the album allowed: %s, saving the pick-up code ends in "%s"', async (granted, message, saved) => {
  jest.mocked(requestPermissionsAsync).mockResolvedValueOnce({ granted } as never);
  Actions.push('OrderQRCode', { item: { id: 'waybill-1', pickUpQrCode: 'TD1' } });
  await press(button('保存到手机'));
  await sees(message);
  expect([jest.mocked(Asset.create).mock.calls, Toast.loadings]).toEqual([saved, []]);
  Actions.pop();
  await rest();
});
