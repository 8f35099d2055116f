import { randomUUID } from 'expo-crypto';
import { Directory, Paths } from 'expo-file-system';

/** In the phone's cache. What is left there when the client is ended goes with the other `leftovers`. */
export const DOCUMENT_COPIES = 'DocumentCopies';

/** Each copy has a folder of its own, as two may have the same name. */
export function folderForCopy() {
  const folder = new Directory(Paths.cache, DOCUMENT_COPIES, randomUUID());
  folder.create({ intermediates: true });
  return folder;
}
