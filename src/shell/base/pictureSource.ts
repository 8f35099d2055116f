import type { ImageSourcePropType } from 'react-native';

/** One of the client's own pictures by its path. */
export declare function pictureSource(path: string): ImageSourcePropType;
