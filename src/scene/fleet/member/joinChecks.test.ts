import { AuthApi, PayCenter } from '@/net/services';
import { settings } from '@/shell/settings/settings';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { checkJoining } from './joinChecks';

const usual = { onlyOne: false, joined: 1, reason: '', asks: true, hasWallet: true, isNew: true, isSigned: false };
const application = (isEntrustAgreement: boolean) => ({ next: 'application', isEntrustAgreement });

test.each([
  [{}, { next: 'authorisation' }],
  [{ onlyOne: true, reason: '已满员' }, { next: 'stayInOneFleet' }],
  [{ onlyOne: true, joined: 0 }, { next: 'authorisation' }],
  [{ reason: '已满员' }, { next: 'refusal', reason: '已满员' }],
  [{ asks: false, isSigned: true }, application(false)],
  [{ hasWallet: false, isSigned: true }, application(false)],
  [{ isNew: false, isSigned: true }, application(false)],
  [{ isSigned: true }, application(true)],
])('with %j the next step is %j', async (own, step) => {
  const { onlyOne, joined, reason, asks, hasWallet, isNew, isSigned } = { ...usual, ...own };
  const fleets = AuthApi.getDriverTeamService();
  const wallets = PayCenter.getWalletService();
  Object.assign(settings, { isOnlyOneDriverTeam: onlyOne });
  jest.spyOn(PayCenterStore, 'getNodeJurisdiction').mockReturnValue(asks);
  jest.spyOn(fleets, 'getAddTeamCount').mockResolvedValue(joined);
  jest.spyOn(fleets, 'isExitDriverApplyTeam').mockResolvedValue(reason);
  jest.spyOn(wallets, 'hasWallet').mockResolvedValue(hasWallet);
  jest
    .spyOn(wallets, 'get_Sign_Pay_EntrustData')
    .mockResolvedValue({ isNewTeamPay: isNew, isSign_Pay_Entrusted: isSigned });
  expect(await checkJoining('team')).toEqual(step);
});
