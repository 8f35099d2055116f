import { AuthApi, PayCenter } from '@/net/services';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';

/** What comes next for a driver who has chosen a fleet. */
export type JoinStep =
  | { next: 'stayInOneFleet' }
  | { next: 'refusal'; reason: string }
  | { next: 'authorisation' }
  | { next: 'application'; isEntrustAgreement: boolean };

export async function checkJoining(driverTeamId: string): Promise<JoinStep> {
  const fleets = AuthApi.getDriverTeamService();
  const roleId = AuthStateStore.getRoleId();
  if (settings.isOnlyOneDriverTeam && (await fleets.getAddTeamCount(roleId)) > 0) {
    return { next: 'stayInOneFleet' };
  }
  const reason = await fleets.isExitDriverApplyTeam(driverTeamId);
  if (reason) return { next: 'refusal', reason };
  const entrusting = await entrustingOf(roleId);
  if (!entrusting?.isNewTeamPay) return { next: 'application', isEntrustAgreement: false };
  return entrusting.isSign_Pay_Entrusted
    ? { next: 'application', isEntrustAgreement: true }
    : { next: 'authorisation' };
}

/** Whether the driver lets his wallet pay a leader. Nothing without a wallet, or if its channel can't do that. */
async function entrustingOf(enterpriseId: string) {
  if (!PayCenterStore.getNodeJurisdiction('IsAccountOpeningAuthorization')) return undefined;
  const wallets = PayCenter.getWalletService();
  return (await wallets.hasWallet({ enterpriseId })) ? wallets.get_Sign_Pay_EntrustData() : undefined;
}
