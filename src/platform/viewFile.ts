import type { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';

const MAY_READ = 1;

/** Android opens the file in an app that is made for its type. It fails where there is none. */
export const viewFile = ({ contentUri: data }: File, type: string) =>
  startActivityAsync('android.intent.action.VIEW', { data, type, flags: MAY_READ });
