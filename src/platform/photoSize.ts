/** Some phones cannot show a longer picture. */
const LONGEST = 8000;

/** By how much a picture shrinks. A long screenshot may stay longer than others: it would become too narrow to be read. */
export function factorOf(width: number, height: number, maxWidth: number, maxHeight: number) {
  const fitting = Math.min(1, maxWidth / width, maxHeight / height);
  // At half its size a screen can be read, and also where it keeps two fifths of the allowed width.
  const legible = Math.min(0.5, maxWidth / 2.5 / Math.min(width, height), LONGEST / Math.max(width, height));
  return Math.max(fitting, legible);
}
