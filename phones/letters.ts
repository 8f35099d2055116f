/** How much room texts take on a phone. A table of widths stands for its fonts. */
import type { TextStyle } from 'react-native';

/** A part of a text that is never broken into two lines, in one style. */
export interface Piece {
  text: string;
  style: TextStyle;
  width: number;
  height: number;
}

export interface Line {
  pieces: Piece[];
  width: number;
  height: number;
}

export const USUAL_SIZE = 14;

/** Widths of the characters from the space to the tilde, in hundredths of their size. */
const WIDTHS = [
  ...[25, 26, 32, 62, 56, 73, 62, 17, 34, 35, 43, 57, 20, 28, 26, 41, 56, 56, 56, 56, 56, 56, 56, 56, 56, 56, 24, 21],
  ...[51, 55, 51, 47, 90, 65, 62, 65, 66, 57, 55, 68, 71, 27, 55, 63, 54, 87, 71, 69, 63, 69, 62, 59, 60, 65, 64, 89],
  ...[63, 60, 60, 27, 41, 27, 42, 45, 31, 54, 56, 52, 56, 53, 35, 56, 55, 24, 24, 51, 24, 88, 55, 57, 56, 57, 34, 52],
  ...[33, 55, 48, 75, 50, 47, 50, 34, 24, 34, 68],
];
/** Height of a line, by what it holds. */
const CHINESE_HEIGHT = 1.45;
const LATIN_HEIGHT = 1.17;
/** Widths are rounded to pixels. */
const SLACK = 0.5;

const CHINESE = '\\u2e80-\\u9fff\\uf900-\\ufaff\\ufe30-\\uffe6';
const isChinese = new RegExp(`[${CHINESE}]`);
/** No line begins with a closing sign, or ends with an opening one. */
const PIECE = new RegExp(
  `\\n|[^\\S\\n]+|[（《【「￥]*(?:[${CHINESE}]|[^\\s${CHINESE}]+)[，。、；：！？）》】」…%]*`,
  'gu',
);

export function piecesOf(text: string, style: TextStyle): Piece[] {
  const { fontSize = USUAL_SIZE, lineHeight, letterSpacing = 0 } = style;
  const widthOf = (letter: string) =>
    (fontSize * (WIDTHS[letter.charCodeAt(0) - 32] ?? (isChinese.test(letter) ? 100 : 55))) / 100 + letterSpacing;
  return (text.match(PIECE) ?? []).map((piece) => ({
    text: piece,
    style,
    width: piece === '\n' ? 0 : [...piece].reduce((sum, letter) => sum + widthOf(letter), 0),
    height: lineHeight ?? fontSize * (isChinese.test(piece) ? CHINESE_HEIGHT : LATIN_HEIGHT),
  }));
}

/** Breaks a text into lines of at most this width. The last of `most` lines takes all the rest. */
export function linesOf(pieces: readonly Piece[], width: number, most = Number.POSITIVE_INFINITY): Line[] {
  let line: Line = { pieces: [], width: 0, height: 0 };
  const lines = [line];
  function add(piece: Piece) {
    const isFull = line.width > 0 && line.width + piece.width > width + SLACK && piece.text.trim();
    if ((isFull || piece.text === '\n') && lines.length < most) {
      line = { pieces: [], width: 0, height: 0 };
      lines.push(line);
    }
    line.pieces.push(piece);
    line.width += piece.width;
    line.height = Math.max(line.height, piece.height);
  }
  for (const piece of pieces) {
    // A word that is longer than a line is broken anywhere.
    const isTooLong = piece.width > width + SLACK;
    for (const part of isTooLong ? [...piece.text].flatMap((letter) => piecesOf(letter, piece.style)) : [piece])
      add(part);
  }
  return lines;
}
