import { BasicModuleImages, OnceTouch, Picture, px2dp, StateView, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { handleAbnormalListCardData } from '@/components/cards/data/detailCards';
import { InfoRows } from '@/components/InfoRows';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { ExceptionReport } from '@/model/api';
import { getNormalImageUrl } from '@/net/fileLinks';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';

/** The exceptions of one waybill, each with what the shipper has answered. */
export default class AbnormalPage extends BasePage<SceneProps<'AbnormalPage'>> {
  private readonly enlarge = (address: string) => this.showModal({ type: ModalEnum.EnlargeImg, modalData: address });

  override renderView() {
    const { abnormalList } = this.props;
    return (
      <Page titleBar={{ title: t('labels.exceptions' /* 异常详情 */) }}>
        {abnormalList.map((report, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: reports have no ids, and the list never changes.
          <AbnormalDetailCard key={position} report={report} onEnlarge={this.enlarge} />
        ))}
        {abnormalList.length === 0 && (
          <StateView picture={BasicModuleImages.default.no_data} text={t('components.emp_13' /* 暂无相关数据 */)} />
        )}
      </Page>
    );
  }
}

function AbnormalDetailCard({ report, onEnlarge }: { report: ExceptionReport; onEnlarge(address: string): void }) {
  const card = handleAbnormalListCardData(report);
  if (!card) return null;
  return (
    <View role="article" style={styles.card}>
      <Text style={styles.title}>{t('components.abn_23' /* 异常信息 */)}</Text>
      <InfoRows
        rows={[
          { title: t('components.abn_30' /* 提交时间 */), value: card.submissionTime },
          { title: t('components.abn_48' /* 处理时间 */), value: card.handleTime },
          { title: t('components.abn_52' /* 处理结果 */), value: card.handleResult },
          { title: t('components.abn_34' /* 异常标签 */), value: card.abnormalLabel },
          { title: t('components.abn_38' /* 异常描述 */), value: card.abnormalDescribe },
        ]}
      />
      <Text style={styles.caption}>{t('components.abn_64' /* 异常图片 */)}</Text>
      <View style={styles.photos}>
        {[...new Set(card.imagePath)]
          .map((id) => getNormalImageUrl(id))
          .map((uri, position) => (
            <OnceTouch
              key={uri}
              style={styles.photo}
              aria-label={`${t('labels.picture' /* 图片 */)} ${position + 1}`}
              onPress={() => onEnlarge(uri)}
            >
              <Picture source={{ uri }} style={styles.picture} resizeMode="contain" />
            </OnceTouch>
          ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...whiteCard, marginHorizontal: space.l },
  title: {
    ...textStyles.title,
    marginBottom: space.s,
    paddingBottom: space.m,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  caption: { ...textStyles.label, paddingVertical: space.s },
  photos: { flexDirection: 'row', flexWrap: 'wrap' },
  photo: { width: '50%', padding: px2dp(2) },
  picture: { height: px2dp(120) },
});
