import { randomUUID } from 'expo-crypto';
import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import type { LocalCopy } from './localCopy';

export function makeLocalCopy(content: ArrayBuffer, name: string, type: string): LocalCopy {
  // A folder of its own, as two copies may have the same name.
  const folder = new Directory(Paths.cache, randomUUID());
  folder.create();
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
