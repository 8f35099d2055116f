import { Linking } from 'react-native';

export const addressOpener = {
  open: (address: string) => Linking.openURL(address),
};
