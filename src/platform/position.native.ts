import * as Location from 'expo-location';
import { NativeModules, Platform } from 'react-native';
import type { Fix, Locators, Refused, Wish } from './position';

const { LocationMethod, CurrentLocationMethod, GaoDeModule } = NativeModules;

/** The address is a nicety: coordinates that have come must not miss the caller's deadline for it. */
const ADDRESS_PATIENCE = 1000;
const ADDRESS_DEADLINE = 4500;
const OLDEST_KNOWN = 60_000;

/** An iPhone's module answers with a list in this order, Android's with a record. */
const answerOrder = 'longitude latitude country province city district street address adcode'.split(' ');

export const locators: Locators = { device, baidu: LocationMethod && baidu, gaode: GaoDeModule && gaode };

async function device({ isFresh }: Wish): Promise<Fix> {
  const deadline = Date.now() + ADDRESS_DEADLINE;
  await askForLeave();
  const known = isFresh ? null : await Location.getLastKnownPositionAsync({ maxAge: OLDEST_KNOWN });
  const { coords } = known ?? (await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High }));
  const point = { longitude: coords.longitude, latitude: coords.latitude };
  if (!isFresh) return point;
  const named = await Promise.race([
    Location.reverseGeocodeAsync(point).catch(() => undefined),
    new Promise<undefined>((resolve) => setTimeout(resolve, Math.min(ADDRESS_PATIENCE, deadline - Date.now()))),
  ]);
  if (!named?.[0]) return point;
  const { country, region, city, district, street, formattedAddress, name } = named[0];
  // A city that is a province of its own has no region.
  return { ...point, country, province: region ?? city, city, district, street, address: formattedAddress ?? name };
}

async function baidu({ isFresh, tag }: Wish): Promise<Fix> {
  await askForLeave();
  const module = isFresh ? CurrentLocationMethod : LocationMethod;
  if (Platform.OS !== 'ios') return module.startLocation(tag);
  const values: unknown[] = await module.startLocation();
  return Object.fromEntries(answerOrder.map((name, index) => [name, values[index]]));
}

async function gaode(): Promise<Fix> {
  await askForLeave();
  return new Promise((resolve) =>
    GaoDeModule.getCurrentPosition(
      ({ location }: { location?: Fix & { adCode?: string } }) => resolve({ ...location, adcode: location?.adCode }),
      () => resolve({}),
    ),
  );
}

async function askForLeave() {
  // Asking when it is granted already would send Android's client to the background and back.
  if ((await Location.getForegroundPermissionsAsync()).granted) return;
  if (!(await Location.requestForegroundPermissionsAsync()).granted) throw 'refused' satisfies Refused;
}
