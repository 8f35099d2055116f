import { observer } from 'mobx-react-lite';
import { px2sp, space } from 'orvik-app-basic-module';
import { SearchInput } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { homeTitleBar } from '@/components/homeTitleBar';
import { TitleBar } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';

interface SearchHeaderProps {
  title: string;
  search(key: string): void;
}

/** The head of a home tab: what it lists, a search box, and the way to the messages. */
export const SearchHeader = observer(({ title, search }: SearchHeaderProps) => (
  <TitleBar
    {...homeTitleBar()}
    isShowGradient={false}
    isShowTitleLine={false}
    style={styles.bar}
    middleStyle={styles.middle}
    middle={
      <View style={styles.row}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <SearchInput
          placeholder={t('labels.searchByKeyword' /* 请输入关键字进行搜索 */)}
          search={search}
          containerStyle={styles.search}
          groundStyle={styles.ground}
        />
      </View>
    }
  />
));

const styles = StyleSheet.create({
  bar: { backgroundColor: 'transparent' },
  middle: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: space.m, paddingLeft: space.l },
  title: { fontSize: px2sp(20), color: colors.text },
  search: { flex: 1 },
  ground: { height: 38, borderRadius: 19, backgroundColor: colors.white },
});
