import { px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ImagePickerView, ModeType } from '@/components/CommonRow/fields/ImagePickerView';
import { CountedTextArea } from '@/components/CountedTextArea';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { MessageStore } from '@/stores/message/MessageStore';
import { FeedbackStore } from './FeedbackStore';

/** The form for a new feedback, and for a reply. */
export default class Feedback extends BasePage<SceneProps<'Feedback'>> {
  private readonly draft = new FeedbackStore(this.props.feedBackID ?? '', () => {
    this.props.callback?.();
    this.close();
  });
  private readonly runner = new RequestRunner();

  override fetchData() {
    if (!this.props.feedBackID) MessageStore.hasNewFeedMessage();
  }

  override renderView() {
    const { draft } = this;
    const history = !this.props.feedBackID && {
      rightTitle: t('mine.fee_59' /* 历史反馈 */),
      rightTitleRedPoint: MessageStore.hasFeedbackAnswer,
      onRight: () => Actions.push('FeedbackList'),
    };
    return (
      <Page
        titleBar={{ title: t('mine.fee_64' /* 在线反馈 */), ...history }}
        background={colors.white}
        isLocked={this.runner.isRunning}
        bottom={<SubmitButton text={t('mine.fee_114' /* 提交反馈 */)} runner={this.runner} request={draft.submit} />}
      >
        <View style={styles.text}>
          <CountedTextArea
            placeholder={t('mine.fee_84' /* 请输入6-200字的反馈内容 */)}
            maxLength={200}
            height={240}
            onChangeText={draft.setText}
          />
        </View>
        <Text style={styles.title}>
          {t('mine.fee_89' /* 发生问题的图片或截图 */)}
          <Text style={textStyles.note}>{t('mine.fee_90' /* （选填） */)}</Text>
        </Text>
        <ImagePickerView
          mode={ModeType.Task}
          maxLength={2}
          inset={px2dp(24)}
          images={draft.images}
          onChangeImages={draft.setImages}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  text: { padding: space.l },
  title: { ...textStyles.body, paddingHorizontal: space.l },
});
