import encodeQR from 'qr';
import { memo } from 'react';
import { View } from 'react-native';
import { PlainView } from '@/platform/PlainView';
import { colors } from '@/shell/base/theme';

interface QRCodeProps {
  value: string;
  /** Of its square, with the white edge that a scanner needs. */
  size: number;
  label: string;
}

/** Drawn as bars on whole points: a scaled picture would blur, and Android's snapshot may miss one that still loads. */
export const QRCode = memo(({ value, size, label }: QRCodeProps) => {
  const rows = encodeQR(value, 'raw', { border: 2 });
  const unit = Math.max(1, Math.floor(size / rows.length));
  const edge = Math.floor((size - unit * rows.length) / 2);
  return (
    <View role="img" aria-label={label} style={{ width: size, height: size, backgroundColor: colors.white }}>
      {rows.flatMap((row, y) =>
        darkRuns(row).map(({ x, length }) => {
          const place = { left: edge + x * unit, top: edge + y * unit, width: length * unit, height: unit };
          return <PlainView key={`${place.left} ${place.top}`} style={{ ...bar, ...place }} />;
        }),
      )}
    </View>
  );
});

const darkRuns = (row: readonly boolean[]) =>
  [...row.map(Number).join('').matchAll(/1+/g)].map(({ index, 0: run }) => ({ x: index, length: run.length }));

const bar = { position: 'absolute', backgroundColor: colors.black } as const;
