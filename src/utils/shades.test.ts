import { inkOn, paled, readableOn } from './shades';

test.each([
  // The lightest grey that the guidelines allow on white.
  ['#cccccc', '#767676'],
  ['#FFA632', '#b75e00'],
  ['#005DFC', '#005DFC'],
])('%s is read on white as %s', (color, text) => {
  expect(readableOn('#ffffff', color)).toBe(text);
});

test('a pale shade keeps its hue', () => {
  expect([paled('#FFA632', 0.16), paled('#005DFC', 0.16)]).toEqual(['#fff1de', '#d6e5ff']);
});

test.each([
  ['#FFA632', ['#ffffff', '#222222'], '#222222'],
  ['#005DFC', ['#ffffff', '#222222'], '#ffffff'],
  // On this grey neither ink can be read well.
  ['#808080', ['#ffffff', '#222222'], '#222222'],
] as const)('a label on %s is, of %s, %s', (ground, inks, ink) => {
  expect(inkOn(ground, inks)).toBe(ink);
});
