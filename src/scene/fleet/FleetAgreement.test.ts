import { Toast } from 'orvik-app-basic-module';
import { AuthApi, BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { FleetAgreement } from './FleetAgreement';

const url = 'https://example.com/contract';
const signed = { status: 'used', isAccepted: true, contractNo: 'DS1', exists: true, message: '', urls: [url] };
const template = ['ComAgreement', { TypeId: 'fundCollectionAgreement' }];

const settle = () => new Promise((resolve) => setTimeout(resolve));

test.each([
  [{}, ['ContractWebview', { title: '合同查看', url }]],
  [{ status: 'unuse' }, template],
  [{ isAccepted: false }, template],
  [{ contractNo: '' }, '合同生成失败'],
  [{ exists: false, message: '合同生成中' }, '合同生成中'],
  [{ urls: ['javascript:alert(1)'] }, '合同生成失败'],
])('the link of an agreement with %j leads to %j', async (own, outcome) => {
  const { status, isAccepted, contractNo, exists, message, urls } = { ...signed, ...own };
  const fleets = AuthApi.getDriverTeamService();
  const contracts = BillReview.getAgreementInfoService();
  jest.spyOn(fleets, 'getAgmentInfo').mockResolvedValue({ helpCenter: 'fundCollectionAgreement' });
  jest.spyOn(fleets, 'getAvailableDriverTeam').mockResolvedValue({ agreementStatus: status } as never);
  jest.spyOn(contracts, 'hasAgreement').mockResolvedValue({ hasAgreement: exists, message });
  jest.spyOn(contracts, 'fileShowBySysCode').mockResolvedValue({ urls });
  const seen: unknown[] = [];
  jest.spyOn(Actions, 'push').mockImplementation((...scene) => void seen.push(scene));
  jest.spyOn(Toast, 'fail').mockImplementation((text) => void seen.push(text));

  const ids = { driverId: 'driver', driverTeamId: 'team' };
  const agreement = new FleetAgreement(ids, () => ({ isAccepted, contractNo }));
  agreement.load();
  await settle();
  agreement.open();
  await settle();
  expect(seen).toEqual([outcome]);
});
