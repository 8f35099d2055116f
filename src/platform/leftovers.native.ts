import { Directory, Paths } from 'expo-file-system';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { ownModule } from './ownModules';

/** Where the libraries keep the photos and documents that they hand on. */
const folders = ['Camera', 'ImagePicker', 'ImageManipulator', 'DocumentPicker'];

export function clearLeftovers() {
  for (const name of folders) {
    const folder = new Directory(Paths.cache, name);
    try {
      if (folder.exists) folder.delete();
    } catch (error) {
      BugsnagHelper.notify(error as Error);
    }
  }
  ownModule('WebData')
    ?.clear()
    .catch((error) => BugsnagHelper.notify(error));
}
