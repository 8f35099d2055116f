import type { GoodsRecord } from '../../src/model/api';

const KILOMETRES_PER_DEGREE = 111.2;

/** Gives goods their distance from the driver, as the crow flies; none when he has sent no position. */
export const seenFrom =
  (longitude: string, latitude: string) =>
  <Goods extends GoodsRecord>(goods: Goods): Goods => {
    const north = Number(goods.deliveryLatitude) - Number.parseFloat(latitude);
    const east = (Number(goods.deliveryLongitude) - Number.parseFloat(longitude)) * Math.cos(radians(latitude));
    const kilometres = Math.hypot(north, east) * KILOMETRES_PER_DEGREE;
    return { ...goods, deliveryDistance: Number.isNaN(kilometres) ? undefined : Number(kilometres.toFixed(1)) };
  };

const radians = (degrees: string) => (Number(degrees) * Math.PI) / 180;
