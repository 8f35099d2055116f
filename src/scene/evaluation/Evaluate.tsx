import { Picture, px2dp, space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { DetailCard } from '@/components/DetailCard';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { Stars } from '@/components/Stars';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { finishOrFail, type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { captioned } from '@/utils/values';
import { Cards, WritingCard } from './cards';
import { EvaluationDraft } from './EvaluationDraft';
import { hasEvaluation } from './requests';

/** The form on which the driver rates a shipper. It has no title bar, since it stands in a tab. */
export default class Evaluate extends BasePage<SceneProps<'Evaluate'>> {
  private readonly draft = new EvaluationDraft(this.props.ConsignmentId);
  private readonly runner = new RequestRunner();

  override fetchData() {
    this.draft.criteria.load();
  }

  override renderView() {
    const { draft } = this;
    const { missing } = draft.criteria;
    const { driverName, acceptanceTime } = this.props.order;
    const label = t(draft.isComplaint ? 'task.eva_159' /* 投诉并提交 */ : 'task.com_94' /* 提交 */);
    return (
      <Page
        isLocked={this.runner.isRunning}
        bottom={!missing && <SubmitButton text={label} runner={this.runner} request={this.submit} />}
      >
        <Cards>
          <DetailCard style={styles.head}>
            <Picture source={Images.icon_my_defautp} style={styles.picture} aria-hidden />
            <View style={styles.shipper}>
              <Text style={textStyles.title}>{driverName}</Text>
              <Text style={textStyles.label}>{captioned(`${t('task.eva_174' /* 签收时间 */)}:`, acceptanceTime)}</Text>
            </View>
          </DetailCard>
          {missing && <MissingRecord {...missing} />}
          {draft.starList.length > 0 && (
            <DetailCard>
              {draft.starList.map(({ title, star }, position) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the platform's titles and ids may repeat.
                <Stars key={position} title={title} star={star} onChange={(count) => draft.setStar(position, count)} />
              ))}
            </DetailCard>
          )}
          {!missing && <WritingCard title={t('task.com_55' /* 其他意见 */)} onChangeText={draft.setOpinion} />}
        </Cards>
      </Page>
    );
  }

  private readonly submit = (): RequestPair => {
    const { body } = this.draft;
    return {
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () => BillReview.getEvaluateService().addEvaluateInfo(body),
      dealResponse: this.finish,
      dealNoAnswer: async () => finishOrFail(await hasEvaluation(body.consignmentId, 'driverToShipper'), this.finish),
    };
  };

  private readonly finish = () => {
    const { ConsignmentId, evaluateOver, callBack } = this.props;
    Toast.success(t('appDriverHint:toast.evaluationSuccess' /* 评价成功 */));
    evaluateOver?.(ConsignmentId);
    callBack?.();
  };
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  picture: { width: px2dp(70), height: px2dp(70), borderRadius: px2dp(35) },
  shipper: { flex: 1, rowGap: space.s },
});
