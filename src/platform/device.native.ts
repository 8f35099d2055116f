import Constants from 'expo-constants';
import { Platform } from 'react-native';

export function terminalName() {
  // Loaded only here: the library reads all about the phone at once, which must wait for the driver's consent.
  const Device: typeof import('expo-device') = require('expo-device');
  return Platform.OS === 'ios'
    ? `${Device.deviceName ?? ''} / ${Device.osName ?? ''}${Device.osVersion ?? ''}`
    : `${Device.brand ?? ''} / ${Device.osVersion ?? ''}`;
}

export const isIPhone = () => Platform.OS === 'ios';

export const buildNumber = () =>
  String(Constants.expoConfig?.ios?.buildNumber ?? Constants.expoConfig?.android?.versionCode ?? '');
