import { taxKit } from '@/platform/taxKit';

/** The tax platforms whose kits the client can drive. */
export const TaxChannel = { AnLian: '安联', Aisino: '辽宁营口航信' } as const;

export const isTaxChannel = (channel: (typeof TaxChannel)[keyof typeof TaxChannel]) => taxKit.channel === channel;

/** Whether waybills are reported from this device, and invoices agreed to on it. */
export const isSupportInvoice = () => taxKit.runsHere && Object.values(TaxChannel).some(isTaxChannel);

/** One tax platform wants to know drivers by their real names, whatever device they sign on. */
export const isShowRealName = () => isTaxChannel(TaxChannel.Aisino);
