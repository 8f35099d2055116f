import * as Location from 'expo-location';
import { NativeModules, Platform } from 'react-native';
import { StorageKeys } from '@/model/StorageKeys';
import { withTimeout } from '@/utils/withTimeout';
import { nextFix } from './androidFixes';
import { explained } from './explained';
import { ownModule } from './ownModules';
import { phoneQuestions } from './phoneQuestions';
import type { Fix, Locators, Refused, Wish } from './position';
import { StorageUtil } from './StorageUtil';

const positions = ownModule('Positions');
const { LocationMethod, CurrentLocationMethod, GaoDeModule } = NativeModules;

/** The address is a nicety: coordinates that have come must not miss the caller's deadline for it. */
const ADDRESS_PATIENCE = 1000;
const ADDRESS_DEADLINE = 4500;
const OLDEST_KNOWN = 60_000;
/** An iPhone that can't be as precise as it is asked to, as in a hall, searches for ten seconds: no step waits so long. */
const PRECISE_PATIENCE = 3000;

/** An iPhone's module answers with a list in this order, Android's with a record. */
const answerOrder = 'longitude latitude country province city district street address adcode'.split(' ');

export const locators: Locators = { device, baidu: LocationMethod && baidu, gaode: GaoDeModule && gaode };

async function device({ isFresh, maxAge = OLDEST_KNOWN }: Wish): Promise<Fix> {
  const deadline = Date.now() + ADDRESS_DEADLINE;
  await askForPermission(isFresh);
  const { longitude, latitude } = (isFresh ? null : await knownPoint(maxAge)) ?? (await newPoint());
  const point = { longitude, latitude };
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

async function knownPoint(maxAge: number) {
  if (!positions) return (await Location.getLastKnownPositionAsync({ maxAge }))?.coords;
  const fix = await positions.lastKnown();
  return fix && fix.age <= maxAge ? fix : undefined;
}

async function newPoint() {
  // Where Google's services are there, they offer to turn positioning on.
  if (positions)
    return nextFix(positions).catch(() => Location.enableNetworkProviderAsync().then(() => nextFix(positions)));
  const precise = pointWithin(Location.Accuracy.High);
  return withTimeout(precise, PRECISE_PATIENCE, 'The phone is still searching.').catch(() =>
    Promise.race([precise, pointWithin(Location.Accuracy.Balanced).catch(() => precise)]),
  );
}

const pointWithin = async (accuracy: Location.Accuracy) =>
  (await Location.getCurrentPositionAsync({ accuracy })).coords;

async function baidu({ isFresh, tag }: Wish): Promise<Fix> {
  await askForPermission(isFresh);
  const module = isFresh ? CurrentLocationMethod : LocationMethod;
  if (Platform.OS !== 'ios') return module.startLocation(tag);
  const values: unknown[] = await module.startLocation();
  return Object.fromEntries(answerOrder.map((name, index) => [name, values[index]]));
}

async function gaode({ isFresh }: Wish): Promise<Fix> {
  await askForPermission(isFresh);
  return new Promise((resolve) =>
    GaoDeModule.getCurrentPosition(
      ({ location }: { location?: Fix & { adCode?: string } }) => resolve({ ...location, adcode: location?.adCode }),
      () => resolve({}),
    ),
  );
}

let wasAskedForPrecise = false;
let hasInsisted = false;
/** The phone's question is open. The phone would hold back a second one until it is answered, which may be never. */
let isUnanswered = false;

/**
 * A driver who has refused is asked again when he posts something, but never for a list, not even in a later run. "Only
 * this time" is no refusal. If he allows only a rough position, he is asked once a run for the precise one: without
 * that, no step near a loading point goes through.
 */
async function askForPermission(insists: boolean) {
  // A question that the phone answers by itself still sends Android's client to the background and back.
  const permission = await Location.getForegroundPermissionsAsync();
  if (permission.granted && !(insists && isRough(permission))) return;
  let mayAsk = permission.granted ? !wasAskedForPrecise : insists || !(await hasRefused());
  // On Android `canAskAgain` is also false when he has only dismissed the question. So a post still asks, once a run.
  if (!permission.granted && !permission.canAskAgain) {
    mayAsk = insists && !hasInsisted;
    hasInsisted ||= insists;
  }
  if (mayAsk && !isUnanswered) locators.question ??= ask(permission.granted);
  const isAllowed = (await locators.question) || permission.granted;
  if (!isAllowed) throw 'refused' satisfies Refused;
}

const hasRefused = () => StorageUtil.getStringData(StorageKeys.POSITION_REFUSED).catch(() => 'unknown');

const isRough = ({ android, ios }: Location.LocationPermissionResponse) =>
  android?.accuracy === 'coarse' || ios?.accuracy === 'reduced';

function ask(isForPrecise: boolean) {
  wasAskedForPrecise ||= isForPrecise;
  return phoneQuestions
    .addRequest(() => {
      isUnanswered = true;
      // Stored as refused until he allows it: he may close the client instead of answering.
      void StorageUtil.saveStringData(StorageKeys.POSITION_REFUSED, 'yes');
      return explained('position', Location.requestForegroundPermissionsAsync).finally(() => {
        isUnanswered = false;
      });
    })
    .then((permission) => {
      if (permission.granted) void StorageUtil.clearData(StorageKeys.POSITION_REFUSED);
      locators.isRough = wasAskedForPrecise && isRough(permission);
      return permission.granted;
    })
    .catch(() => false)
    .finally(() => {
      locators.question = undefined;
    });
}
