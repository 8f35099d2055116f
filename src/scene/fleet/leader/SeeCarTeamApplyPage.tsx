import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { TeamDriverRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { AgreementLine, ProofCard } from '@/scene/fleet/agreementBlocks';
import { FleetAgreement } from '@/scene/fleet/FleetAgreement';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { hasMovedOn } from '@/stores/fleet/lookUps';
import { type Decision, DecisionButtons } from './DecisionButtons';
import { asksToJoin, idsOf } from './FleetMembers';

/**
 * A member's agreement as his leader sees it. If the driver has yet to join, the leader accepts or refuses him here.
 */
export class SeeCarTeamApplyPage extends BasePage<{ item: TeamDriverRecord }> {
  @observable private accessor isCheckAgree = false;
  private readonly agreement = new FleetAgreement(idsOf(this.props.item), ({ entrustContractNo }) => ({
    isAccepted: this.props.item.auditState === 'audited',
    contractNo: entrustContractNo,
  }));

  override fetchData() {
    this.agreement.load();
  }

  override renderView() {
    const { agreement } = this;
    const isOpen = asksToJoin(this.props.item);
    const bottom = (
      <>
        <AgreementLine
          title={agreement.title}
          onOpen={agreement.open}
          isTicked={this.isCheckAgree}
          onTick={isOpen ? this.tick : undefined}
        />
        {isOpen && (
          <DecisionButtons
            refuseText={t('car_leader.see_217' /* 拒绝 */)}
            acceptText={t('car_leader.see_225' /* 通过 */)}
            destructive="auditReject"
            request={this.decision}
          />
        )}
      </>
    );
    return (
      <Page bottom={bottom}>
        <ProofCard agreement={agreement} heading={t('car_leader.see_175' /* 资金代收证明材料 */)} />
      </Page>
    );
  }

  private readonly tick = action(() => {
    this.isCheckAgree = !this.isCheckAgree;
  });

  private readonly decision = (auditState: Decision) => {
    if (auditState === 'audited' && !this.isCheckAgree)
      return void Toast.fail(t('appDriverHint:toast.car_leader131' /* 请先同意协议 */));
    const { item } = this.props;
    const { driverId } = idsOf(item);
    return fleetChange({
      // Unlike the fleet's other endpoints, this one answers a success with a value. So an empty answer is a refusal.
      send: () => AuthApi.getDriverTeamService().updateDriverStatus({ driverId, auditState }).then(Boolean),
      refusal: t('appDriverHint:toast.car_leader144' /* 审核失败 */),
      isMade: () => hasMovedOn(item),
      done: () => {
        this.close();
        AppEventEmitter.emit('fleetChanged');
        CarTeamStore.getAuditingCount();
      },
    });
  };
}
