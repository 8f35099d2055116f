import { observer } from 'mobx-react-lite';
import { Failure, NetWorkStore, OnceTouch, px2sp } from 'orvik-app-basic-module';
import {
  CommonList,
  type CommonListProps,
  type ListItem,
  PagedQuery,
  type PagedQueryOptions,
  type PagedRequest,
} from 'orvik-app-basic-module/list';
import { useCallback, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Opener } from '@/dev/Sample';
import { colors } from '@/shell/base/theme';

interface Row {
  id: number;
  name: string;
  isRead?: boolean;
}

type QueryOptions = Pick<PagedQueryOptions<Row, object>, 'pageSize' | 'period' | 'keyOf'>;

interface Kind extends Omit<CommonListProps<Row>, 'list' | 'renderItem'>, QueryOptions {
  /** How many rows the list has. */
  count: number;
  /** How long an answer takes, in ms. */
  wait?: number;
}

const kinds: Record<string, Kind> = {
  plain: { count: 45 },
  'small pages': { count: 7, pageSize: 2 },
  'small full pages': { count: 9, pageSize: 3, isShowSearch: true },
  'keys that repeat': { count: 5, keyOf: ({ id }) => `key ${id % 2}` },
  slow: { count: 45, wait: 3000 },
  empty: { count: 0 },
  search: { count: 45, isShowSearch: true },
  days: { count: 45, period: 'threeMonths' },
  month: { count: 45, period: 'thisMonth' },
  'days, search and end view': {
    count: 45,
    period: 'oneMonth',
    isShowSearch: true,
    placeholder: '搜索',
    endView: <Text>筛选</Text>,
  },
  'grid with a header': { count: 45, numColumns: 2, header: () => <Text>header</Text> },
};

export default function Lists() {
  const [kind, setKind] = useState<Kind>();
  if (kind) return <SampleList {...kind} />;
  return Object.entries(kinds).map(([title, kind]) => (
    <Opener key={title} title={title} onPress={() => setKind(kind)} />
  ));
}

/** Its requests fail while the phone is offline. */
const SampleList = observer(({ count, pageSize, period, keyOf, wait = 200, ...props }: Kind) => {
  const [asked, setAsked] = useState<string[]>([]);
  const [query] = useState(() => {
    const rows: Row[] = Array.from({ length: count }, (_, index) => ({ id: index + 1, name: `运单 ${index + 1}` }));
    const request = async ({ skipCount, maxResultCount, filter, startTime, endTime }: PagedRequest) => {
      setAsked((earlier) => [...earlier, `from ${skipCount}, ${startTime} to ${endTime}`]);
      await new Promise((resolve) => setTimeout(resolve, wait));
      if (!NetWorkStore.isConnected) throw new Failure('unanswered');
      const found = rows.filter(({ name }) => name.includes(filter.key ?? ''));
      return { items: found.slice(skipCount, skipCount + maxResultCount), totalCount: found.length };
    };
    return new PagedQuery({ request, pageSize, period, keyOf });
  });
  const renderRow = useCallback(
    ({ item }: ListItem<Row>) => {
      const markRead = () => query.replaceRow(item, { ...item, isRead: true });
      return (
        <OnceTouch style={styles.row} onPress={markRead}>
          <Text>{item.name}</Text>
          {item.isRead && <Text>已读</Text>}
        </OnceTouch>
      );
    },
    [query],
  );
  return (
    <View style={styles.page}>
      <Text style={styles.asked} testID="asked">
        {query.totalCount} rows, request {asked.length}: {asked.at(-1)}
      </Text>
      <CommonList {...props} list={query} renderItem={renderRow} testID="list" />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  asked: { padding: 8, fontSize: px2sp(12), color: colors.textSoft, backgroundColor: colors.page },
  row: { height: 100, justifyContent: 'center' },
});
