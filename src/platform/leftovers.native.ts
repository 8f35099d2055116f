import { Directory, Paths } from 'expo-file-system';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { ownModule } from './ownModules';

/** Where the libraries keep the photos and documents that they hand on, and Android what it has loaded. */
const folders = ['Camera', 'ImagePicker', 'ImageManipulator', 'DocumentPicker', 'image_cache', 'http-cache'];

export function clearLeftovers() {
  for (const name of folders) {
    const folder = new Directory(Paths.cache, name);
    BugsnagHelper.attempt(() => folder.exists && folder.delete());
  }
  ownModule('WebData')
    ?.clear()
    .catch((error) => BugsnagHelper.notify(error));
}
