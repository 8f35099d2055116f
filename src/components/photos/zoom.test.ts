import { framedSquare, moveZoom, NO_ZOOM } from './zoom';

const stage = { picture: { width: 600, height: 300 }, frame: { width: 300, height: 300 } };
const middle = { x: 0, y: 0 };

test('what lies between the fingers stays there as it grows', () => {
  const point = { x: 100, y: -50 };
  expect(moveZoom(NO_ZOOM, stage, point, point, 2)).toEqual({ scale: 2, x: -100, y: 50 });
});

test('no edge comes into the frame, also when the picture shrinks again', () => {
  const inCorner = moveZoom(NO_ZOOM, stage, middle, { x: 9999, y: 9999 }, 2);
  expect(framedSquare({ width: 2000, height: 1000 }, 300, inCorner)).toEqual({ x: 0, y: 0, side: 500 });
  expect(moveZoom(inCorner, stage, middle, middle, 0.1)).toEqual({ scale: 1, x: 150, y: 0 });
});
