import type { GoodsRecord } from '@/model/api';

const KILOMETRES_PER_DEGREE = 111.2;

type Degrees = string | number | undefined;

/** From the driver to where the goods are loaded, as the crow flies. No number when he has sent no position. */
export function kilometresTo(
  goods: Partial<Record<'deliveryLongitude' | 'deliveryLatitude', Degrees>>,
  longitude: Degrees,
  latitude: Degrees,
) {
  const [x, y] = [Number.parseFloat(String(longitude)), Number.parseFloat(String(latitude))];
  const east = (Number(goods.deliveryLongitude) - x) * Math.cos((y * Math.PI) / 180);
  return Math.hypot(Number(goods.deliveryLatitude) - y, east) * KILOMETRES_PER_DEGREE;
}

/** Adds that distance to the goods as a text, which a card shows unchanged. */
export const seenFrom =
  (longitude: Degrees, latitude: Degrees) =>
  <Goods extends GoodsRecord>(goods: Goods): Goods => {
    const kilometres = kilometresTo(goods, longitude, latitude);
    return { ...goods, deliveryDistance: Number.isNaN(kilometres) ? undefined : `${kilometres.toFixed(1)}km` };
  };
