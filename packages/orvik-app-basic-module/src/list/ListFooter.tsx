import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet, Text, View } from 'react-native';
import { basicColors } from '../colors';
import { OnceTouch } from '../OnceTouch';
import { px2dp, px2sp, screenHeight } from '../scale';
import { AppBasicModule } from '../texts';
import { type PagedList, PaginationStatus } from './PagedList';

export interface ListFooterProps {
  /** False: no next page is fetched, and no footer speaks of one. */
  pagination?: boolean;
  /** False: no next page is fetched. */
  autoPagination?: boolean;
  waitingSpinnerText?: string;
  allLoadedText?: string;
  spinnerColor?: string;
  waitingSpinnerSize?: ActivityIndicatorProps['size'];
  /** Shown until the first answer; null shows the waiting text instead. */
  paginationFetchingView?: (() => ReactNode) | null;
  paginationWaitingView?: () => ReactNode;
  paginationAllLoadedView?: () => ReactNode;
}

/** Keeps the place of the rows empty until the first answer: the refresh indicator says enough. */
export const LoadingSpinner = () => <View style={styles.blank} />;

export const fetchesNextPages = ({ pagination = true, autoPagination = true }: ListFooterProps) =>
  pagination && autoPagination;

/** Says below the rows whether more will come. */
export const ListFooter = observer(<Row,>({ list, ...props }: ListFooterProps & { list: PagedList<Row> }) => {
  const { loadingNow = '', notData = '', loadAgain } = AppBasicModule.appData;
  const { pagination = true, waitingSpinnerText = `${loadingNow}...`, allLoadedText = `${notData}~` } = props;
  const { paginationFetchingView = LoadingSpinner, paginationWaitingView, paginationAllLoadedView } = props;
  const waitingText = <Text style={styles.waiting}>{waitingSpinnerText}</Text>;

  if (list.status === PaginationStatus.firstLoad)
    return paginationFetchingView ? paginationFetchingView() : <View style={styles.page}>{waitingText}</View>;

  if (list.hasNextPageFailed)
    return (
      <OnceTouch style={styles.row} onceTouchTime={0} onPress={list.tryAgain}>
        <Text style={styles.hint}>{loadAgain}</Text>
      </OnceTouch>
    );

  if (list.status === PaginationStatus.waiting && fetchesNextPages(props))
    return paginationWaitingView ? (
      paginationWaitingView()
    ) : (
      <View style={styles.row}>
        <ActivityIndicator
          color={props.spinnerColor ?? basicColors.placeholder}
          size={props.waitingSpinnerSize}
          aria-hidden
        />
        {waitingText}
      </View>
    );

  // A list that came in one page needs no word about its end.
  if (list.status === PaginationStatus.allLoaded && pagination && list.page > 0 && list.rows.length > 0)
    return paginationAllLoadedView ? (
      paginationAllLoadedView()
    ) : (
      <View style={styles.row}>
        <Text style={styles.hint}>{allLoadedText}</Text>
      </View>
    );

  return null;
});

const styles = StyleSheet.create({
  blank: { flex: 1 },
  page: { height: screenHeight, alignItems: 'center', justifyContent: 'center' },
  row: { minHeight: px2dp(55), flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: px2dp(6) },
  waiting: { fontSize: px2sp(16), color: basicColors.textSoft },
  hint: { fontSize: px2sp(14), color: basicColors.placeholder },
});
