import type { ImageSourcePropType } from 'react-native';

/** The bundler's own: every file of a folder by its path. */
declare const require: { context(folder: string, isDeep: boolean): (path: string) => ImageSourcePropType };

const pictureAt = require.context('../../../public/images', true);

export const pictureSource = (path: string) => pictureAt(`./${path}`);
