import type { ImageSourcePropType } from 'react-native';
import pictures from '../../../assets/pictures';

export const pictureSource = (path: string) => (pictures as Record<string, ImageSourcePropType>)[path] ?? 0;
