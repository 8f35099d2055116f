import { Image, type ImageProps, type ImageSourcePropType, type ImageURISource } from 'react-native';
import { hostColors } from './colors';

/** In which the pictures are drawn that follow the theme's colour. A theme of that colour needs no filter for them. */
const INK = '#FFA632';

const inked = new Set<unknown>();

/** An address in a browser, a number on a phone. */
const idOf = (source: ImageSourcePropType | undefined) => (source as ImageURISource | undefined)?.uri ?? source;

/** Says of a picture that it has one ink, in place of which `Picture` puts the theme's colour. */
export function inThemeColour(source: ImageSourcePropType) {
  inked.add(idOf(source));
  return source;
}

/** One of the client's own pictures, or whatever stands in its place. */
export const Picture = ({ tintColor, ...props }: ImageProps) => {
  const { theme } = hostColors;
  const ink = theme !== INK && inked.has(idOf(props.source)) ? theme : undefined;
  return <Image {...props} tintColor={tintColor ?? ink} />;
};
