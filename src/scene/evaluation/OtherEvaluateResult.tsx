import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { Cards, HandlingCard, OwnStatementCard, ScoresCard } from './cards';
import { viewOf } from './evaluationView';
import { findEvaluation } from './requests';

/** What the shipper has said of the driver. */
export default class OtherEvaluateResult extends BasePage<SceneProps<'OtherEvaluateResult'>> {
  private readonly evaluation = new NeededRecord(() => findEvaluation(this.props.ConsignmentId, 'shipper'));

  override fetchData() {
    this.evaluation.load();
  }

  override renderView() {
    const { missing, value: evaluation = viewOf(null) } = this.evaluation;
    return (
      <Page titleBar={this.props.isShowTitle ? { title: t('task.oth_150' /* 评价详情 */) } : undefined}>
        {missing ? (
          <MissingRecord {...missing} />
        ) : (
          <Cards>
            {evaluation.statement ? (
              <>
                <HandlingCard title={t('task.oth_104' /* 申述处理结果： */)} evaluation={evaluation} />
                <OwnStatementCard evaluation={evaluation} />
              </>
            ) : null}
            <ScoresCard title={t('task.oth_128' /* 企业评价 */)} evaluation={evaluation} />
          </Cards>
        )}
      </Page>
    );
  }
}
