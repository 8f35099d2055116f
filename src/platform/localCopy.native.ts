import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform } from 'react-native';
import { folderForCopy } from './documentCopies';
import type { LocalCopy } from './localCopy';
import { viewFile } from './viewFile';

export function makeLocalCopy(content: ArrayBuffer, name: string, type: string): LocalCopy {
  const folder = folderForCopy();
  const file = new File(folder, name);
  file.write(new Uint8Array(content));
  return {
    uri: file.uri,
    async handOver() {
      const share = () => shareAsync(file.uri, { mimeType: type, dialogTitle: name });
      // Android's sheet for sharing is made for sending a file on, not for reading it.
      await (Platform.OS === 'android' ? viewFile(file, type).catch(share) : share());
    },
    remove() {
      if (folder.exists) folder.delete();
    },
  };
}
