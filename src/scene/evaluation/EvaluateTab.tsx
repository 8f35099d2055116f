import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { TabPage } from '@/components/TabPage';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { Cards, ScoresCard } from './cards';
import Evaluate from './Evaluate';
import OtherEvaluateResult from './OtherEvaluateResult';
import { findEvaluation } from './requests';

/** What the driver and the shipper of a signed waybill think of each other. */
export default class EvaluateTab extends BasePage<SceneProps<'EvaluateTab'>> {
  private readonly own = new NeededRecord(() => findEvaluation(this.props.ConsignmentId, 'driverToShipper'));

  override fetchData() {
    this.own.load();
  }

  override renderView() {
    const titleBar = {
      title: t('task.oth_150' /* 评价详情 */),
      isShowTitleLine: false,
      rightTitle: t('task.eva_57' /* 计分规则 */),
      onRight: () => Actions.push('ComAgreement', { TypeId: 'scoringRules' }),
    };
    const shippers = <OtherEvaluateResult ConsignmentId={this.props.ConsignmentId} />;
    const routes = [
      { key: 'DriverEvaluateResult', title: t('task.eva_28' /* 我进行的评价 */), content: this.renderOwn() },
      { key: 'OtherEvaluateResult', title: t('task.eva_29' /* 来自对方的评价 */), content: shippers, isEager: true },
    ];
    return <TabPage titleBar={titleBar} routes={routes} />;
  }

  /** Shows the form only once it is known that there is no evaluation yet: typed text might be lost otherwise. */
  private renderOwn() {
    const { missing, value: evaluation } = this.own;
    if (missing) return <MissingRecord {...missing} />;
    if (!evaluation) return <Evaluate {...this.props} callBack={this.close} />;
    return (
      <Page>
        <Cards>
          <ScoresCard title={t('task.com_168' /* 司机评价 */)} evaluation={evaluation} />
        </Cards>
      </Page>
    );
  }
}
