import * as Location from 'expo-location';
import { consent } from './consent';

export interface Coordinates {
  longitude: number;
  latitude: number;
}

/** Nothing when the phone can't or may not tell; before the driver has agreed it is not even asked. */
export async function getPosition(): Promise<Coordinates | undefined> {
  if (!consent.isGranted) return undefined;
  try {
    if (!(await Location.requestForegroundPermissionsAsync()).granted) return undefined;
    const { longitude, latitude } = (await Location.getCurrentPositionAsync()).coords;
    return { longitude, latitude };
  } catch {
    return undefined;
  }
}
