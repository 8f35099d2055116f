import { processColor, StyleSheet } from 'react-native';
import { isView, type NativeNode, type NativeView } from './layout';

// biome-ignore lint/suspicious/noReactNativeDeepImports: the list is not exported.
const styleNames: object = require('react-native/Libraries/Components/View/ReactNativeStyleAttributes').default;

const LENGTH =
  /^(flexBasis|top|right|bottom|left|start|end|gap|width|height|fontSize|letterSpacing)$|^(margin|padding|inset)|(Width|Height|Radius|Gap)$/;

/** The values that a phone knows, for styles of which a browser knows more. */
const keywords: Record<string, readonly unknown[]> = {
  display: ['flex', 'none', 'contents'],
  position: ['absolute', 'relative', 'static'],
  overflow: ['visible', 'hidden', 'scroll'],
  cursor: ['auto', 'pointer'],
  textAlign: ['auto', 'left', 'right', 'center', 'justify'],
  borderStyle: ['solid', 'dotted', 'dashed'],
};

/** The props that were already checked. React never changes such an object, but creates a new one. */
const known = new WeakSet<NativeView['props']>();

/** Faults in newly drawn views that a browser would forgive and a phone does not. */
export const faultsIn = (views: readonly NativeNode[], parent = 'the root', isInControl = false): string[] =>
  views.flatMap((view) => {
    if (!isView(view)) return textFaults(view.text, parent);
    const isControl = view.type !== 'Text' && view.props.accessible === true;
    const inner = faultsIn(view.children, view.type, isInControl || isControl);
    if (known.has(view.props)) return inner;
    known.add(view.props);
    const unreached = `A screen reader cannot reach "${textOf(view)}" inside another control`;
    return [...viewFaults(view), ...(isControl && isInControl ? [unreached] : []), ...inner];
  });

const textOf = (node: NativeNode): string => (isView(node) ? node.children.map(textOf).join('') : node.text);

function viewFaults({ type, props }: NativeView) {
  const faults = [
    ...(/^[a-z]/.test(type) ? ['is an element of the browser'] : []),
    ...(type === 'Image' ? sourceFaults(props.source) : []),
    ...[props.style, props.contentContainerStyle].flatMap((style) =>
      Object.entries(StyleSheet.flatten(style) ?? {})
        .filter(([name, value]) => value != null && !isPhoneStyle(name, value))
        .map(([name, value]) => `has the style ${name}: ${describe(value)}`),
    ),
  ];
  return faults.map((fault) => `<${type}> ${fault}`);
}

function textFaults(text: string, parent: string) {
  if (parent !== 'Text' && parent !== 'TextInput') return [`"${text}" stands outside of a Text, in ${parent}`];
  return /\b(undefined|null|NaN)\b|\[object /.test(text) ? [`"${text}" is shown to the driver`] : [];
}

/** A phone has no page to which a relative address could refer. */
function sourceFaults(source: { uri?: string } | string | undefined) {
  if (typeof source === 'string') return [`has the bare address "${source}"`];
  return source?.uri === undefined || /^\w+:/.test(source.uri) ? [] : [`has the incomplete address "${source.uri}"`];
}

function isPhoneStyle(name: string, value: unknown) {
  if (!(name in styleNames) || value === '' || describe(value).includes('NaN')) return false;
  if (/color$/i.test(name)) return processColor(value as string) != null;
  if (LENGTH.test(name)) return Number.isFinite(value) || /^(auto|-?[\d.]+%)$/.test(String(value));
  return keywords[name]?.includes(value) ?? true;
}

/** JSON alone would write NaN as null. */
const describe = (value: unknown) => JSON.stringify(value, (_, part) => (Number.isNaN(part) ? 'NaN' : part));
