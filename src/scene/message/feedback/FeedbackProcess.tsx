import { OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { FeedBackDetailItem } from '@/model/api';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { decodeHtml } from '@/utils/html';
import { Conversation } from './Conversation';
import { SatisfactionChips } from './SatisfactionChips';

/** The conversation about one feedback. The driver replies, or closes the matter and rates the service. */
export default class FeedbackProcess extends BasePage<SceneProps<'FeedbackProcess'>> {
  private readonly conversation = new Conversation(this.props.item);

  override initData() {
    this.disposeOnUnmount(...this.conversation.entries.watch(this));
  }

  override renderView() {
    const { entries, showBtn } = this.conversation;
    return (
      <Page
        titleBar={{ title: t('mine.fee_280' /* 反馈进度 */) }}
        isScrolled={false}
        bottom={showBtn && this.renderButtons()}
      >
        <CommonList list={entries} renderItem={this.renderEntry} separator={null} maintainScrollAtEnd />
      </Page>
    );
  }

  private renderButtons() {
    const { conversation } = this;
    const { runner } = conversation;
    return (
      <ButtonRow>
        <BottomButton
          text={t('mine.fee_249' /* 已解决 */)}
          runner={runner}
          request={() => conversation.solve(this.endMatter)}
        />
        <BottomButton type="main" text={t('mine.fee_260' /* 未解决 */)} runner={runner} onClick={this.reply} />
      </ButtonRow>
    );
  }

  private readonly renderEntry = ({ item }: ListItem<FeedBackDetailItem>) => (
    <Entry entry={item} onEnlarge={this.enlarge} />
  );

  private readonly enlarge = (id: string) =>
    this.showModal({ type: ModalEnum.EnlargeImg, modalData: getNormalImageUrl(id, 'source') });

  private readonly reply = () => {
    const callback = () => {
      this.conversation.entries.refresh();
      this.props.callback?.();
    };
    Actions.push('Feedback', { feedBackID: this.props.item.feedBackID, callback });
  };

  private readonly endMatter = () => {
    this.props.callback?.();
    this.askForRating();
  };

  /** Asks for a rating, and asks again if that could not be sent: the driver has no other way to it. */
  private readonly askForRating = () => {
    const { conversation } = this;
    this.showModal({
      title: t('mine.fee_234' /* 请您对本次服务做出评价 */),
      height: 275,
      content: (
        <SatisfactionChips isHideTitle first={conversation.selectedFeedBackEva} selectItem={conversation.select} />
      ),
      modalContentStyle: styles.rating,
      onSubmit: () => conversation.rate(this.close, this.askForRating),
      onCancel: this.close,
    });
  };
}

function Entry({ entry, onEnlarge }: { entry: FeedBackDetailItem; onEnlarge: (id: string) => void }) {
  const photos = entry.picID?.filter(Boolean) ?? [];
  return (
    <View role="article" style={styles.entry}>
      <Text style={styles.time}>{entry.datetime_str}</Text>
      <View style={styles.row}>
        <Avatar standIn={entry.feedBackFrom === 'fromPlate' ? Images.icon_my_kefu_header : undefined} />
        <View style={styles.bubble}>
          <Text style={styles.text}>{decodeHtml(entry.contetns)}</Text>
          {photos.length > 0 && (
            <View style={styles.photos}>
              {photos.map((id, index) => (
                <OnceTouch
                  key={id}
                  aria-label={`${t('labels.picture' /* 图片 */)} ${index + 1}`}
                  onPress={() => onEnlarge(id)}
                >
                  <Picture source={{ uri: getNormalImageUrl(id) }} style={styles.photo} />
                </OnceTouch>
              ))}
            </View>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  rating: { paddingHorizontal: 0 },
  entry: { paddingVertical: space.m, rowGap: space.m },
  time: {
    ...textStyles.note,
    alignSelf: 'center',
    paddingHorizontal: space.m,
    paddingVertical: px2dp(2),
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: colors.line,
    color: colors.textSoft,
  },
  row: { flexDirection: 'row', alignItems: 'flex-start', columnGap: space.m },
  bubble: {
    flexShrink: 1,
    padding: space.m,
    rowGap: space.s,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  text: { ...textStyles.body, lineHeight: px2sp(20) },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  photo: { width: px2dp(80), height: px2dp(80), borderRadius: radius.tag },
});
