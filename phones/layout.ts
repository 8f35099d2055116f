/**
 * Lays out what the client has drawn, with Yoga as React Native sets it up in `YogaLayoutableShadowNode.cpp`. Only
 * baselines are lost: texts that share one stand on their lower edges here.
 */
import { Dimensions, Platform, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import type { Node } from 'yoga-layout/load';
import { display, yoga } from './device';
import { type Line, linesOf, type Piece, piecesOf, USUAL_SIZE } from './letters';

/** A view as the test renderer keeps it. */
export interface NativeView {
  type: string;
  props: {
    style?: StyleProp<TextStyle>;
    contentContainerStyle?: StyleProp<TextStyle>;
    horizontal?: boolean;
    pagingEnabled?: boolean;
    'aria-hidden'?: boolean;
    accessible?: boolean;
    numberOfLines?: number;
    allowFontScaling?: boolean;
    maxFontSizeMultiplier?: number;
    value?: string;
    placeholder?: string;
    placeholderTextColor?: string;
    multiline?: boolean;
    source?: { uri?: string; testUri?: string } | string;
    resizeMode?: string;
    tintColor?: string;
    onLayout?: (event: object) => void;
  };
  isHidden: boolean;
  children: readonly NativeNode[];
}

export type NativeNode = NativeView | { text: string };

export const isView = (node: NativeNode): node is NativeView => 'type' in node;

export interface Laid {
  view: NativeView;
  style: TextStyle;
  /** The position within the view around it. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** The lines of a text, or of what stands in a field. */
  lines: Line[];
  children: Laid[];
}

interface Built extends Pick<Laid, 'view' | 'style'> {
  node: Node;
  linesAt: (width: number) => Line[];
  children: Built[];
}

const config = yoga.Config.create();
config.setErrata(yoga.Errata.All);
config.setPointScaleFactor(display.scale);

/** The styles that a view has by itself, from the native side or from the component that a fake replaces. */
const nativeStyles: Record<string, TextStyle> = {
  RNSScreen: StyleSheet.absoluteFill,
  RNSScreenStackHeaderConfig: { display: 'none' },
  RCTRefreshControl: { display: 'none' },
  RCTScrollView: { flexGrow: 1, flexShrink: 1, overflow: 'scroll' },
  ActivityIndicator: { width: 20, height: 20 },
  ...(Platform.OS === 'android' && {
    TextInput: { paddingHorizontal: 4, paddingVertical: 10.5 },
  }),
};

/** Gives Yoga's value for a word of React Native's, such as "flex-start". */
function reader<Value>(values: Record<string, string | Value>) {
  const byWord = new Map(Object.entries(values).map(([name, value]) => [name.toLowerCase(), value as Value]));
  return (word: string) => byWord.get(word.replaceAll('-', '')) as Value;
}

const align = reader(yoga.Align);
const justify = reader(yoga.Justify);
const direction = reader(yoga.FlexDirection);
const wrap = reader(yoga.Wrap);
const displayed = reader(yoga.Display);
const overflow = reader(yoga.Overflow);
const position = reader(yoga.PositionType);

const setters: Record<string, (node: Node, value: never) => void> = {
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: (node, value) => node.setMinWidth(value),
  minHeight: (node, value) => node.setMinHeight(value),
  maxWidth: (node, value) => node.setMaxWidth(value),
  maxHeight: (node, value) => node.setMaxHeight(value),
  flex: (node, value) => node.setFlex(value),
  flexGrow: (node, value) => node.setFlexGrow(value),
  flexShrink: (node, value) => node.setFlexShrink(value),
  flexBasis: (node, value) => node.setFlexBasis(value),
  aspectRatio: (node, value) => node.setAspectRatio(value),
  gap: (node, value) => node.setGap(yoga.Gutter.All, value),
  rowGap: (node, value) => node.setGap(yoga.Gutter.Row, value),
  columnGap: (node, value) => node.setGap(yoga.Gutter.Column, value),
  alignContent: (node, value) => node.setAlignContent(align(value)),
  alignItems: (node, value) => node.setAlignItems(align(value)),
  alignSelf: (node, value) => node.setAlignSelf(align(value)),
  justifyContent: (node, value) => node.setJustifyContent(justify(value)),
  flexDirection: (node, value) => node.setFlexDirection(direction(value)),
  flexWrap: (node, value) => node.setFlexWrap(wrap(value)),
  display: (node, value) => node.setDisplay(displayed(value)),
  overflow: (node, value) => node.setOverflow(overflow(value)),
  position: (node, value) => node.setPositionType(position(value)),
};
for (const [name, edge] of Object.entries({ ...yoga.Edge, '': yoga.Edge.All })) {
  setters[`margin${name}`] = (node, value) => node.setMargin(edge, value);
  setters[`padding${name}`] = (node, value) => node.setPadding(edge, value);
  setters[`border${name}Width`] = (node, value) => node.setBorder(edge, value);
  setters[name.toLowerCase() || 'inset'] = (node, value) => node.setPosition(edge, value);
}

export function layOut(views: readonly NativeView[]): Laid {
  const { width, height } = display;
  const screen = build({ type: 'View', props: { style: { width, height } }, isHidden: false, children: views });
  screen.node.calculateLayout(width, height);
  const laid = read(screen);
  screen.node.freeRecursive();
  return laid;
}

function build(view: NativeView, around?: NativeView): Built {
  const { type, props, isHidden } = view;
  const scroller = around?.type === 'RCTScrollView' && type === 'View' ? around.props : undefined;
  const own = StyleSheet.flatten(scroller ? scroller.contentContainerStyle : props.style) ?? {};
  const style: TextStyle = {
    ...nativeStyles[type],
    ...((scroller ?? props).horizontal && { flexDirection: 'row' }),
    // The view's own `padding` must replace the native one, which Yoga would prefer because it is more specific.
    ...(own.padding !== undefined && { paddingHorizontal: own.padding, paddingVertical: own.padding }),
    ...own,
    ...(isHidden && { display: 'none' }),
  };
  const node = yoga.Node.create(config);
  for (const [name, value] of Object.entries(style)) if (value != null) setters[name]?.(node, value as never);
  if (type === 'Text' || type === 'TextInput') {
    const written = type === 'Text' ? piecesIn(view) : typedPieces(props);
    // An empty text is one line high, too.
    const pieces = written.length > 0 ? written : piecesOf(' ', enlarged(style, props));
    const most = type === 'Text' || props.multiline ? props.numberOfLines : 1;
    const linesAt = (width: number) => linesOf(pieces, width, most);
    node.setMeasureFunc((room) => {
      const width = room || Number.POSITIVE_INFINITY;
      const lines = linesAt(width);
      return { width: Math.min(width, Math.max(...lines.map((line) => line.width))), height: heightOf(lines) };
    });
    return { view, style, node, linesAt, children: [] };
  }
  // The children of a hidden view are not told their places. The scenes below the top one were told theirs before.
  const shown = style.display === 'none' ? [] : view.children.filter(isView).slice(type === 'RNSScreenStack' ? -1 : 0);
  const children = shown.map((child) => build(child, view));
  for (const [place, child] of children.entries()) node.insertChild(child.node, place);
  return { view, style, node, linesAt: () => [], children };
}

export const heightOf = (lines: readonly Line[]) => lines.reduce((sum, { height }) => sum + height, 0);

function piecesIn({ props, children }: NativeView, around: TextStyle = {}): Piece[] {
  const style = { ...around, ...StyleSheet.flatten(props.style) };
  return children.flatMap((child) =>
    isView(child) ? piecesIn(child, style) : piecesOf(child.text, enlarged(style, props)),
  );
}

function typedPieces({ style, value, placeholder, placeholderTextColor, ...props }: NativeView['props']) {
  const look = enlarged(StyleSheet.flatten(style) ?? {}, props);
  return piecesOf(value || placeholder || '', value ? look : { ...look, color: placeholderTextColor });
}

/** The phone's owner may have his letters larger. */
function enlarged(style: TextStyle, { allowFontScaling, maxFontSizeMultiplier }: NativeView['props']): TextStyle {
  const { fontSize = USUAL_SIZE, lineHeight } = style;
  const { fontScale } = Dimensions.get('window');
  const factor = allowFontScaling === false ? 1 : Math.min(fontScale, maxFontSizeMultiplier ?? fontScale);
  return { ...style, fontSize: fontSize * factor, lineHeight: lineHeight && lineHeight * factor };
}

function read({ view, style, node, linesAt, children }: Built): Laid {
  const { left: x, top: y, width, height } = node.getComputedLayout();
  const insets = [yoga.Edge.Left, yoga.Edge.Right].map(
    (edge) => node.getComputedPadding(edge) + node.getComputedBorder(edge),
  );
  const lines = linesAt(insets.reduce((room, inset) => room - inset, width));
  return { view, style, x, y, width, height, lines, children: children.map(read) };
}
