import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { px2dp } from '../scale';
import { TimeViewType } from './ListDateUtils';
import { ListTimePicker, type ListTimePickerProps, pillStyle } from './ListTimePicker';
import { SearchInput, type SearchInputProps } from './SearchInput';

export interface ListHeadProps
  extends Pick<ListTimePickerProps, 'timeViewType' | 'dateType' | 'inputDate'>,
    Pick<SearchInputProps, 'search' | 'changeText' | 'placeholder'> {
  isShowSearch?: boolean;
  /** Stands at the end of the row, if there is a row. */
  endView?: ReactNode;
  /** Style of the whole row. */
  searchContainerStyle?: StyleProp<ViewStyle>;
}

/** The row above a list that holds its date filter and its search box. It does not scroll. */
export function ListHead(props: ListHeadProps & Pick<ListTimePickerProps, 'dataCallBack'>) {
  const { timeViewType = TimeViewType.空视图, isShowSearch, search, changeText, placeholder } = props;
  if (timeViewType === TimeViewType.空视图 && !isShowSearch) return null;
  return (
    <View style={[styles.row, props.searchContainerStyle]}>
      <ListTimePicker {...props} containerStyle={!isShowSearch && pillStyle} />
      {isShowSearch && <SearchInput {...{ search, changeText, placeholder }} containerStyle={styles.search} />}
      {props.endView}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 45,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: px2dp(8),
  },
  // Where a large font leaves it less beside the days, it takes a line of its own.
  search: { flex: 1, minWidth: 90 },
});
