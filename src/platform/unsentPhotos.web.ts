import type { UnsentPhotos } from './unsentPhotos';

const NAME = 'unsent-photos';

/** The browser's cache storage. Only a page that was loaded by https has one. */
const open = async () => globalThis.caches?.open(NAME);

export const unsentPhotos: UnsentPhotos = {
  async keep(uri) {
    const name = `${uri.split('/').at(-1)}.jpg`;
    await (await open())?.put(`/${name}`, await fetch(uri));
    return name;
  },
  async take(name) {
    const copy = await (await open())?.match(`/${name}`);
    unsentPhotos.drop(name);
    return copy && URL.createObjectURL(await copy.blob());
  },
  drop(name) {
    open()
      .then((copies) => copies?.delete(`/${name}`))
      .catch(() => {});
  },
  clear() {
    globalThis.caches?.delete(NAME).catch(() => {});
  },
};
