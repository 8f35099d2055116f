import type { NativeView } from './layout';

/** What React keeps of a component that is drawn. */
interface Fiber {
  readonly type: unknown;
  readonly flags: number;
  readonly child: Fiber | null;
  readonly sibling: Fiber | null;
  /** The same component as it was drawn before. */
  readonly alternate: Fiber | null;
}

interface Named {
  displayName?: string;
  name?: string;
  /** What `memo` and `forwardRef` wrap. */
  type?: Named;
  render?: Named;
}

/** The tree that React draws, with the views that the test renderer has made of it. */
interface Root {
  readonly current: Fiber;
  readonly containerInfo: { readonly children: readonly NativeView[] };
}

/** React's mark of a component whose function has run. */
const HAS_RUN = 1;

const redrawn = new Map<string, number>();

/** The components that were drawn again since the last call, by their names, with how often. */
export function takeRedrawn() {
  const names = [...redrawn].sort(([, one], [, other]) => other - one);
  redrawn.clear();
  return names;
}

let views: readonly NativeView[] = [];

/** All that is drawn. */
export const nativeViews = () => views;

// React reports each drawing to its developer tools, if they exist before React is loaded.
Object.assign(globalThis, {
  __REACT_DEVTOOLS_GLOBAL_HOOK__: {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_renderer: number, { current, containerInfo }: Root) {
      views = containerInfo.children;
      note(current);
    },
    onPostCommitFiberRoot() {},
    onCommitFiberUnmount() {},
  },
});

/**
 * Counts the components that were drawn again. Each of them replaces its `alternate`; a new component has none, and one
 * that was not drawn again is still the same object.
 */
function note(parent: Fiber) {
  const before = new Set(childrenOf(parent.alternate));
  for (const child of childrenOf(parent)) {
    if (before.has(child) || !child.alternate || !before.has(child.alternate)) continue;
    const isComponent = child.type && typeof child.type !== 'string';
    if (isComponent && child.flags & HAS_RUN) {
      const name = nameOf(child.type as Named);
      redrawn.set(name, (redrawn.get(name) ?? 0) + 1);
    }
    note(child);
  }
}

function childrenOf(fiber: Fiber | null) {
  const children: Fiber[] = [];
  for (let child = fiber?.child; child; child = child.sibling) children.push(child);
  return children;
}

const nameOf = ({ displayName, name, type, render }: Named): string => {
  const inner = type ?? render;
  return displayName || name || (inner ? nameOf(inner) : 'unnamed');
};
