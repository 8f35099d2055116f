import type { Square } from '@/platform/fileChooser';

const MAX_SCALE = 5;

export interface Size {
  width: number;
  height: number;
}

/** Measured from the middle of the frame. */
export interface Point {
  x: number;
  y: number;
}

/** How much a picture is enlarged, and where its middle is. */
export interface Zoom extends Point {
  scale: number;
}

/** A picture at its smallest, and the frame that it must fill. */
export interface Stage {
  picture: Size;
  frame: Size;
}

export const NO_ZOOM: Zoom = { scale: 1, x: 0, y: 0 };

const within = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);

/** Enlarges by the factor and brings what was at `from` to `to`, as far as no edge comes into the frame. */
export function moveZoom(zoom: Zoom, { picture, frame }: Stage, from: Point, to: Point, factor: number): Zoom {
  const scale = within(zoom.scale * factor, 1, MAX_SCALE);
  const along = (axis: keyof Point, side: keyof Size) => {
    const slack = Math.max(0, (picture[side] * scale - frame[side]) / 2);
    return within(to[axis] + ((zoom[axis] - from[axis]) * scale) / zoom.scale, -slack, slack);
  };
  return { scale, x: along('x', 'width'), y: along('y', 'height') };
}

/** What a square frame shows of a photo, in the photo's pixels. */
export function framedSquare(photo: Size, frameSide: number, { scale, x, y }: Zoom): Square {
  const side = Math.floor(Math.min(photo.width, photo.height) / scale);
  const start = (length: number, offset: number) =>
    within(Math.round((length - side) / 2 - (offset * side) / frameSide), 0, length - side);
  return { x: start(photo.width, x), y: start(photo.height, y), side };
}
