/** Bills, settlement, taxes and expenses. Names are the server's, letter for letter. */
import type {
  AcceptConsignmentInput,
  CancelConsignmentInput,
  DataPayConfig,
  DisallowConsignmentInput,
  DriverAppFee,
  DriverAppFeeItem,
  PayerAccountItem,
  ReceiveMoneyItem,
  SettleAccountItem,
  SettleTotals,
  SubmitExpenseInput,
  TransportFee,
} from '@/model/api';
import { controller, listOf, of, pageOf } from '@/net/endpoint';

export const BillReviewServiceProxy = controller('Bill/BillReview', {
  reviewCarrierOrder: { verb: 'POST', body: of<unknown>() },
  acceptCarrierOrder: { verb: 'POST', body: of<unknown>() },
  disallowCarrierOrder: { verb: 'POST', body: of<unknown>() },
  acceptConsignment: { verb: 'POST', body: of<AcceptConsignmentInput>() },
  disallowConsignment: { verb: 'POST', body: of<DisallowConsignmentInput>() },
  cancelConsignment: { verb: 'POST', body: of<CancelConsignmentInput>() },
});

export const DataPayServiceServiceProxy = controller('Bill/DataPayService', {
  getCurrentDataPayConfig: { verb: 'GET', result: of<DataPayConfig>() },
});

export const SettleAccountServiceProxy = controller('Bill/SettleAccount', {
  getDriverAppPayerAccountList: {
    verb: 'GET',
    params: ['Condition', 'SkipCount', 'MaxResultCount'],
    result: pageOf<PayerAccountItem>(),
  },
  getDriverAppTotalMoney: { verb: 'GET', params: ['PayerId'], result: of<SettleTotals>() },
  getDriverAppSettleAccountList: {
    verb: 'GET',
    params: ['Condition.PayerId', 'Condition.BeginPayDate', 'Condition.EndPayDate', 'SkipCount', 'MaxResultCount'],
    result: pageOf<SettleAccountItem>(),
  },
  getDriverAppReceiveMoneyList: {
    verb: 'GET',
    params: ['Condition.PayerId', 'Condition.JsId', 'Condition.Key', 'SkipCount', 'MaxResultCount'],
    result: pageOf<ReceiveMoneyItem>(),
  },
  getAppReceiveMoneyList: {
    verb: 'GET',
    params: ['Condition.JsId', 'SkipCount', 'MaxResultCount'],
    result: pageOf<ReceiveMoneyItem>(),
  },
  getDriverAppFee: { verb: 'GET', params: ['consignmentId'], result: of<DriverAppFee>() },
  getDriverAppFeeList: {
    verb: 'GET',
    params: ['Condition.ConsignmnetId', 'SkipCount', 'MaxResultCount'],
    result: pageOf<DriverAppFeeItem>(),
  },
});

export const StatementServiceProxy = controller('Bill/Statement', {});

export const BankCardServiceProxy = controller('Bill/BankCard', {
  getPayTypes: { verb: 'GET' },
});

export const SubmitExpenseServiceProxy = controller('Bill/SubmitExpense', {
  createSubmitExpense: { verb: 'POST', body: of<SubmitExpenseInput>() },
  getBySubmitExpenseId: { verb: 'GET', params: ['SubmitExpenseId'] },
  getByConsignmentId: { verb: 'GET', params: ['Consignmentid'] },
});

export const TransportFeeRelationServiceServiceProxy = controller('Bill/TransportFeeRelationService', {
  getTransportFeeLogList: {
    verb: 'GET',
    params: ['Condition.PId', 'Condition.From', 'Condition.Target', 'Condition.FeeId', 'SkipCount', 'MaxResultCount'],
  },
  getTransportFeeRelationList: {
    verb: 'GET',
    params: ['PId', 'SumFlag', 'From', 'Target', 'FeeId'],
    result: listOf<TransportFee>(),
  },
});

export const EtcInvoiceServiceProxy = controller('Bill/EtcInvoice', {
  etcAuthConfirm: { verb: 'GET', changes: true, params: ['carrierOrderId'], result: of<boolean>() },
});

export const InvoiceServiceProxy = controller('Bill/Invoice', {
  saveRequestInvoice: { verb: 'POST', body: of<unknown>() },
  submitToPlatAudit: { verb: 'POST', body: of<unknown>() },
  cancleAudit: { verb: 'POST', params: ['requestInvoiceId'] },
  submitTaxPay: { verb: 'POST', body: of<unknown>() },
  getRequestInvoiceList: {
    verb: 'GET',
    params: [
      'Condition.SearchType',
      'Condition.AuditStatus',
      'Condition.InvoiceStatus',
      'Condition.PayStatus',
      'Condition.BeInvoiceUserName',
      'Condition.ParticipantName',
      'Condition.StartTime',
      'Condition.EndTime',
      'Condition.ResuestNo',
      'Condition.FieldValue',
      'Condition.IsOnlyCount',
      'Condition.InvoiceNo',
      'SkipCount',
      'MaxResultCount',
    ],
  },
  getRequestInvoice: { verb: 'GET', params: ['requestInvoiceId'] },
  getRequestInvoiceDetailList: {
    verb: 'GET',
    params: [
      'Condition.RequestInvoiceId',
      'Condition.IsPage',
      'Condition.ShipperPayBeginDate',
      'Condition.ShipperPayEndDate',
      'Condition.CarrierPayBeginDate',
      'Condition.CarrierPayEndDate',
      'Condition.BelongName',
      'Condition.GoodsName',
      'Condition.StartAreaName',
      'Condition.EndAreaName',
      'Condition.TaxPushStatus',
      'Condition.AuditStatus',
      'SkipCount',
      'MaxResultCount',
    ],
  },
  getAccount: { verb: 'GET', params: ['Condition.FieldValue', 'SkipCount', 'MaxResultCount'] },
  getConsignmentList: {
    verb: 'GET',
    params: [
      'Condition.Id',
      'Condition.Name',
      'Condition.OrgCode',
      'Condition.CarrierOrderNo',
      'Condition.StatementNumber',
      'Condition.StatementStartTime',
      'Condition.StatementEndTime',
      'Condition.SignStartTime',
      'Condition.SignEndTime',
      'Condition.ShipperPayStatus',
      'Condition.CarrierPayStatus',
      'Condition.SysCode',
      'Condition.ShipperPayBeginDate',
      'Condition.ShipperPayEndDate',
      'Condition.CarrierPayBeginDate',
      'Condition.CarrierPayEndDate',
      'Condition.CarrierSettleStatus',
      'Condition.BelongOrgCode',
      'Condition.BelongName',
      'Condition.Reveiver_Contacts',
      'Condition.Reveiver_Address',
      'Condition.Pickup_Contacts',
      'Condition.Pickup_Address',
      'Condition.GoodsName',
      'Condition.TaxPushStatus',
      'Condition.FieldValue',
      'Condition.ProjectName',
      'Condition.Consignment_OrderDate_Begin',
      'Condition.Consignment_OrderDate_End',
      'SkipCount',
      'MaxResultCount',
    ],
  },
  getSubmitToAuditData: { verb: 'GET', params: ['RequestInvoiceId', 'ApplyInvoceType'] },
  getPayData: { verb: 'GET', params: ['requestInvoiceId'] },
  getPayList: { verb: 'GET', params: ['Condition.RequestInvoiceId', 'SkipCount', 'MaxResultCount'] },
});

export const TaxBusinessServiceProxy = controller('Bill/TaxBusiness', {
  addDriverUploadRouteResult: { verb: 'POST', body: of<unknown>() },
  threeTaxUploadConsignment: { verb: 'POST', body: of<unknown>() },
  threeTaxUploadConsignmentTrace: { verb: 'POST', body: of<unknown>() },
  threeTaxUploadReceiptImage: { verb: 'POST', body: of<unknown>() },
  getThreeTaxUploadConsignmentData: { verb: 'GET', params: ['ConsignmentId', 'Belong', 'IsHis'] },
  getThreeTaxUploadReceiptImageData: { verb: 'GET', params: ['ConsignmentId', 'Belong', 'IsHis'] },
  sendAlctTaxMsg: { verb: 'GET', changes: true, params: ['ConsignmentId', 'MsgEnum', 'Msg'] },
});

export const BillBaseExcelServiceProxy = controller('Bill/BillBaseExcel', {
  exportExcel: { verb: 'POST', body: of<unknown>(), accept: false },
});

export const ExcelServiceProxy = controller('Bill/Excel', {
  exportExcel: { verb: 'POST', body: of<unknown>(), accept: false },
});

export const PayCenterExcelServiceProxy = controller('PayCenter/PayCenterExcel', {
  exportExcel: { verb: 'POST', body: of<unknown>(), accept: false },
});

export const TaxExcelServiceProxy = controller('TaxUpload/TaxExcel', {
  exportExcel: { verb: 'POST', body: of<unknown>(), accept: false },
});
