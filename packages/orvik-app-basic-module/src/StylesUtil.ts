import { StyleSheet } from 'react-native';
import { px2dp, px2sp } from './scale';

/** Numbers that are no lengths, and borders, which stay sharp. */
const UNSCALED = /^(flex|flexGrow|flexShrink|opacity|shadowOpacity|zIndex|aspectRatio|fontWeight|scale[XY]?)$|border/;

function scaled(key: string, value: number) {
  if (key === 'fontSize') return px2sp(value);
  if ((key === 'width' || key === 'height') && value < 0) return -value;
  return UNSCALED.test(key) || value === StyleSheet.hairlineWidth ? value : px2dp(value);
}

function updateSource(record: object) {
  for (const [key, value] of Object.entries(record)) {
    if (typeof value === 'number') Object.assign(record, { [key]: scaled(key, value) });
    else if (value && typeof value === 'object') updateSource(value);
  }
}

/** Style sheets that are written in design units. A negative width or height asks for that size unscaled. */
export const StylesUtil = {
  /** Scales the record itself, so each sheet needs a record of its own. */
  create<Styles extends StyleSheet.NamedStyles<Styles>>(styles: Styles) {
    updateSource(styles);
    return StyleSheet.create(styles);
  },
  updateSource,
};
