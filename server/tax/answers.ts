import { TaxMsgEnum } from '@/model/BillEnums';
import { TaxBusinessServiceProxy } from '@/net/proxies/billing';
import { AgentConfigServiceServiceProxy } from '@/net/proxies/configuration';
import { HangXinDriverServiceProxy } from '@/net/proxies/drivers';
import { answer } from '../answer';
import { given } from '../needs';
import { ownWaybill } from '../waybill/access';

const access = (holder: string) => ({
  t_MemberID: `member-${holder}`,
  t_LoingKey: `key-${holder}`,
  t_LoginSecret: `secret-${holder}`,
  t_BaseUrl: 'https://tax.example.com',
});

export const taxAnswers = [
  answer(AgentConfigServiceServiceProxy)({
    getTaxUploadInfo: () => ({ ...access('operator'), app_LoingKey: 'key-app', app_LoginSecret: 'secret-app' }),
    getAlctConfig: {
      needs: { belong: given },
      reply: ({ state, query }) => ({
        ...access(query.belong),
        taxUploadConfigArea: state.settings.taxArea,
        t_BlockReceipt: String(state.settings.taxRealName !== 'off'),
      }),
    },
  }),
  // True while the driver still has to pass the real-name check.
  answer(HangXinDriverServiceProxy)({ checkRealName: ({ state }) => state.settings.taxRealName === 'missing' }),
  answer(TaxBusinessServiceProxy)({
    sendAlctTaxMsg: {
      needs: { MsgEnum: Object.values(TaxMsgEnum) },
      reply: ({ state, driver, query }) => {
        // An invoice belongs to no waybill.
        if (query.MsgEnum !== TaxMsgEnum.AlctInvoiceConsignment) ownWaybill(state, driver, query.ConsignmentId);
        state.taxFailures.push(query);
      },
    },
  }),
];
