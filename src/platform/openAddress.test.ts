import { addressOpener } from './addressOpener';
import { openAddress } from './openAddress';

const open = jest.spyOn(addressOpener, 'open');

beforeEach(() => open.mockReset().mockResolvedValue(undefined));

test.each([
  ['https://apps.example.com/id1', true],
  ['itms-apps://apps.example.com/id1', true],
  ['androidamap://navi?lon=1&lat=2', true],
  ['ALIPAYS://platformapi/startapp', true],
  ['http://example.com', false],
  ['javascript:alert(1)//https://', false],
  ['file:///data/token', false],
  ['intent://scan#Intent;scheme=weixin;end', false],
  ['weixin.example.com/pay', false],
])('%s is handed to the system: %s', async (address, isAllowed) => {
  expect(await openAddress(address)).toBe(isAllowed);
  expect(open).toHaveBeenCalledTimes(isAllowed ? 1 : 0);
});

test('an address that no app takes is an answer, not a failure', async () => {
  open.mockRejectedValue(new Error('No activity found'));
  expect(await openAddress('baidumap://map/direction')).toBe(false);
});
