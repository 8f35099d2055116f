import { Toast } from 'orvik-app-basic-module';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { AgreementText, addressOf } from '@/components/web/AgreementText';
import { t } from '@/i18n/I18nManager';
import type { SignPayEntrustResult } from '@/model/api';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';
import { isSafeSource } from '@/utils/isSafeSource';

/** Before the driver applies to a fleet, he allows the payment company to pay its leader out of his wallet. */
export default class AgreeEntrustDeductionPage extends BasePage<SceneProps<'AgreeEntrustDeductionPage'>> {
  private readonly address = new NeededRecord(() => addressOf('entrustDeductionAgreement'));
  private readonly runner = new RequestRunner();

  override fetchData() {
    this.address.load();
  }

  override renderView() {
    const title = t('car_leader.agr_50' /* 委托扣款 */);
    const { missing, value: url } = this.address;
    const button = (
      <SubmitButton
        disable={Boolean(missing)}
        text={t('car_leader.agr_59' /* 已阅读并确认委托扣款授权 */)}
        runner={this.runner}
        request={this.signing}
      />
    );
    return (
      <Page titleBar={{ title }} background={colors.white} isScrolled={false} bottom={button}>
        <AgreementText title={title} url={url} missing={missing} />
      </Page>
    );
  }

  private readonly signing = (): RequestPair<SignPayEntrustResult> => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () => PayCenter.getWalletService().sign_Pay_Entrust({}),
    isWanted: () => this.isVisible,
    dealResponse: (answer) => {
      const url = answer?.isOK && answer.content;
      if (!url || !isSafeSource(url))
        return Toast.fail(answer?.message || t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
      Actions.push('BFWebPage', {
        url,
        title: t('car_leader.agr_37' /* 委托扣款授权 */),
        isBaofuH5: true,
        closeH5: this.checkSigned,
      });
    },
  });

  /** The payment company's page closes in the same way whether the driver has signed or not. */
  private readonly checkSigned = () =>
    void this.runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => PayCenter.getWalletService().get_Sign_Pay_EntrustData(),
      isWanted: () => this.isVisible,
      dealResponse: (entrusting) => {
        if (!entrusting?.isSign_Pay_Entrusted)
          return Toast.fail(t('labels.notEntrusted' /* 尚未完成委托扣款授权，请重新授权 */));
        Actions.popTo('MainScreen');
        Actions.push('SubmitCarTeamApplyPage', { item: this.props.item, isEntrustAgreement: true });
      },
    }));
}
