import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { folderForCopy } from './documentCopies';
import type { LocalCopy } from './localCopy';

export function makeLocalCopy(content: ArrayBuffer, name: string, type: string): LocalCopy {
  const folder = folderForCopy();
  const file = new File(folder, name);
  file.write(new Uint8Array(content));
  return {
    uri: file.uri,
    handOver: () => shareAsync(file.uri, { mimeType: type, dialogTitle: name }),
    remove() {
      if (folder.exists) folder.delete();
    },
  };
}
