import { Platform } from 'react-native';
import { ChannelConfig } from '../utils/appProfile';
import { consent } from './consent';
import { shell } from './shell';

export interface Coordinates {
  longitude: number;
  latitude: number;
}

/** The one way to the phone's position. */
export const MapManager = {
  /** Of the map channels only "gaode" has to be prepared. */
  init() {
    const { mapChannel, iosGaoDe, androidGaoDe } = ChannelConfig;
    if (mapChannel === 'gaode') shell.initMap(Platform.OS === 'ios' ? iosGaoDe : androidGaoDe);
  },

  /** Nothing when the phone can't or may not tell; before the driver has agreed it is not even asked. */
  async getPosition(): Promise<Coordinates | undefined> {
    if (!consent.isGranted) return undefined;
    try {
      const Location = await import('expo-location');
      if (!(await Location.requestForegroundPermissionsAsync()).granted) return undefined;
      const { longitude, latitude } = (await Location.getCurrentPositionAsync()).coords;
      return { longitude, latitude };
    } catch {
      return undefined;
    }
  },
};
