import { when } from 'mobx';
import { useState } from 'react';
import { Image, type ImageProps, type ImageSourcePropType, type ImageURISource } from 'react-native';
import { hostColors } from './colors';
import { NetWorkStore } from './NetWorkStore';

/** The ink of the pictures that follow the theme's colour. When the theme has just this colour, they need no filter. */
const INK = '#FFA632';

const inked = new Set<unknown>();

/** An address in a browser, a number on a phone. */
const idOf = (source: ImageSourcePropType | undefined) => (source as ImageURISource | undefined)?.uri ?? source;

/** Says of a picture that it has one ink, in place of which `Picture` puts the theme's colour. */
export function inThemeColour(source: ImageSourcePropType) {
  inked.add(idOf(source));
  return source;
}

/**
 * One of the client's own pictures, or one that the platform keeps. With an `onError` it does not load a lost picture
 * again: that is left to the caller.
 */
export const Picture = ({ tintColor, ...props }: ImageProps) => {
  const { theme } = hostColors;
  const ink = theme !== INK && inked.has(idOf(props.source)) ? theme : undefined;
  const { tries, onError } = useTries(idOf(props.source));
  return <Image key={tries} {...props} onError={props.onError ?? onError} tintColor={tintColor ?? ink} />;
};

/** In ms. Each further pause is twice as long. */
const FIRST_PAUSE = 3000;

/**
 * Loads a picture again that the network has lost. Neither browsers nor phones do so, and some buttons have no text.
 */
function useTries(picture: unknown) {
  const [lost, setLost] = useState({ picture, tries: 0 });
  // Another picture may have taken its place since.
  const tries = lost.picture === picture ? lost.tries : 0;
  const next = () => setLost({ picture, tries: tries + 1 });
  const onError = () => void setTimeout(() => when(() => NetWorkStore.isConnected, next), FIRST_PAUSE * 2 ** tries);
  return { tries, onError };
}
