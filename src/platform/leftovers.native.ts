import { Directory, File, Paths } from 'expo-file-system';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { ownModule } from './ownModules';

/** Where the libraries keep the photos and documents that they hand on. */
const handedOn = ['Camera', 'ImagePicker', 'ImageManipulator', 'DocumentPicker'];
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
  // Android may have ended the client while he was taking a photo for it.
  const limit = Date.now() - HOUR;
  for (const file of handedOn.map(folderOf).flatMap((folder) => (folder.exists ? folder.list() : []))) {
    // There may be hundreds, and he wants to press something meanwhile.
    await new Promise((resolve) => setTimeout(resolve, 0));
    BugsnagHelper.attempt(() => file instanceof File && Number(file.modificationTime) < limit && file.delete());
  }
}
