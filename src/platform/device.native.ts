import Constants from 'expo-constants';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

export function terminalName() {
  return Platform.OS === 'ios'
    ? `${Device.deviceName ?? ''} / ${Device.osName ?? ''}${Device.osVersion ?? ''}`
    : `${Device.brand ?? ''} / ${Device.osVersion ?? ''}`;
}

export const buildNumber = () =>
  String(Constants.expoConfig?.ios?.buildNumber ?? Constants.expoConfig?.android?.versionCode ?? '');
