import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { DateFormat, formatDate } from 'orvik-app-basic-module/dates';
import { StyleSheet, Text, View } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentProgressItem } from '@/model/api';
import { getImageViewUrl, idsIn } from '@/net/fileLinks';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';

/** The platform's name for a repeated signing, whose remark is not shown. */
const SIGNED_AGAIN = '重新签收';

/** What has happened to a waybill, the latest first. */
export default class CarrierProgress extends BasePage<SceneProps<'CarrierProgress'>> {
  private readonly progress = new NeededRecord(() =>
    BillReview.getConsignmentService().getConsignmentProgress(this.props.consignmentId),
  );

  override fetchData() {
    this.progress.load();
  }

  renderView() {
    const { missing, value } = this.progress;
    const steps = value?.items ?? [];
    return (
      <Page titleBar={{ title: t('scene.carr_205' /* 运单进度 */) }} background={colors.white}>
        {missing && <MissingRecord {...missing} />}
        <View role="list" style={styles.list}>
          {steps.map((step, position) => (
            <Step
              // biome-ignore lint/suspicious/noArrayIndexKey: a step is known by its position.
              key={position}
              step={step}
              isCurrent={position === 0}
              isLast={position === steps.length - 1}
              enlarge={(modalData) => this.showModal({ type: ModalEnum.EnlargeImg, modalData })}
            />
          ))}
        </View>
      </Page>
    );
  }
}

interface StepProps {
  step: ConsignmentProgressItem;
  isCurrent: boolean;
  isLast: boolean;
  enlarge(address: string): void;
}

function Step({ step, isCurrent, isLast, enlarge }: StepProps) {
  const { nodeName, nodeTime, describe, remark, refuseReason, attachs } = step;
  const photos = idsIn(attachs).map(getImageViewUrl);
  return (
    <View role="listitem" style={styles.step}>
      <View style={styles.rail}>
        {!isLast && <View style={styles.line} />}
        <View style={isCurrent ? styles.currentDot : styles.dot} />
      </View>
      <View style={styles.body}>
        <View style={styles.head}>
          <Text style={[styles.name, isCurrent && styles.currentName]}>{nodeName}</Text>
          <Text style={[textStyles.note, isCurrent && styles.dark]}>{formatDate(nodeTime, DateFormat.minute)}</Text>
        </View>
        {describe ? (
          <Text style={[styles.text, (isCurrent || Boolean(refuseReason)) && styles.dark]}>{describe}</Text>
        ) : null}
        {remark && nodeName !== SIGNED_AGAIN ? <Text style={[styles.text, styles.remark]}>{remark}</Text> : null}
        {photos.length > 0 && (
          <View style={styles.photos}>
            {photos.map((uri, position) => (
              <OnceTouch
                key={uri}
                aria-label={`${t('labels.picture' /* 图片 */)} ${position + 1}`}
                onPress={() => enlarge(uri)}
              >
                <Picture source={{ uri }} style={styles.photo} resizeMode="contain" />
              </OnceTouch>
            ))}
          </View>
        )}
      </View>
    </View>
  );
}

/** From the top of a step to the middle of its first line. */
const DOT_CENTRE = px2dp(10);

const dotOf = (size: number, backgroundColor: string) => ({
  width: size,
  height: size,
  marginTop: DOT_CENTRE - size / 2,
  borderRadius: size / 2,
  backgroundColor,
});

const styles = StyleSheet.create({
  list: { paddingTop: space.m, paddingRight: space.l },
  step: { flexDirection: 'row' },
  rail: { width: px2dp(40), alignItems: 'center' },
  line: { position: 'absolute', top: DOT_CENTRE, width: 1, height: '100%', backgroundColor: colors.line },
  dot: dotOf(px2dp(5), colors.faded),
  currentDot: dotOf(px2dp(9), colors.theme),
  body: { flex: 1, rowGap: space.s, paddingBottom: space.xl },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  name: { ...textStyles.title, color: colors.placeholder },
  currentName: { color: colors.themeText },
  text: { ...textStyles.body, color: colors.placeholder },
  dark: { color: colors.text },
  remark: { color: colors.text },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m },
  photo: { width: px2dp(90), height: px2dp(60), backgroundColor: colors.page },
});
