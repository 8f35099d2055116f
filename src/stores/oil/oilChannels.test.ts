import { Failure, Toast } from 'orvik-app-basic-module';
import { bd_decrypt } from '@/utils/coordinates';
import { OilCardStore } from './OilCardStore';
import { loadOilCard, withPosition } from './oilChannels';

const { lng, lat } = bd_decrypt(117.11, 36.7);
const position = `lng=${lng}&lat=${lat}`;

test.each([
  ['https://oil.example/centre?card=1', `https://oil.example/centre?card=1&${position}`],
  ['https://oil.example', `https://oil.example/?${position}`],
  ['https://oil.example/?card=1#top', `https://oil.example/?card=1&${position}#top`],
  ['https://oil.example/#/centre?card=1', `https://oil.example/#/centre?card=1&${position}`],
])('the position is added to the query of %s', (address, opened) => {
  expect(withPosition(address, { longitude: 117.11, latitude: 36.7 })).toBe(opened);
  expect(withPosition(address, {})).toBe(address);
});

test('who asks for his card while a success still stands hears that it has not come', async () => {
  const failure = new Failure('gone');
  jest.spyOn(OilCardStore.loader, 'loadOrThrow').mockRejectedValue(failure);
  Toast.success('登录成功');
  await expect(loadOilCard()).rejects.toBe(failure);
  expect(Toast.message?.text).toBe('服务器繁忙，请稍后重试');
});
