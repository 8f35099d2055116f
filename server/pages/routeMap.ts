import { html, raw } from 'hono/html';

type Point = [longitude: number, latitude: number];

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
  const [from, to] = known.filter(({ label }) => label !== '我').map(({ at }) => place(at));
  const pins = known.map(({ label, color, at }) => {
    const [x, y] = place(at);
    return `<svg x="${x}%" y="${y}%"><circle r="13" fill="${color}" stroke="#fff" stroke-width="2"/><text y="4.5">${label}</text></svg>`;
  });
  return html`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>路线</title>
  <style>
    body { margin: 0; overflow: hidden; background: #e9efe4 }
    svg { overflow: visible }
    body > svg { width: 100vw; height: 100vh }
    text { fill: #fff; font: 13px sans-serif; text-anchor: middle }
  </style>
  <svg>
    <svg viewBox="0 0 375 300" preserveAspectRatio="xMidYMid slice">
      <path d="M-230 130 610 50M-230 275 610 175M70 -20 110 320M290 -20 250 320" stroke="#fff" stroke-width="5" />
    </svg>
    ${from && to ? raw(`<line x1="${from[0]}%" y1="${from[1]}%" x2="${to[0]}%" y2="${to[1]}%" stroke="#ffa632" stroke-width="4"/>`) : ''}
    ${raw(pins.join(''))}
  </svg>
</html>`;
}

/** Scales the points into the strip, in percent. */
function fitted(points: Point[]) {
  const within = (axis: 0 | 1, from: number, to: number) => {
    const values = points.map((point) => point[axis]);
    const [least, most] = [Math.min(...values), Math.max(...values)];
    return (value: number) =>
      Math.round(most > least ? from + ((value - least) / (most - least)) * (to - from) : (from + to) / 2);
  };
  const [across, up] = [within(0, 12, 88), within(1, 82, 18)];
  return ([longitude, latitude]: Point): Point => [across(longitude), up(latitude)];
}
