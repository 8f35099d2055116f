import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import { action, observable, reaction } from 'mobx';
import { Observer, observer } from 'mobx-react-lite';
import { createContext, type ReactNode, use, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import {
  Platform,
  RefreshControl,
  type RefreshControlProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { basicColors } from '../colors';
import { BasicModuleImages } from '../images';
import { NetWorkStore } from '../NetWorkStore';
import { StateView } from '../StateView';
import { px2dp, space } from '../scale';
import { AppBasicModule } from '../texts';
import { useLatest } from '../useLatest';
import { ListFooter } from './ListFooter';
import { ListHead, type ListHeadProps } from './ListHead';
import type { PagedQuery } from './PagedQuery';
import { PullToRefresh } from './PullToRefresh';
import { RowBoundary } from './RowBoundary';

export interface ListItem<Row> {
  item: Row;
  index: number;
}

/** What a screen may set on the scrolling view itself. */
type ScrollProps<Row> = Pick<LegendListProps<Row>, 'numColumns' | 'estimatedItemSize' | 'maintainScrollAtEnd'>;

export interface CommonListProps<Row> extends Omit<ListHeadProps, 'search'>, ScrollProps<Row> {
  list: PagedQuery<Row>;
  /** A row follows the stores that it reads. */
  renderItem: (row: ListItem<Row>) => ReactNode;
  /** Stands above the rows and scrolls with them. */
  header?: () => ReactNode;
  separator?: (() => ReactNode) | null;
  emptyView?: (() => ReactNode) | null;
  /** Shows the empty view also below a header. */
  isShowEmptyWithHeader?: boolean;
  /** False: no margin at the sides. */
  isMarginHorizontal?: boolean;
  /** Style of the area that scrolls. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const pictures = BasicModuleImages.default;

/** How near the end is when the next page is asked for, as a share of the list's height. */
const END_IN_SIGHT = 0.1;
/** In ms. */
const LAYOUT_TIME = 200;

/** False around lists of which only the counts are shown so far: they are loaded and not drawn. */
export const ListsDrawnContext = createContext(true);

/** How much of the lower end of what scrolls lies under the system's bar. The last row ends above it. */
export const BottomInsetContext = createContext(0);

/** A list that is loaded page by page and refreshed by a pull. Only the rows near the screen are drawn. */
export function CommonList<Row>(props: CommonListProps<Row>) {
  const { list } = props;
  useEffect(() => list.start(), [list]);
  return use(ListsDrawnContext) ? <DrawnList {...props} /> : <View style={styles.fill} />;
}

/** What changes while the list loads is observed in the components below: the scrolling view is slow to redraw. */
const DrawnList = observer(<Row,>({ list, ...props }: CommonListProps<Row>) => {
  const { header, emptyView = noData, numColumns = 1, isMarginHorizontal = true } = props;
  const rowProps = useRows(list, props);
  const paddingBottom = use(BottomInsetContext);
  const scroller = useRef<LegendListRef>(null);
  const [isShown] = useState(() => observable.box(false));

  // After a change of the filter the list starts at its top.
  useEffect(() => {
    const scrollToTop = () => list.rows.length > 0 && scroller.current?.scrollToOffset({ offset: 0, animated: false });
    return reaction(() => list.filter, scrollToTop);
  }, [list]);

  // When a refresh brings as many rows as before, or fewer, the scrolling view often does not report that its end is in
  // sight. So it is asked as well, once it has laid out the rows. Below another page a browser gives them no height.
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const askForEnd = () => {
      const view = scroller.current?.getState();
      if (view && view.distanceFromEnd < END_IN_SIGHT * view.scrollLength) list.reachEnd();
    };
    const stop = reaction(
      () => ({ isAtRest: isShown.get() && !list.isRefreshing, rows: list.rows }),
      ({ isAtRest }) => {
        clearTimeout(timer);
        if (isAtRest) timer = setTimeout(askForEnd, LAYOUT_TIME);
      },
    );
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [list, isShown]);

  const rows = (
    <LegendList
      key={numColumns}
      ref={scroller}
      style={fill}
      contentContainerStyle={{ paddingBottom }}
      {...rowProps}
      {...scrollPropsOf(list, props)}
      ListHeaderComponent={header && <View style={styles.header}>{header()}</View>}
      ListEmptyComponent={<NoRows list={list} emptyView={!header || props.isShowEmptyWithHeader ? emptyView : null} />}
      ListFooterComponent={<ListFooter list={list} />}
      refreshControl={<Refresher list={list} />}
      onEndReached={list.reachEnd}
      onEndReachedThreshold={END_IN_SIGHT}
      onUserScroll={list.tryAgain}
    />
  );
  return (
    <View style={[styles.fill, isMarginHorizontal && styles.margins]}>
      <ListHead list={list} search={list.search} {...props} />
      <View
        style={[styles.fill, props.style]}
        onLayout={action(({ nativeEvent: { layout } }) => isShown.set(layout.height > 0))}
        onTouchStart={list.tryAgain}
        testID={props.testID}
      >
        <Observer>
          {() => (
            <PullToRefresh
              isRefreshing={list.isRefreshing}
              isAtTop={() => scroller.current?.getState().isAtStart ?? true}
              onRefresh={list.pull}
            >
              {rows}
            </PullToRefresh>
          )}
        </Observer>
      </View>
    </View>
  );
});

/** The scrolling view adds properties of its own. An iPhone's indicator moves the rows down while it turns. */
const Refresher = observer(({ list, ...props }: { list: PagedQuery<unknown> } & Partial<RefreshControlProps>) => (
  <RefreshControl
    {...props}
    refreshing={Platform.OS === 'ios' ? list.isRefreshAwaited : list.isRefreshing}
    onRefresh={list.pull}
  />
));

interface NoRowsProps {
  list: PagedQuery<unknown>;
  emptyView: (() => ReactNode) | null;
}

/** A list that did not come must not pass for an empty one. Without a network the empty view names that as the reason. */
const NoRows = observer(({ list, emptyView }: NoRowsProps) => {
  const hasFailed = list.failedPage === 0;
  if (hasFailed && NetWorkStore.isConnected)
    return (
      <StateView picture={pictures.failed} button={{ text: AppBasicModule.appData.loadAgain, onPress: list.retry }} />
    );
  return list.pages > 0 || hasFailed ? emptyView?.() : null;
});

const NoData = observer(() => {
  const texts = AppBasicModule.appData;
  return NetWorkStore.isConnected ? (
    <StateView picture={pictures.no_data} text={texts.noDataYet} />
  ) : (
    <StateView picture={pictures.no_network} text={`${texts.networkConnectionFailed}\n${texts.checkYourNetwork}`} />
  );
});

const noData = () => <NoData />;

/** How the scrolling view draws the rows and tells them apart. */
function useRows<Row>(list: PagedQuery<Row>, props: Omit<CommonListProps<Row>, 'list'>) {
  const { renderItem, separator = line, numColumns = 1 } = props;
  const keyExtractor = useRowKeys(list);
  return {
    data: list.rows,
    keyExtractor,
    // A row that is on screen is drawn anew only when its record or one of these changes.
    extraData: useMemo(() => [renderItem, separator], [renderItem, separator]),
    // Rows keep state of their own, such as an unfolded text, which must not pass to another record.
    recycleItems: false,
    renderItem: ({ item, index }: ListItem<Row>) => (
      <View>
        {index > 0 && numColumns === 1 && separator?.()}
        <RowBoundary>
          <Observer>{() => <>{renderItem({ item, index })}</>}</Observer>
        </RowBoundary>
      </View>
    ),
  };
}

/** Two rows with one key would overlap, so the second goes by its position, as does a row without a key. */
function useRowKeys<Row>(list: PagedQuery<Row>) {
  const { rows } = list;
  const keyOf = useMemo(() => {
    const ownKey = (item: Row, index: number) => String(list.keyOf(item) ?? `#${index}`);
    const seen = new Set<string>();
    const isRepeated = rows.map((item, index) => seen.size === seen.add(ownKey(item, index)).size);
    return (item: Row, index: number) => (isRepeated[index] ? `#${index}` : ownKey(item, index));
  }, [rows, list]);
  // Always the same function: with another one the scrolling view would measure its rows again.
  const latest = useLatest(keyOf);
  return useCallback((item: Row, index: number) => latest.current(item, index), [latest]);
}

/** A list that is scrolled by less counts as being at its top. */
const NEAR_TOP = px2dp(60);

function scrollPropsOf<Row>(list: PagedQuery<Row>, props: Omit<CommonListProps<Row>, 'list'>) {
  const { numColumns, estimatedItemSize, maintainScrollAtEnd } = props;
  const onScroll: LegendListProps<Row>['onScroll'] = ({ nativeEvent }) =>
    list.noteScroll(nativeEvent.contentOffset.y < NEAR_TOP);
  return {
    onScroll,
    showsVerticalScrollIndicator: false,
    numColumns,
    estimatedItemSize,
    maintainScrollAtEnd,
    // New rows on top must not push away those that he reads.
    maintainVisibleContentPosition: { data: true, shouldRestorePosition: () => !list.isAtTop },
    ...(Platform.OS !== 'web' && ({ keyboardShouldPersistTaps: 'handled' } as const)),
  };
}

const line = () => <View style={styles.line} />;

/** In a browser the scrolling view is a plain element, which takes a record and no style sheet. */
const fill = { flex: 1 };

const styles = StyleSheet.create({
  fill,
  margins: { marginHorizontal: space.l },
  // A browser's list takes a header without height for one that is scrolled past, and hides it when it grows.
  header: { minHeight: 1 },
  line: { height: 1, backgroundColor: basicColors.line },
});
