import { bd_decrypt, bd_encrypt } from './coordinates';

test('a place in Beijing moves to the south-west, and comes back', () => {
  const { lng, lat } = bd_decrypt(116.404, 39.915);
  expect([lng.toFixed(5), lat.toFixed(5)]).toEqual(['116.39763', '39.90866']);
  const { bd_lng, bd_lat } = bd_encrypt(lng, lat);
  expect([bd_lng.toFixed(5), bd_lat.toFixed(5)]).toEqual(['116.40400', '39.91500']);
});
