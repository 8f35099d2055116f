import { runInAction } from 'mobx';
import { act } from 'react';
import { create } from 'react-test-renderer';
import { ButtonFace } from '@/components/buttons/ButtonFace';
import type { ConsignmentDetail, DriverAuthRecord } from '@/model/api';
import { BillReview } from '@/net/services';
import { LoginStore } from '@/stores/account/LoginStore';
import { DriverAuthStore } from '@/stores/certification/certification';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import SourceOfGoodsPage from './SourceOfGoodsPage';

test.each<[Partial<ConsignmentDetail>, string[]]>([
  [{ driverId: 'leader' }, ['拒绝', '转单', '接单']],
  [{ driverId: 'member' }, ['转单']],
  [{ driverId: 'member', isPrePay: true }, []],
])('a waybill that waits for its driver, with %j, offers the leader %j', async (own, texts) => {
  jest.spyOn(DriverAuthStore, 'isKnown', 'get').mockReturnValue(true);
  jest.spyOn(DriverAuthStore, 'record', 'get').mockReturnValue({ id: 'leader' } as DriverAuthRecord);
  jest.spyOn(PayCenterStore, 'getNodeJurisdiction').mockReturnValue(true);
  runInAction(() => Object.assign(LoginStore.userInfo, { isDriverTeam: true }));
  const waybill = { id: 'w', billCode: 'YD1', status: 'waitAccept', ...own } as const;
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [waybill] });
  const page = await act(async () => create(<SourceOfGoodsPage billCode="YD1" />));
  expect(page.root.findAllByType(ButtonFace).map(({ props }) => props.text)).toEqual(texts);
});
