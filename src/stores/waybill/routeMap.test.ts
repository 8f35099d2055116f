import { ApiTokenService, Failure } from 'orvik-app-basic-module';
import { UrlConfig } from '@/net/serviceConfig';
import { BillReview } from '@/net/services';
import { ChannelConfig } from '@/utils/appProfile';
import { getBaiduMapConfigInfo, isOnWebBase, mapAddress } from './routeMap';

test("the build's key serves until the platform names one, which is then kept", async () => {
  Object.assign(ChannelConfig, { mapWebKey: 'built' });
  const ask = jest.spyOn(BillReview.getConsignmentService(), 'getTrackMapConfigInfo');
  ask
    .mockRejectedValueOnce(new Failure('refused'))
    .mockResolvedValueOnce({ webKey: '' })
    .mockResolvedValue({ webKey: 'named' });
  for (const key of ['built', 'built', 'named', 'named']) expect(await getBaiduMapConfigInfo()).toBe(key);
  expect(ask).toHaveBeenCalledTimes(3);
});

describe('the address of the map', () => {
  beforeEach(() => Object.assign(UrlConfig, { WEB_API: 'https://web.example' }));

  test('holds every value encoded', () => {
    jest.spyOn(ApiTokenService, 'getToken').mockReturnValue('a+b=');
    expect(mapAddress({ deliveryLongitude: '1&x=2', deliveryLatitude: 0 }, 'k#', { longitude: 3, latitude: 4 })).toBe(
      'https://web.example/Html/baiduMapPoint?ak=k%23&startLo=1%26x%3D2&startLa=0&endLo=undefined&endLa=undefined&currentLo=3&currentLa=4&token=a%2Bb%3D',
    );
  });

  test('leads to no other host', () => {
    const addresses = ['https://web.example/Html/x', 'https://web.example.evil.com/', 'https://web.example@evil.com/'];
    expect(addresses.map(isOnWebBase)).toEqual([true, false, false]);
  });
});
