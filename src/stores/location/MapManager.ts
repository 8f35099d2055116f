import { type Fix, locators, type Wish } from '@/platform/position';
import { ChannelConfig } from '@/utils/appProfile';
import { bd_encrypt, gcj_encrypt } from '@/utils/coordinates';
import { type Place, unknownPlace } from './place';

type Point = [longitude: number, latitude: number];

/** Some modules report the smallest number there is, or its text, when they have found no position. */
const NEXT_TO_ZERO = 1e-6;

/** One provider for each map channel. Where its vendor's module is not linked, the phone's own position serves. */
const providers: Record<typeof ChannelConfig.mapChannel, (wish: Wish) => Promise<Place>> = {
  baidu: async (wish) => (locators.baidu ? vendorsPlace(await locators.baidu(wish)) : ownPlace(wish, fromWgs)),
  gaode: async (wish) => (locators.gaode ? vendorsPlace(await locators.gaode(wish), fromGcj) : ownPlace(wish, fromWgs)),
  native: (wish) => ownPlace(wish),
};

export const MapManager = {
  /** One attempt with the provider of the build's channel; it fails when it brings nothing. */
  locate: (wish: Wish) => (providers[ChannelConfig.mapChannel] ?? providers.native)(wish),
};

const ownPlace = async (wish: Wish, convert?: (point: Point) => Point) => placeOf(await locators.device(wish), convert);

/** A vendor's answer without a province is its way of failing. */
const vendorsPlace = (fix: Fix, convert?: (point: Point) => Point) =>
  fix.province ? placeOf(fix, convert) : unknownPlace;

function placeOf(fix: Fix, convert = (point: Point) => point): Place {
  const point: Point = [Number(fix.longitude), Number(fix.latitude)];
  const hasFix = point.every((degrees) => Math.abs(degrees) > NEXT_TO_ZERO);
  const [longitude, latitude] = hasFix ? convert(point) : [];
  const names = Object.keys(unknownPlace) as (keyof Place)[];
  return { ...unknownPlace, ...Object.fromEntries(names.map((name) => [name, fix[name] ?? ''])), longitude, latitude };
}

function fromGcj(point: Point): Point {
  const { bd_lng, bd_lat } = bd_encrypt(...point);
  return [bd_lng, bd_lat];
}

function fromWgs(point: Point) {
  const { lng, lat } = gcj_encrypt(...point);
  return fromGcj([lng, lat]);
}
