import { inThemeColour } from 'orvik-app-basic-module';
import type { ImageSourcePropType } from 'react-native';
import files from './images.json';
import { pictureSource } from './pictureSource';

type Pictures<Files> = {
  [Key in keyof Files]: Files[Key] extends string ? ImageSourcePropType : Pictures<Files[Key]>;
};

const picturesOf = (record: object): object =>
  Object.fromEntries(
    Object.entries(record).map(([key, file]) => [key, typeof file === 'string' ? pictureOf(file) : picturesOf(file)]),
  );

const pictureOf = (file: string) =>
  file.endsWith('.ink.png') ? inThemeColour(pictureSource(file)) : pictureSource(file);

/** The client's own pictures by group and key; `Picture` draws them. `icon_iconfont_up` points down, `_down` up. */
export const Images = picturesOf(files) as Pictures<typeof files>;
