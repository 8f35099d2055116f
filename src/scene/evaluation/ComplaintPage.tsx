import { Toast } from 'orvik-app-basic-module';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { finishOrFail, type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { checkSubmitStr } from '@/shell/helpers/checkSubmitStr';
import { Cards, WritingCard } from './cards';
import { hasEvaluation } from './requests';

const LEAST_LENGTH = 10;

/** The driver complains about the shipper of a waybill. */
export default class ComplaintPage extends BasePage<SceneProps<'ComplaintPage'>> {
  private readonly runner = new RequestRunner();
  private reason = '';

  override renderView() {
    return (
      <Page
        titleBar={{ title: t('task.com_76' /* 投诉 */) }}
        isLocked={this.runner.isRunning}
        bottom={<SubmitButton text={t('task.com_94' /* 提交 */)} runner={this.runner} request={this.submit} />}
      >
        <Cards>
          <WritingCard
            title={t('task.com_59' /* 投诉原因 */)}
            placeholder={t('labels.complaintHint' /* 请填写投诉原因，至少{{length}}个字 */, { length: LEAST_LENGTH })}
            onChangeText={this.keep}
          />
        </Cards>
      </Page>
    );
  }

  private readonly keep = (text: string) => {
    this.reason = text;
  };

  private readonly submit = (): RequestPair | undefined => {
    if (!checkSubmitStr(this.reason, t('task.com_59' /* 投诉原因 */), LEAST_LENGTH)) return undefined;
    const consignmentId = this.props.ConsignmentId;
    const body = { consignmentId, otherOpinions: this.reason, evaluateDirection: 'driverToShipper' } as const;
    return {
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () => BillReview.getEvaluateService().addDriverComplaint(body),
      dealResponse: (isFiled) => finishOrFail(isFiled, this.finish),
      dealNoAnswer: async () => finishOrFail(await hasEvaluation(consignmentId, 'driverToShipper'), this.finish),
    };
  };

  private readonly finish = () => {
    Toast.success(t('appDriverHint:toast.complaintSuccessful' /* 投诉成功 */));
    this.close();
    this.props.callBack?.();
  };
}
