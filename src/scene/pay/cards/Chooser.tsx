import { OnceTouch, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery } from 'orvik-app-basic-module/list';
import { StyleSheet, Text } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { colors, textStyles } from '@/shell/base/theme';

const TYPING_PAUSE = 300;
const ROW_HEIGHT = 48;

interface ChooserProps<Row> {
  title: string;
  isShowSearch?: boolean;
  request(key: string, skipCount: number, maxResultCount: number): Promise<readonly Row[] | null | undefined>;
  pageSize?: number;
  nameOf(row: Row): string;
  chooseBack?: (row: Row) => void;
}

/** A list of names. A tap on one hands it back to the caller. */
export class Chooser<Row> extends BasePage<ChooserProps<Row>> {
  private readonly choices = new PagedQuery<Row>({
    request: async ({ filter: { key = '' }, skipCount, maxResultCount }) => ({
      items: await this.props.request(key, skipCount, maxResultCount),
    }),
    pageSize: this.props.pageSize,
  });
  private typing: ReturnType<typeof setTimeout> | undefined;

  override clearData() {
    clearTimeout(this.typing);
  }

  override renderView() {
    return (
      <Page titleBar={{ title: this.props.title }} background={colors.white} isScrolled={false}>
        <CommonList
          list={this.choices}
          isShowSearch={this.props.isShowSearch}
          placeholder={t('receipt.ent_270' /* 请输入关键词进行搜索 */)}
          changeText={this.search}
          renderItem={this.renderRow}
          estimatedItemSize={ROW_HEIGHT}
        />
      </Page>
    );
  }

  private readonly search = (text: string) => {
    clearTimeout(this.typing);
    this.typing = setTimeout(() => {
      // The driver may have pressed the keyboard's search key before this timeout.
      if (text !== this.choices.filter.key) this.choices.search(text);
    }, TYPING_PAUSE);
  };

  private readonly renderRow = ({ item }: ListItem<Row>) => (
    <OnceTouch style={styles.row} onPress={() => this.choose(item)}>
      <Text style={textStyles.body}>{this.props.nameOf(item)}</Text>
    </OnceTouch>
  );

  private choose(row: Row) {
    if (!this.isVisible) return;
    this.props.chooseBack?.(row);
    this.close();
  }
}

const styles = StyleSheet.create({
  row: { minHeight: ROW_HEIGHT, justifyContent: 'center', paddingVertical: space.s },
});
