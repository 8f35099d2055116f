import { OnceTouch, Picture, px2dp, px2sp, screenHeight, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { DocumentViewer } from '@/components/CommonRow/fields/DocumentViewer';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { HtmlView } from '@/components/web/HtmlView';
import { t } from '@/i18n/I18nManager';
import type { AttachmentSuffix } from '@/model/api';
import { getNormalImageUrl } from '@/net/fileLinks';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';

/** An announcement with its attachments. */
export default class RealTimeDetails extends BasePage<SceneProps<'RealTimeDetails'>> {
  private readonly details = new NeededRecord(
    () => AuthApi.getNewsCementService().getGeneralNewsDetail(this.props.id),
    { apply: (details) => details?.attachmentInfos?.length && this.attachmentList.load() },
  );

  private readonly attachmentList: NeededRecord<AttachmentSuffix[]> = new NeededRecord(() =>
    AuthApi.getFileServiceProxyService().getFileSuffix(this.details.value?.attachmentInfos),
  );

  override initData() {
    this.details.load();
  }

  override renderView() {
    const { missing } = this.details;
    return (
      <Page titleBar={{ title: t('MessageScreen.real_74' /* 公告详情 */) }} background={colors.white}>
        {missing ? <MissingRecord {...missing} /> : this.renderAnnouncement()}
      </Page>
    );
  }

  private renderAnnouncement() {
    const { title, pushTime, content } = this.details.value ?? {};
    const { value: attachments, missing } = this.attachmentList;
    return (
      <>
        <View style={styles.head}>
          <Picture source={Images.real_time_select} style={styles.icon} aria-hidden />
          <View style={styles.titles}>
            <Text style={styles.title}>{title}</Text>
            <Text style={textStyles.note}>{pushTime}</Text>
          </View>
        </View>
        <View style={styles.text}>
          <HtmlView html={content} title={title} />
        </View>
        <View style={styles.attachments}>
          <Text style={textStyles.body}>{t('MessageScreen.real_90' /* 附件 */)}</Text>
          {attachments?.map((file) => (
            <Link key={file.id} text={file.name} onPress={() => this.openFile(file)} />
          ))}
          {missing?.hasFailed && <Link text={t('labels.loadAgain' /* 加载失败，点击重试 */)} onPress={missing.retry} />}
        </View>
      </>
    );
  }

  private openFile({ id, name, suffix }: AttachmentSuffix) {
    if (/^(jpe?g|png)$/i.test(suffix)) this.showModal({ type: ModalEnum.EnlargeImg, modalData: getNormalImageUrl(id) });
    else DocumentViewer.openDoc({ fileId: id, fileName: name || undefined, suffix });
  }
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <OnceTouch style={styles.link} onPress={onPress}>
    <Text style={textStyles.link}>{text}</Text>
  </OnceTouch>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', padding: space.l, columnGap: space.m },
  icon: { width: px2dp(24), height: px2dp(24) },
  titles: { flex: 1, rowGap: space.xs },
  title: { fontSize: px2sp(17), color: colors.text },
  text: {
    height: screenHeight * 0.6,
    paddingHorizontal: space.s,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.separator,
  },
  attachments: {
    minHeight: 44,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    paddingHorizontal: space.l,
    columnGap: space.m,
  },
  link: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
});
