import { TaxMsgEnum } from '@/model/BillEnums';

/** The nodes that are reported to the tax platform. Their names are also those in the driver's messages. */
export const NodeType = { 提货: '提货', 卸货: '卸货', 签收: '签收', 回单: '回单', 开票: '开票' } as const;
export type NodeType = keyof typeof NodeType;

/** How far the tax platform knows a shipment to have come. */
export const StatusType = { CONFIRMED: 20, PICKUPED: 30, UNLOADED: 40, SIGNED: 50, PODED: 60 } as const;

/** The kind under which a failure is reported to the platform. */
export const failureKinds = {
  提货: TaxMsgEnum.AlctPickUpConsignment,
  卸货: TaxMsgEnum.AlctUnloadConsignment,
  签收: TaxMsgEnum.AlctSignConsignment,
  回单: TaxMsgEnum.AlctReceiptConsignment,
  开票: TaxMsgEnum.AlctInvoiceConsignment,
} as const;

export const photoOperations = {
  提货: { upload: 'uploadPickupImage', remove: 'deletePickupImage' },
  卸货: { upload: 'uploadUnloadImage', remove: 'deleteUnloadImage' },
  回单: { upload: 'uploadPODImage', remove: 'deletePODImage' },
} as const;

/** The nodes whose photos are reported. */
export type PhotoNode = keyof typeof photoOperations;
