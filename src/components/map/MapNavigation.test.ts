import { Toast } from 'orvik-app-basic-module';
import { addressOpener } from '@/platform/addressOpener';
import { MapNavigation, type NavigationRequest } from './MapNavigation';

const open = jest.spyOn(addressOpener, 'open');
const station = { lon: '114.5', lat: 38, name: 'A&lat=1|#' };

beforeEach(() => {
  open.mockReset().mockResolvedValue(undefined);
  Toast.hideMessages();
});

test.each([
  ['高德', 'androidamap://navi?sourceApplication=Orvik&dev=1&lon=114.5&lat=38&poiname=A%26lat%3D1%7C%23'],
  [
    '百度',
    'baidumap://map/direction?destination=name:A%26lat%3D1%7C%23%7Clatlng:38,114.5&mode=driving&coord_type=bd09ll&src=com.orvik.driver#Intent;scheme=bdapp;package=com.baidu.BaiduMap;end',
  ],
] as const)('the name of a station cannot change the address for %s', async (mapType, address) => {
  await MapNavigation.openNavigation({ ...station, mapType });
  expect(open).toHaveBeenCalledWith(address);
});

test.each<NavigationRequest>([{}, { lat: 38 }, { lon: 0, lat: 0 }, { lon: '', lat: 38 }, { lon: 38, lat: 114.5 }])(
  'no app is sent to %j',
  async (request) => {
    await MapNavigation.openNavigation(request);
    expect([open.mock.calls, Toast.message?.text]).toEqual([[], '暂时不能导航']);
  },
);

test('the driver hears which app he lacks', async () => {
  open.mockRejectedValue(new Error('No activity found'));
  await MapNavigation.openNavigation({ ...station, mapType: '百度' });
  expect(Toast.message?.text).toBe('请先安装百度地图');
});

test("an iPhone's browser uses the scheme of an iPhone's app", async () => {
  jest.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X)');
  await MapNavigation.openNavigation(station);
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/^iosamap:/));
});
