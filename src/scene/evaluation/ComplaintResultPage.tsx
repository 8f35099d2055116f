import { action, observable } from 'mobx';
import { Observer } from 'mobx-react-lite';
import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { DetailCard } from '@/components/DetailCard';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { Stars } from '@/components/Stars';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { Cards, HandlingCard, ScoresCard } from './cards';
import { POINTS_PER_STAR } from './evaluationView';
import { getEvaluation } from './requests';

const starLabels = [
  'task.com_26_1' /* 很不满意 */,
  'task.com_26_2' /* 不满意 */,
  'task.com_26_3' /* 一般 */,
  'task.com_26_4' /* 符合预期 */,
  'task.com_26_5' /* 超出预期 */,
] as const;

/** What has become of the driver's complaint. Once it is handled, he is asked on his way out how well that was done. */
export default class ComplaintResultPage extends BasePage<SceneProps<'ComplaintResultPage'>> {
  @observable private accessor satisfaction: number = starLabels.length;
  private readonly evaluation = new NeededRecord(() => getEvaluation(this.props.ConsignmentId, 'driverToShipper'));
  private readonly runner = new RequestRunner();

  override fetchData() {
    this.evaluation.load();
  }

  override renderView() {
    const { missing, value: evaluation } = this.evaluation;
    return (
      <Page titleBar={{ title: t('task.com_164' /* 投诉反馈 */), onBack: this.leave }}>
        {missing && <MissingRecord {...missing} />}
        {evaluation && (
          <Cards>
            {evaluation.isComplaint && (
              <>
                <HandlingCard title={t('task.com_97' /* 投诉处理结果： */)} evaluation={evaluation} />
                <ShippersStatement statement={evaluation.statement} />
              </>
            )}
            <ScoresCard title={t('task.com_168' /* 司机评价 */)} evaluation={evaluation} />
          </Cards>
        )}
      </Page>
    );
  }

  private readonly leave = () => {
    if (!this.evaluation.value?.awaitsSatisfaction || this.runner.isRunning) return this.close();
    this.showModal({
      type: ModalEnum.Alert,
      title: t('task.com_143' /* 投诉处理满意度 */),
      height: 180,
      blankBackPress: false,
      content: <Observer>{this.renderQuestion}</Observer>,
      onSubmit: () => void this.sendSatisfaction().then(() => this.close()),
      onCancel: this.close,
    });
  };

  private readonly renderQuestion = () => (
    <View style={styles.question}>
      <Text style={textStyles.label}>{t('task.com_146' /* 请为本次投诉处理服务打个分吧 */)}</Text>
      <Stars star={this.satisfaction} onChange={this.choose} />
      <Text style={styles.choice}>{t(starLabels[this.satisfaction - 1] ?? starLabels[0])}</Text>
    </View>
  );

  private readonly choose = action((count: number) => {
    this.satisfaction = count;
  });

  private sendSatisfaction() {
    const evaluateId = this.evaluation.value?.evaluateId ?? '';
    const body = { evaluateId, satisfaction: this.satisfaction * POINTS_PER_STAR };
    return this.runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => BillReview.getEvaluateService().updateEvaluateSatisfaction(body),
      dealResponse() {},
    }));
  }
}

const ShippersStatement = ({ statement }: { statement?: string }) => (
  <DetailCard style={styles.statement}>
    <Avatar />
    <View style={styles.words}>
      <Text style={textStyles.title}>{t('task.com_109' /* 对方申述理由 */)}</Text>
      <Text style={textStyles.body}>{statement || t('task.com_102' /* 暂无 */)}</Text>
    </View>
  </DetailCard>
);

const styles = StyleSheet.create({
  question: { alignItems: 'center' },
  choice: textStyles.link,
  statement: { flexDirection: 'row', columnGap: space.m },
  words: { flex: 1, rowGap: space.s },
});
