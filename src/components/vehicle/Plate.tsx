import { radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { colors, labelOn, textStyles } from '@/shell/base/theme';

export interface Plated {
  plateNumber?: string | null;
  /** The plate's colour, in the platform's words. */
  color?: string | null;
}

/** A vehicle in a line of text: its plate, and the plate's colour in words. Nothing without a plate. */
export const Plate = ({ plateNumber, color }: Plated) =>
  plateNumber ? (
    <View style={styles.line}>
      <PlateFace text={plateNumber} color={color} />
      {color ? <Text style={textStyles.label}>{color}</Text> : null}
    </View>
  ) : null;

/** A number plate as it is screwed to the vehicle. */
export function PlateFace({ text, color }: { text: string | null | undefined; color: Plated['color'] }) {
  const ground = groundOf(color);
  const ink = labelOn(ground);
  return <Text style={[styles.plate, { borderColor: ink, backgroundColor: ground, color: ink }]}>{text}</Text>;
}

/** The first of these words that the colour's name contains decides, as some plates have two colours. */
const grounds = [
  ['黄', colors.plateYellow],
  ['绿', colors.plateGreen],
  ['蓝', colors.plateBlue],
  ['黑', colors.text],
] as const;

/** White where the colour is not known: a wrong one would show another vehicle. */
const groundOf = (color: Plated['color']) => grounds.find(([word]) => color?.includes(word))?.[1] ?? colors.white;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, columnGap: space.s },
  plate: {
    ...textStyles.title,
    paddingHorizontal: space.xs,
    paddingVertical: space.xs / 2,
    borderWidth: 1,
    borderRadius: radius.tag,
    overflow: 'hidden',
  },
});
