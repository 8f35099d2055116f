import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { DriverTeamMembership, UnbindDriverTeamInput } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { findAndOpen } from '@/shell/base/runners';
import { isSafeSource } from '@/utils/isSafeSource';

/** Whether the member is accepted, and the contract's number. Member and leader find them in different fields. */
type Side = (membership: DriverTeamMembership) => { isAccepted: boolean; contractNo: string | undefined };

/** The agreement by which a leader collects a member's freight, for as long as a page shows it. */
export class FleetAgreement {
  private readonly template = new NeededRecord(() => AuthApi.getDriverTeamService().getAgmentInfo(this.ids));
  private readonly membership = new NeededRecord(() => AuthApi.getDriverTeamService().getAvailableDriverTeam(this.ids));

  constructor(
    private readonly ids: UnbindDriverTeamInput,
    private readonly side: Side,
  ) {}

  get title() {
    return this.template.value?.title || t('components.com_35' /* 代收协议 */);
  }

  /** The file with which the member has backed his application. */
  get proofId() {
    return this.membership.value?.agreementUrlId;
  }

  /** Until the membership has loaded, the page must not say that the member has uploaded no proof. */
  get missing() {
    const missing = this.membership.missing;
    return missing && { ...missing, retry: () => this.load() };
  }

  load() {
    if (this.template.missing) this.template.load();
    if (this.membership.missing) this.membership.load();
  }

  /** Opens the signed contract, or the template as long as none is in force. */
  readonly open = () => {
    const membership = this.membership.value;
    const terms = membership?.agreementStatus === 'used' ? this.side(membership) : undefined;
    if (terms?.isAccepted) this.openContract(terms.contractNo);
    else Actions.push('ComAgreement', { TypeId: this.template.value?.helpCenter || 'fundCollectionTreaty' });
  };

  private openContract(contractNo: string | undefined) {
    if (!contractNo) return showContract({});
    void findAndOpen('fleetContract', () => findContract(contractNo), showContract);
  }
}

interface Contract {
  url?: string;
  /** Why there is no contract. */
  message?: string;
}

async function findContract(sysCode: string): Promise<Contract> {
  const contracts = BillReview.getAgreementInfoService();
  const answer = await contracts.hasAgreement(sysCode);
  if (!answer?.hasAgreement) return { message: answer?.message };
  return { url: (await contracts.fileShowBySysCode({ sysCode }))?.urls?.[0] };
}

function showContract({ url, message }: Contract) {
  if (url && isSafeSource(url)) Actions.push('ContractWebview', { title: t('car_leader.see_98' /* 合同查看 */), url });
  else Toast.fail(message || t('appDriverHint:toast.car_leader105' /* 合同生成失败 */));
}
