import type { GoodsRecord } from '@/model/api';
import { LoginStore } from '@/stores/account/LoginStore';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';

/** Whether the user leads a fleet, and may hand these goods to one of its drivers. */
export const mayTransfer = ({ isPrePay }: Pick<GoodsRecord, 'isPrePay'>) =>
  LoginStore.isDriverTeam && PayCenterStore.getNodeJurisdiction('TransferOrder') && !isPrePay;
