import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { basicColors } from '../colors';
import { OnceTouch } from '../OnceTouch';
import { px2dp, px2sp, space } from '../scale';
import { AppBasicModule } from '../texts';
import type { PagedQuery } from './PagedQuery';

/** Says below the rows whether more will come. Without rows the list says so in their place. */
export const ListFooter = observer(({ list }: { list: PagedQuery<unknown> }) => {
  const { loadingNow = '', notData = '', loadAgain } = AppBasicModule.appData;
  if (list.rows.length === 0) return null;

  if (list.failedPage !== undefined)
    return (
      <OnceTouch style={styles.row} onceTouchTime={0} onPress={list.retry}>
        <Text style={styles.hint}>{loadAgain}</Text>
      </OnceTouch>
    );

  if (list.hasMore)
    return (
      <View style={styles.row}>
        <ActivityIndicator animating={list.isPaging} color={basicColors.placeholder} aria-hidden />
        <Text style={styles.waiting}>{`${loadingNow}...`}</Text>
      </View>
    );

  // A list that came in one page needs no word about its end.
  if (list.pages > 1)
    return (
      <View style={styles.row}>
        <Text style={styles.hint}>{`${notData}~`}</Text>
      </View>
    );

  return null;
});

const styles = StyleSheet.create({
  row: { minHeight: px2dp(55), flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  waiting: { fontSize: px2sp(17), color: basicColors.textSoft },
  hint: { fontSize: px2sp(15), color: basicColors.placeholder },
});
