import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from '../scale';
import { ListTimePicker, type ListTimePickerProps } from './ListTimePicker';
import { SearchInput, type SearchInputProps } from './SearchInput';

export interface ListHeadProps extends Pick<SearchInputProps, 'search' | 'changeText' | 'placeholder'> {
  isShowSearch?: boolean;
  /** Stands at the end of the line that has the days. */
  besideDays?: ReactNode;
  /** Stands behind the search box; without one, behind the days. */
  endView?: ReactNode;
  searchContainerStyle?: StyleProp<ViewStyle>;
}

/** What stands above a list and does not scroll: its date filter, and below that its search box. */
export function ListHead({ list, isShowSearch, besideDays, endView, ...props }: ListHeadProps & ListTimePickerProps) {
  const { search, changeText, placeholder } = props;
  return (
    <View style={props.searchContainerStyle}>
      {list.period && (
        <View style={styles.line}>
          <ListTimePicker list={list} />
          {besideDays}
          {!isShowSearch && endView}
        </View>
      )}
      {isShowSearch && (
        <View style={styles.line}>
          <SearchInput {...{ search, changeText, placeholder }} containerStyle={styles.search} />
          {endView}
        </View>
      )}
    </View>
  );
}

/** Height of each of its lines, as long as the texts are not enlarged very much. */
export const HEAD_LINE_HEIGHT = 44;

const styles = StyleSheet.create({
  line: {
    minHeight: HEAD_LINE_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space.s,
  },
  search: { flex: 1 },
});
