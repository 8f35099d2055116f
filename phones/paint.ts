/** Paints layouts as a page of boxes. Most of a phone's styles are a browser's, too. */
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { TextStyle } from 'react-native';
import { display } from './device';
import type { Laid, NativeView } from './layout';

export const paint = (screens: readonly Laid[]) => `<!doctype html>
<meta charset="utf-8">
<style>
  body { display: inline-flex; gap: 16px; margin: 0; background: #888 }
  main { position: relative; width: ${display.width}px; height: ${display.height}px; overflow: hidden; font-family: sans-serif }
  div, p, i { position: absolute; box-sizing: border-box; margin: 0 }
  p, i { inset: 0 }
  p { white-space: pre }
  .bar { z-index: 1; border: solid #0003; border-width: ${display.above}px 0 ${display.below}px }
</style>
${screens.map((screen) => `<main>${box(screen)}<i class="bar"></i></main>`).join('')}`;

/** What only a phone can show. */
const isForeign = ({ type }: NativeView) => /WebView|Camera|Video/.test(type);

function box(laid: Laid): string {
  const { view, style, x, y, width, height, lines, children } = laid;
  if (style.display === 'none') return '';
  const { opacity, zIndex = 0 } = style;
  const overflow = /hidden|scroll/.test(style.overflow ?? '') ? 'hidden' : 'visible';
  const frame = { left: x, top: y, width, height, opacity, zIndex, overflow, transform: transformOf(style) };
  const corners = pick(style, /Radius$/);
  const ground = { ...corners, ...groundOf(style), ...pictureOf(view) };
  const shown = children.map((child) => box({ ...child, x: child.x - scrolledBy(laid) }));
  return `<div style="${css({ ...frame, ...corners })}"><i style="${css(ground)}">${isForeign(view) ? view.type : ''}</i>${
    lines.length > 0 ? textOf(laid) : ''
  }${shown.join('')}</div>`;
}

/** Nothing scrolls here, so a pager is shown at the page that its driver has chosen. */
function scrolledBy({ view, children }: Laid) {
  if (!view.props.pagingEnabled) return 0;
  return children.at(-1)?.children.find((page) => !page.view.props['aria-hidden'])?.x ?? 0;
}

const transformOf = ({ transform }: TextStyle) =>
  [transform ?? []]
    .flat()
    .flatMap((step) => Object.entries(step))
    .map(([name, value]) => `${name}(${typeof value === 'number' && name !== 'scale' ? `${value}px` : value})`)
    .join(' ');

const groundOf = (style: TextStyle) => ({
  borderStyle: 'solid',
  borderWidth: 0,
  ...pick(style, /^(backgroundColor$|border.*(Width|Color|Style)$)/),
  backgroundImage: style.experimental_backgroundImage,
});

function pictureOf({ type, props: { source, resizeMode = 'cover', tintColor } }: NativeView) {
  if (type !== 'Image') return {};
  const path = typeof source === 'object' && source.testUri;
  if (!path) return { background: '#ccc' };
  const size = resizeMode === 'stretch' ? '100% 100%' : resizeMode;
  const image = `url('${pathToFileURL(join(ASSETS, path))}') center / ${size} no-repeat`;
  return tintColor ? { background: tintColor, mask: image } : { background: image };
}

/** The picture addresses of Jest's preset are relative to this folder. */
const ASSETS = join(dirname(require.resolve('react-native/package.json')), 'jest');

function textOf({ view, style, lines, width: room }: Laid) {
  const { padding, paddingHorizontal: paddingInline, paddingVertical: paddingBlock, textAlign } = style;
  const alignContent = view.type === 'TextInput' && !view.props.multiline ? 'center' : 'start';
  const place = { padding, paddingInline, paddingBlock, ...pick(style, /^padding(Left|Top|Right|Bottom)$/) };
  const shown = lines.map(({ pieces, width, height }) => {
    const spans = pieces.map(
      ({ text, style }) =>
        `<span style="${css(pick(style, /^(color|fontSize|fontWeight|textDecorationLine)$/))}">${escaped(text)}</span>`,
    );
    const cut = width > room + 1 && { overflow: 'hidden', textOverflow: 'ellipsis' };
    const line = { display: 'block', height, lineHeight: `${height}px`, ...cut };
    return `<span style="${css(line)}">${spans.join('')}</span>`;
  });
  return `<p style="${css({ ...place, textAlign, alignContent })}">${shown.join('')}</p>`;
}

const pick = (style: TextStyle, names: RegExp): object =>
  Object.fromEntries(Object.entries(style).filter(([name]) => names.test(name)));

const WITHOUT_UNIT = /^(opacity|zIndex|fontWeight)$/;

function css(style: object) {
  const rules = Object.entries(style).filter(([, value]) => value !== undefined && value !== '');
  return rules
    .map(([name, value]) => {
      const property = name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
      return `${property}: ${typeof value === 'number' && !WITHOUT_UNIT.test(name) ? `${value}px` : value}`;
    })
    .join('; ');
}

/** Each line of a text is a block of its own, in which its line break would start another line. */
const escaped = (text: string) => text.replace('\n', '').replaceAll('&', '&amp;').replaceAll('<', '&lt;');
