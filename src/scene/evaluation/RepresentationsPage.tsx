import { Toast } from 'orvik-app-basic-module';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { finishOrFail, type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { Cards, HandlingCard, OwnStatementCard, ScoresCard, WritingCard } from './cards';
import { getEvaluation } from './requests';

/** A shipper's complaint about the driver, who may answer it once while it waits to be handled. */
export default class RepresentationsPage extends BasePage<SceneProps<'RepresentationsPage'>> {
  private readonly ask = () => getEvaluation(this.props.ConsignmentId, 'shipper');
  private readonly evaluation = new NeededRecord(this.ask);
  private readonly runner = new RequestRunner();
  private statement = '';

  override fetchData() {
    this.evaluation.load();
  }

  override renderView() {
    const { missing, value: evaluation } = this.evaluation;
    return (
      <Page
        titleBar={{ title: t('task.rep_184' /* 发起申述 */) }}
        isLocked={this.runner.isRunning}
        bottom={
          evaluation?.awaitsStatement && (
            <SubmitButton text={t('task.com_94' /* 提交 */)} runner={this.runner} request={this.submit} />
          )
        }
      >
        {missing && <MissingRecord {...missing} />}
        {evaluation && (
          <Cards>
            {evaluation.isComplaint && (
              <>
                <HandlingCard title={t('task.com_97' /* 投诉处理结果： */)} evaluation={evaluation} />
                <OwnStatementCard evaluation={evaluation} />
              </>
            )}
            <ScoresCard title={t('task.rep_167' /* 货主评价 */)} evaluation={evaluation} isBrief />
            {evaluation.awaitsStatement && (
              <WritingCard
                title={t('task.rep_184' /* 发起申述 */)}
                placeholder={t('task.rep_188' /* 您可以在此处填写申述内容 */)}
                onChangeText={this.keep}
              />
            )}
          </Cards>
        )}
      </Page>
    );
  }

  private readonly keep = (text: string) => {
    this.statement = text;
  };

  private readonly submit = (): RequestPair | undefined => {
    if (!this.statement) return void Toast.fail(t('appDriverHint:toast.task_rep90' /* 请填写申述内容 */));
    const body = { evaluateId: this.evaluation.value?.evaluateId ?? '', cotent: this.statement };
    return {
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => BillReview.getEvaluateService().updateEvaluateInfo(body),
      dealResponse: this.finish,
      dealNoAnswer: async () => finishOrFail((await this.ask()).statement, this.finish),
    };
  };

  private readonly finish = () => {
    Toast.success(t('appDriverHint:toast.appealSuccessful' /* 申诉成功 */));
    this.props.callBack?.();
    this.close();
  };
}
