import { Directory, Paths } from 'expo-file-system';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { DOCUMENT_COPIES } from './documentCopies';
import { ownModule } from './ownModules';

/** Where the libraries keep the photos and documents that they hand on, and the client those that it shows. */
const handedOn = ['Camera', 'ImagePicker', 'ImageManipulator', 'DocumentPicker', DOCUMENT_COPIES];
/** Where Android keeps what it has loaded. */
const loaded = ['image_cache', 'http-cache'];

const HOUR = 3_600_000;

const folderOf = (name: string) => new Directory(Paths.cache, name);

export function clearLeftovers() {
  for (const folder of [...handedOn, ...loaded].map(folderOf)) {
    BugsnagHelper.attempt(() => folder.exists && folder.delete());
  }
  ownModule('WebData')
    ?.clear()
    .catch((error) => BugsnagHelper.notify(error));
}

export async function clearEarlierRuns() {
  // Newer files stay: Android may have ended the client while the driver was taking a photo for it.
  const limit = Date.now() - HOUR;
  for (const entry of handedOn.map(folderOf).flatMap((folder) => (folder.exists ? folder.list() : []))) {
    // There may be hundreds of files, and the client must react to the driver's touches meanwhile.
    await new Promise((resolve) => setTimeout(resolve, 0));
    BugsnagHelper.attempt(() => Number(entry.info().modificationTime) < limit && entry.delete());
  }
}
