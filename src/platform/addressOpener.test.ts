import { addressOpener } from './addressOpener';

test.each([
  ['iPhone', 'iosamap://navi', '_self'],
  ['iPhone', 'https://map.test', '_blank'],
  ['Android', 'androidamap://navi', '_blank'],
  ['Android', 'tel:95588', '_self'],
])("in a browser on %s, %s opens in '%s'", async (phone, address, target) => {
  jest.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 (${phone})`);
  const open = jest.spyOn(window, 'open').mockReturnValue(null);
  await addressOpener.open(address);
  expect(open.mock.lastCall?.slice(0, 2)).toEqual([address, target]);
});
