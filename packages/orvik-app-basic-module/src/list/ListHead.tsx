import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from '../scale';
import { ListTimePicker, type ListTimePickerProps, pillStyle } from './ListTimePicker';
import { SearchInput, type SearchInputProps } from './SearchInput';

export interface ListHeadProps extends Pick<SearchInputProps, 'search' | 'changeText' | 'placeholder'> {
  isShowSearch?: boolean;
  /** Stands at the end of the row, if there is a row. */
  endView?: ReactNode;
  /** Style of the whole row. */
  searchContainerStyle?: StyleProp<ViewStyle>;
}

/** The row above a list that holds its date filter and its search box. It does not scroll. */
export function ListHead({ list, isShowSearch, endView, ...props }: ListHeadProps & Pick<ListTimePickerProps, 'list'>) {
  if (!list.period && !isShowSearch) return null;
  const { search, changeText, placeholder } = props;
  return (
    <View style={[styles.row, props.searchContainerStyle]}>
      <ListTimePicker list={list} containerStyle={!isShowSearch && pillStyle} />
      {isShowSearch && <SearchInput {...{ search, changeText, placeholder }} containerStyle={styles.search} />}
      {endView}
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
    columnGap: space.s,
  },
  // Where a large font leaves it less beside the days, it takes a line of its own.
  search: { flex: 1, minWidth: 90 },
});
