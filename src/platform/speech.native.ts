import * as Speech from 'expo-speech';
import { Platform } from 'react-native';

/** Android's engine keeps the text until it is ready. */
export const speak = (text: string) => Speech.speak(text, Platform.OS === 'android' ? { rate: 0.6, volume: 1 } : {});
