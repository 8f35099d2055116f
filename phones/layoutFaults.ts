/** Finds texts that a driver could not read where they are laid out. It knows no text and no place. */
import type { TextStyle } from 'react-native';
import { display } from './device';
import { heightOf, type Laid } from './layout';

interface Frame {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

interface Box extends Frame {
  view: Laid;
}

interface ShownText extends Box {
  text: string;
  /** The views that it lies in, from the outermost. */
  around: Box[];
}

/** Places are rounded to pixels, and the widths of letters estimated. */
const SLACK = 1.5;

const isScroller = ({ view }: Laid) => view.type === 'RCTScrollView';
/** Whether the view cuts off what reaches beyond it. */
const isCutting = (view: Laid) => isScroller(view) || view.style.overflow === 'hidden';
const isAbsolute = ({ style }: Laid) => style.position === 'absolute';
const hasGround = ({ style }: Laid) => Boolean(style.backgroundColor || style.experimental_backgroundImage);

const quoted = (text: string) => `"${text.length > 20 ? `${text.slice(0, 20)}…` : text}"`;

export function layoutFaultsIn(screen: Laid, upperEdge: number) {
  const texts = textsIn(screen).filter((text) => !isRolledAway(text));
  return [
    ...texts.flatMap((text) => placeFaults(text, upperEdge)),
    ...texts.flatMap((one, place) => texts.slice(place + 1).flatMap((other) => overlapFaults(one, other))),
  ];
}

function textsIn(view: Laid, origin = { left: 0, top: 0 }, around: Box[] = []): ShownText[] {
  const { style, x, y, width, height, lines, children } = view;
  if (style.display === 'none' || style.opacity === 0) return [];
  const [left, top] = [origin.left + x + movedBy(style, 'translateX'), origin.top + y + movedBy(style, 'translateY')];
  const box = { view, left, top, right: left + width, bottom: top + height };
  const pieces = lines.flatMap((line) => line.pieces).filter((piece) => piece.style.color !== 'transparent');
  const text = pieces
    .map((piece) => piece.text)
    .join('')
    .trim();
  return text ? [{ ...box, text, around }] : children.flatMap((child) => textsIn(child, box, [...around, box]));
}

/** Whether the text is out of sight like the rows of a wheel that stand above or below its window. */
const isRolledAway = ({ around, top, bottom }: ShownText) =>
  around.some(({ view }) => view.view.props['aria-hidden']) &&
  around.some((box) => box.view.style.overflow === 'hidden' && (bottom <= box.top || top >= box.bottom));

const movedBy = ({ transform }: TextStyle, axis: string) =>
  sum([transform ?? []].flat().map((step) => Number((step as Record<string, unknown>)[axis]) || 0));

function placeFaults(text: ShownText, upperEdge: number) {
  const { view, around, left, top, right, bottom } = text;
  const ranges = around.map(scrollRange);
  const faults: [string, number][] = [
    ['needs more height', heightOf(view.lines) - view.height],
    ['leaves the screen on the left', -left],
    ['leaves the screen on the right', right - sum(ranges.map(({ x }) => x)) - display.width],
    ["lies under the system's upper bar", upperEdge - top],
    ["lies under the system's lower bar", bottom - sum(ranges.map(({ y }) => y)) - (display.height - display.below)],
  ];
  // An absolutely positioned view may reach beyond the backgrounds of the views around it.
  const free = [...around, text].findLastIndex((box) => isAbsolute(box.view));
  const holder = around.findLast((box, place) => isCutting(box.view) || (hasGround(box.view) && place >= free));
  if (holder) {
    const { x, y } = scrollRange(holder);
    const what = isCutting(holder.view) ? 'is cut off' : 'leaves its ground';
    faults.push(
      [`${what} on the left`, holder.left - left],
      [`${what} on the right`, right - x - holder.right],
      [`${what} above`, holder.top - top],
      [`${what} below`, bottom - y - holder.bottom],
    );
  }
  return faults.flatMap(([what, by]) => (by > SLACK ? `${quoted(text.text)} ${what}, by ${Math.round(by)}` : []));
}

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

/** How far the view can be scrolled. */
function scrollRange({ view }: Box) {
  const content = isScroller(view) ? view.children.at(-1) : undefined;
  return { x: Math.max(0, (content?.width ?? 0) - view.width), y: Math.max(0, (content?.height ?? 0) - view.height) };
}

function overlapFaults(one: ShownText, other: ShownText) {
  const { left, top, right, bottom } =
    scrollerOf(one) === scrollerOf(other) ? common(one, other) : common(seenPart(one), seenPart(other));
  const [across, down] = [right - left, bottom - top];
  if (Math.min(across, down) <= 2 * SLACK || isAbove(other, one)) return [];
  return [`${quoted(one.text)} lies over ${quoted(other.text)}, by ${Math.round(across)}×${Math.round(down)}`];
}

const scrollerOf = ({ around }: ShownText) => around.findLast((box) => isScroller(box.view))?.view;

/** What is left of a text by the views that cut it off. */
const seenPart = ({ around, ...text }: ShownText) =>
  around.filter((box) => isCutting(box.view)).reduce<Frame>(common, text);

const common = (one: Frame, other: Frame): Frame => ({
  left: Math.max(one.left, other.left),
  top: Math.max(one.top, other.top),
  right: Math.min(one.right, other.right),
  bottom: Math.min(one.bottom, other.bottom),
});

/** Whether the text is meant to cover the other one, as a dialog covers the page. */
function isAbove(text: ShownText, other: ShownText) {
  const own = [...text.around, text]
    .map(({ view }) => view)
    .filter((view) => !other.around.some((box) => box.view === view));
  return own.some(hasGround) && own.some(isAbsolute);
}
