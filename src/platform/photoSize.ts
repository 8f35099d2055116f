/** How many times its width a picture may be high, or the other way round, before it counts as a long screenshot. */
const LONG = 2.5;
/** In pixels. At this width, or at half of its own, even the small print of a screenshot can be read. */
const LEGIBLE = 540;
/** In pixels. An iPhone's browser draws nothing longer. */
const LONGEST = 16_384;

/** By how much a picture shrinks. A long screenshot may exceed the limits, or it would become too narrow to be read. */
export function factorOf(width: number, height: number, maxWidth: number, maxHeight: number) {
  const fitting = Math.min(1, maxWidth / width, maxHeight / height);
  const [shorter, longer] = [Math.min(width, height), Math.max(width, height)];
  if (longer <= LONG * shorter) return fitting;
  return Math.max(fitting, Math.min(0.5, LEGIBLE / shorter, LONGEST / longer));
}
