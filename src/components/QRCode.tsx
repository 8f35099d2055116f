import { memo } from 'react';
import { PixelRatio, View } from 'react-native';
import { toQR } from 'toqr';
import { PlainView } from '@/platform/PlainView';
import { colors } from '@/shell/base/theme';

interface QRCodeProps {
  value: string;
  /** Side of the square, with the white edge that a scanner needs. */
  size: number;
  label: string;
}

/** In squares, on each side. */
const WHITE_EDGE = 2;
/** The encoder's number for codes that are read when up to 15 % of them are hidden or blurred. */
const MEDIUM_CORRECTION = 0;

/**
 * Drawn as bars on whole pixels: a scaled picture would be blurred, and Android's snapshot may miss a picture that is
 * still loading. The library that reads codes could also create them, but takes much longer on a phone.
 */
export const QRCode = memo(({ value, size, label }: QRCodeProps) => {
  const squares = toQR(value, MEDIUM_CORRECTION);
  const rows = Math.sqrt(squares.length);
  const unit = wholePixels(size / (rows + 2 * WHITE_EDGE));
  const edge = wholePixels((size - unit * rows) / 2);
  return (
    <View role="img" aria-label={label} style={{ width: size, height: size, backgroundColor: colors.white }}>
      {Array.from({ length: rows }, (_, y) =>
        darkRuns(squares.subarray(y * rows, (y + 1) * rows)).map(({ x, length }) => {
          const place = { left: edge + x * unit, top: edge + y * unit, width: length * unit, height: unit };
          return <PlainView key={`${place.left} ${place.top}`} style={{ ...bar, ...place }} />;
        }),
      )}
    </View>
  );
});

const wholePixels = (length: number) => Math.floor(length * PixelRatio.get()) / PixelRatio.get();

const darkRuns = (row: Uint8Array) =>
  [...row.join('').matchAll(/1+/g)].map(({ index, 0: run }) => ({ x: index, length: run.length }));

const bar = { position: 'absolute', backgroundColor: colors.black } as const;
