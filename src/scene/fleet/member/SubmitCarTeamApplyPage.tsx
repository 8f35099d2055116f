import { action, observable } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { AgreementText, addressOf } from '@/components/web/AgreementText';
import { t } from '@/i18n/I18nManager';
import { AuthApi, BillReview } from '@/net/services';
import { AgreementLine } from '@/scene/fleet/agreementBlocks';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { orSayRefused } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';
import { settings } from '@/shell/settings/settings';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { findOwnFleet } from '@/stores/fleet/lookUps';
import { ProofRow } from './ProofRow';

/** The driver agrees that a leader collects his freight, and applies to his fleet. */
export default class SubmitCarTeamApplyPage extends BasePage<SceneProps<'SubmitCarTeamApplyPage'>> {
  @observable private accessor isCheckAgree = false;
  @observable private accessor proofId: string | undefined;
  private readonly terms = new NeededRecord(async () => {
    const config = await BillReview.getAgreementService().getFundCollectionAgreementConfig();
    if (!config) throw new Failure('unanswered');
    const { title, requiredImg, type } = config;
    const url = await addressOf(type || 'fundCollectionTreaty');
    return { title: title ?? '', requiresProof: Boolean(requiredImg), url };
  });

  override fetchData() {
    this.terms.load();
  }

  override renderView() {
    const { missing, value: { title = '', url } = {} } = this.terms;
    const bottom = (
      <>
        {!missing && <AgreementLine title={title} isTicked={this.isCheckAgree} onTick={this.tick} />}
        <ProofRow fileId={this.proofId} onChange={this.setProof} />
        <SubmitButton
          disable={Boolean(missing)}
          text={t('car_leader.sub_204' /* 提交车队申请 */)}
          isCanRequest={this.checkAndConfirm}
          request={this.application}
        />
      </>
    );
    return (
      <Page titleBar={{ title, isShowGradient: true }} background={colors.white} isScrolled={false} bottom={bottom}>
        <AgreementText title={title} url={url} missing={missing} />
      </Page>
    );
  }

  private readonly tick = action(() => {
    this.isCheckAgree = !this.isCheckAgree;
  });

  private readonly setProof = action((fileId: string | undefined) => {
    this.proofId = fileId;
  });

  private readonly checkAndConfirm = (next: () => void) => {
    const { title = '', requiresProof } = this.terms.value ?? {};
    const lacksProof = !this.proofId && (requiresProof || settings.Fundcollection);
    if (!this.isCheckAgree) Toast.fail(t('appDriverHint:toast.car_leader117' /* 需要同意{{title}} */, { title }));
    else if (lacksProof) Toast.fail(t('appDriverHint:toast.car_leader123' /* 请上传资金代收证明材料 */));
    else
      this.showModal({
        title: t('car_leader.sub_126' /* 申请确认 */),
        content: t('car_leader.sub_127' /* 确认申请加入车队 */),
        onSubmit: next,
      });
  };

  private readonly application = () => {
    const { item, isEntrustAgreement } = this.props;
    return fleetChange({
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      send: () =>
        AuthApi.getDriverTeamService()
          .applyDriverTeam({
            driverTeamId: item.id,
            driverTeamOrgCode: '',
            driverTeamUserCode: '',
            agreementUrlId: this.proofId,
            isSignAgreement: !this.terms.value?.requiresProof,
            isEntrustAgreement,
          })
          .catch(orSayRefused('appDriverHint:toast.car_leader144_1' /* 车队申请失败 */)),
      refusal: t('appDriverHint:toast.car_leader144_1' /* 车队申请失败 */),
      isMade: async () => Boolean(await findOwnFleet(item.id, 'auditing', 'audited')),
      done: () => {
        Toast.success(t('appDriverHint:toast.car_leader140' /* 车队申请成功 */));
        AppEventEmitter.emit('fleetChanged');
        this.close('MainScreen');
      },
    });
  };
}
