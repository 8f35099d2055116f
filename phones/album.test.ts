import { screen } from '@testing-library/react-native/pure';
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { shareAsync } from 'expo-sharing';
import { Toast } from 'orvik-app-basic-module';
import { Actions } from '@/shell/base/Actions';
import { LoginStore } from '@/stores/account/LoginStore';
import { drivers } from '../e2e/client';
import { button, press, rest, sees, startClient, until } from './client';
import { files } from './device';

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

test("the poster waits for the driver's number, and is saved again only when its file has gone", async () => {
  const snapshot = 'file:///snapshot.jpg';
  async function share(times: number) {
    Actions.push('SharePromotionCode');
    await press(button('分享推广码海报'));
    await until(() => expect(shareAsync).toHaveBeenCalledTimes(times));
    expect(shareAsync).toHaveBeenLastCalledWith(snapshot, { mimeType: 'image/png' });
    Actions.pop();
    await rest();
    return jest.mocked(Asset.create).mock.calls.length;
  }
  jest.mocked(Asset.create).mockClear();
  LoginStore.setMobile('');
  Actions.push('SharePromotionCode');
  await until(() => screen.getByRole('button', { name: '保存图片到手机', disabled: true }));
  LoginStore.setMobile(drivers.certified);
  Actions.pop();
  await rest();

  files.set(snapshot, new Uint8Array(1));
  expect([await share(1), await share(2)]).toEqual([1, 1]);
  files.delete(snapshot);
  expect(await share(3)).toBe(2);
});
