import { html, raw } from 'hono/html';

type Point = [longitude: number, latitude: number];

const WIDTH = 375;
const HEIGHT = 300;

const marks = [
  ['start', '起', '#2fb266'],
  ['end', '终', '#e8543f'],
  ['current', '我', '#2b76e4'],
] as const;

/** A sketch in place of a vendor's map: both ends of the way and the driver, where their coordinates put them. */
export function routeMap(query: Record<string, string>) {
  const known = marks
    .map(([name, label, color]) => ({
      label,
      color,
      at: [Number(query[`${name}Lo`]), Number(query[`${name}La`])] as Point,
    }))
    .filter(({ at }) => at.every(Number.isFinite));
  const place = fitted(known.map(({ at }) => at));
  const way = known.filter(({ label }) => label !== '我').map(({ at }) => place(at).join());
  const pins = known.map(
    ({ label, color, at }) =>
      `<g transform="translate(${place(at)})"><circle r="13" fill="${color}" stroke="#fff" stroke-width="2"/><text y="4.5">${label}</text></g>`,
  );
  return html`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>路线</title>
  <style>
    body { margin: 0; overflow: hidden; background: #e9efe4 }
    svg { width: 100vw; height: 100vh; overflow: visible }
    text { fill: #fff; font: 13px sans-serif; text-anchor: middle }
  </style>
  <svg viewBox="0 0 ${WIDTH} ${HEIGHT}">
    <path d="M-230 130 610 50M-230 275 610 175M70 -20 110 320M290 -20 250 320" stroke="#fff" stroke-width="5" />
    <polyline points="${way.join(' ')}" fill="none" stroke="#ffa632" stroke-width="4" />
    ${raw(pins.join(''))}
  </svg>
</html>`;
}

/** Scales the points into the part of the strip that the title bar leaves free. */
function fitted(points: Point[]) {
  const extent = (axis: 0 | 1) => {
    const values = points.map((point) => point[axis]);
    const [least, most] = [Math.min(...values), Math.max(...values)];
    return { middle: (least + most) / 2, span: most - least || 1 };
  };
  const [across, up] = [extent(0), extent(1)];
  const scale = Math.min((WIDTH - 80) / across.span, (HEIGHT - 120) / up.span);
  return ([longitude, latitude]: Point) => [
    Math.round(WIDTH / 2 + (longitude - across.middle) * scale),
    Math.round(HEIGHT / 2 + 25 - (latitude - up.middle) * scale),
  ];
}
