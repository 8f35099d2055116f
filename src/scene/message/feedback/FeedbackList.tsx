import { observable, runInAction } from 'mobx';
import { OnceTouch, radius, space, Toast } from 'orvik-app-basic-module';
import { CommonList, type ListItem, type PagedRequest } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { FeedBackListItem } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { LiveList } from '@/shell/base/LiveList';
import { colors, textStyles } from '@/shell/base/theme';
import { decodeHtml } from '@/utils/html';

/** The feedback that the driver has given. */
export default class FeedbackList extends BasePage {
  private readonly feedback = new LiveList<FeedBackListItem>({
    request: (asked) => this.request(asked),
    period: 'threeMonths',
    keyOf: ({ feedBackID }) => feedBackID,
    events: ['newMessage'],
  });
  @observable private accessor isCounted = false;

  override initData() {
    this.disposeOnUnmount(...this.feedback.watch(this));
  }

  override renderView() {
    const feedback = t('language.ind_70' /* 反馈 */);
    return (
      <Page titleBar={{ title: feedback + t('language.ind_69' /* 记录 */) }} isScrolled={false}>
        {this.isCounted && (
          <Text style={styles.count}>
            {t('language.ind_71' /* 共 */) + this.feedback.totalCount + t('language.ind_72' /* 条 */) + feedback}
          </Text>
        )}
        <CommonList list={this.feedback} renderItem={this.renderRow} separator={null} />
      </Page>
    );
  }

  private async request({ startTime, endTime, skipCount, maxResultCount }: PagedRequest) {
    const loading = this.isVisible ? Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */)) : undefined;
    const request = AuthApi.getFeedBackService().getList({ startTime, endTime, skipCount, maxResultCount });
    const page = await request.finally(() => loading?.hide());
    runInAction(() => (this.isCounted = true));
    return page;
  }

  private readonly renderRow = ({ item }: ListItem<FeedBackListItem>) => (
    <OnceTouch
      style={styles.row}
      onPress={() => Actions.push('FeedbackProcess', { item, callback: this.feedback.refresh })}
    >
      <View style={styles.texts}>
        <Text style={textStyles.body} numberOfLines={1}>
          {decodeHtml(item.contents)}
        </Text>
        <Text style={textStyles.note}>{item.operTime}</Text>
      </View>
      <Status {...item} />
      <Arrow size={14} />
    </OnceTouch>
  );
}

function Status({ feedBackStatus, feedBackStatus_Text, feedBackSpeed, feedBackSpeed_Text }: FeedBackListItem) {
  if (feedBackStatus === 'solved') return <Text style={textStyles.label}>{feedBackStatus_Text}</Text>;
  return feedBackSpeed === 'plateReply' && <Text style={textStyles.link}>{feedBackSpeed_Text}</Text>;
}

const styles = StyleSheet.create({
  count: { ...textStyles.label, paddingHorizontal: space.l, paddingTop: space.m },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: space.m,
    padding: space.m,
    columnGap: space.s,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  texts: { flex: 1, rowGap: space.s },
});
