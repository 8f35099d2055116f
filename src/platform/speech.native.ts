import * as Speech from 'expo-speech';
import { Platform } from 'react-native';

/**
 * The phone may be set to another language, whose voice can't read the platform's messages. Android's engine knows the
 * language only without its country, and keeps the text until it is ready.
 */
export const speak = (text: string) =>
  Speech.speak(text, Platform.OS === 'android' ? { language: 'zh', rate: 0.6, volume: 1 } : { language: 'zh-CN' });
