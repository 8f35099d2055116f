import * as Clipboard from 'expo-clipboard';

export const copyText = (text: string) => void Clipboard.setStringAsync(text);
