import { Directory, File, Paths } from 'expo-file-system';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { folderForCopy } from './documentCopies';
import type { UnsentPhotos } from './unsentPhotos';

/** Not in the cache, which a phone without space empties. An iPhone moves it with each update, so only names last. */
const folder = () => new Directory(Paths.document, 'UnsentPhotos');
const copyOf = (name: string) => new File(folder(), name);

const remove = (entry: File | Directory) => BugsnagHelper.attempt(() => entry.exists && entry.delete());

export const unsentPhotos: UnsentPhotos = {
  async keep(uri) {
    const photo = new File(uri);
    folder().create({ idempotent: true });
    await photo.copy(copyOf(photo.name));
    return photo.name;
  },
  async take(name) {
    const copy = copyOf(name);
    if (!copy.exists) return undefined;
    const photo = new File(folderForCopy(), name);
    await copy.move(photo);
    return photo.uri;
  },
  drop: (name) => remove(copyOf(name)),
  clear: () => remove(folder()),
};
