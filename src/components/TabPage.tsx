import { screenWidth } from 'orvik-app-basic-module';
import { ListsDrawnContext } from 'orvik-app-basic-module/list';
import { type ReactNode, useDeferredValue, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard, type NativeScrollEvent, Platform, ScrollView, View } from 'react-native';
import { TabPlace } from '@/shell/base/PagePlace';
import { type InnerTab, InnerTabs } from './InnerTabs';
import { Page } from './Page';
import type { TitleBarProps } from './TitleBar';

export interface TabRoute<Key extends string = string> extends InnerTab<Key> {
  /** Drawn when its tab is first selected; then it stays. */
  content: ReactNode;
  /** Loads the content soon after the page. Until its tab is selected, a list then gets its count but draws no rows. */
  isEager?: boolean;
}

export interface TabPageProps<Key extends string> {
  /** The tabs stand below its title, or in its place when it has none. */
  titleBar: TitleBarProps;
  routes: readonly TabRoute<Key>[];
  /** Only for a page that keeps the choice itself. While no route has this key, the first one is selected. */
  selected?: Key;
  /** The driver has gone to another tab, by a tap or a swipe. */
  onSelect?: (key: Key) => void;
}

/** A screen of tabs side by side. For the pages in a tab, `isVisible` is true only while the tab is selected. */
export function TabPage<Key extends string>({ titleBar, routes, selected, onSelect }: TabPageProps<Key>) {
  const [chosen, setChosen] = useState<Key>();
  const index = Math.max(
    0,
    routes.findIndex(({ key }) => key === (selected ?? chosen)),
  );
  function select(position: number) {
    const key = routes[position]?.key;
    if (position === index || key === undefined) return;
    Keyboard.dismiss();
    setChosen(key);
    onSelect?.(key);
  }
  const hasTitle = Boolean(titleBar.title);
  const tabs = <InnerTabs routes={routes} index={index} onIndexChange={select} isSpread={hasTitle} />;
  return (
    <Page titleBar={hasTitle ? titleBar : { ...titleBar, middle: tabs }} isScrolled={false}>
      {hasTitle && tabs}
      <Pager routes={routes} index={index} onSwipe={select} />
    </Page>
  );
}

/** In ms. Until then the network and the processor are left to the tab that the driver sees. */
const EAGER_DELAY = 1000;

interface PagerProps {
  routes: readonly TabRoute[];
  index: number;
  onSwipe: (index: number) => void;
}

/** A scroll view that stops at each tab: the system itself follows the finger, however busy the script is. */
function Pager({ routes, index, onSwipe }: PagerProps) {
  const scroller = useRef<ScrollView>(null);
  const [width, setWidth] = useState(screenWidth);
  /** True from the first swipe on: a swipe shows the next tab before it is selected. */
  const [isSwiped, setSwiped] = useState(false);
  /** The tab at which the scroll view has last stood. */
  const reached = useRef(0);

  function jump() {
    reached.current = index;
    const x = index * width;
    scroller.current?.scrollTo({ x, animated: false });
    // Safari ignores `scrollTo` if it leads back to the first tab and the page was hidden in between.
    if (Platform.OS === 'web') Object.assign(scroller.current?.getScrollableNode() ?? {}, { scrollLeft: x });
  }
  useLayoutEffect(() => {
    if (reached.current !== index) jump();
  });

  function follow({ contentOffset, layoutMeasurement }: NativeScrollEvent) {
    // A browser reports the end of a scroll late. If the page is hidden by then, it seems to be at its first tab.
    if (layoutMeasurement.width === 0) return;
    const position = Math.round(contentOffset.x / width);
    if (Math.abs(contentOffset.x - position * width) > SLACK) return setSwiped(true);
    reached.current = position;
    onSwipe(position);
  }

  return (
    <ScrollView
      ref={scroller}
      horizontal
      {...paging.scroller}
      bounces={false}
      scrollsToTop={false}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      scrollEventThrottle={16}
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)}
      // Also called when a hidden page is shown again, which could not be scrolled while it was hidden.
      onContentSizeChange={jump}
      onScroll={({ nativeEvent }) => follow(nativeEvent)}
    >
      {routes.map((route, position) => (
        <Tab key={route.key} route={route} width={width} isSelected={position === index} isSwiped={isSwiped} />
      ))}
    </ScrollView>
  );
}

interface TabProps {
  route: TabRoute;
  width: number;
  isSelected: boolean;
  isSwiped: boolean;
}

function Tab({ route, width, isSelected, isSwiped }: TabProps) {
  const [stage, setStage] = useState<'waiting' | 'loading' | 'seen'>(isSelected ? 'seen' : 'waiting');
  if (stage !== 'seen' && (isSelected || (isSwiped && stage === 'loading'))) setStage('seen');
  useEffect(() => {
    if (!route.isEager) return;
    const timer = setTimeout(() => setStage((reached) => (reached === 'seen' ? reached : 'loading')), EAGER_DELAY);
    return () => clearTimeout(timer);
  }, [route.isEager]);
  // The content is drawn last: before it, the tab bar shows the tap, and the request that the tap has caused goes out.
  const drawn = useDeferredValue(stage);
  return (
    <View
      role="tabpanel"
      aria-hidden={!isSelected}
      {...{ inert: !isSelected }}
      style={[{ width }, paging.tab]}
      collapsable={false}
    >
      <TabPlace isVisible={isSelected}>
        <ListsDrawnContext value={drawn === 'seen'}>{drawn !== 'waiting' && route.content}</ListsDrawnContext>
      </TabPlace>
    </View>
  );
}

/** Widths are rounded to the display's pixels, so a tab may begin this far from where it should. */
const SLACK = 2;

/** In a browser `pagingEnabled` lets a quick swipe fly past a tab. */
const paging: { scroller: object; tab?: object } =
  Platform.OS === 'web'
    ? {
        scroller: { style: { scrollSnapType: 'x mandatory' } },
        tab: { scrollSnapAlign: 'start', scrollSnapStop: 'always' },
      }
    : { scroller: { pagingEnabled: true } };
