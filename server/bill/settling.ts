/** From a signed waybill to money in the wallet. */

import type { ConsignmentDetail } from '@/model/api';
import { product, roundDecimal } from '@/utils/decimal';
import type { Driver } from '../account/records';
import { daysFromNow, hoursFromNow } from '../dates';
import { payeeOf } from '../fleet/records';
import { sendMessage } from '../message/sending';
import type { PlatformState } from '../state';
import { payIn } from '../wallet/ledger';
import { toFen } from '../wallet/records';
import { type Bill, bill, owedWaybill } from './records';

const isOwed = ({ payStatus, settlAccontStatus }: Bill) => payStatus === 'paying' && settlAccontStatus !== 'cancled';

/** Signing a waybill creates its bill. Signing it again replaces that bill, unless it has been paid meanwhile. */
export function billWaybill(state: PlatformState, driver: Driver, waybill: ConsignmentDetail) {
  const earlier = state.bills.find(({ waybills }) => waybills.some((one) => one.consignmentCode === waybill.billCode));
  if (earlier && !isOwed(earlier)) return;
  const { billCode = '', unitName, showLoadingAmount = 0, showAcceptanceAmount = 0, unitPrice = 0 } = waybill;
  const owed = owedWaybill(billCode, Number(roundDecimal(product(showAcceptanceAmount, unitPrice), 2)), {
    goodsName: waybill.goodsName,
    provideCompanyName: waybill.deliveryName,
    receivingCompanyName: waybill.receivingName,
    receiptTime: hoursFromNow(0),
    mileage: waybill.receivingDistance,
    truck_NetWeight: showLoadingAmount,
    sign_NetWeight: showAcceptanceAmount,
    sign_NetWeightUnit_Text: unitName,
    transportPrice: unitPrice,
    transportPriceType_Text: waybill.priceUnit_txt,
    isTransportPriceShow: waybill.isTransportPriceShow,
    driverName: driver.user.personName,
    plateNumber: waybill.plateNumber,
  });
  const payee = payeeOf(state, driver);
  const made = bill(1000 + state.bills.length, payee.phone, [owed], {
    driverId: payee.user.personID,
    payStatus: 'paying',
    payDate: daysFromNow(0),
  });
  if (earlier) Object.assign(earlier, { waybills: made.waybills, settleMoney: made.settleMoney });
  else state.bills.unshift(made);
}

/** The payers pay what they owe the driver, if he has a wallet for it. Says how many bills that were. */
export function payBills(state: PlatformState, driver: Driver) {
  if (!driver.wallet.isOpen) return 0;
  const owed = state.bills.filter((one) => one.driverId === driver.user.personID && isOwed(one));
  for (const paid of owed) {
    Object.assign(paid, { payStatus: 'payed', payDate: daysFromNow(0) });
    for (const waybill of paid.waybills) {
      Object.assign(waybill, { payStatus: 'payed', alreadyPayMoney: waybill.realFee, nonPayMoney: 0 });
    }
    payIn(state, driver, 'moneyIn', toFen(paid.settleMoney), { dataSourceId: paid.jsId, payerName: paid.payerName });
    const content = `${paid.payerName}支付的运费${Number(paid.settleMoney).toFixed(2)}元已到账。`;
    sendMessage(state, driver.phone, { title: '运费到账', content, fromBillType: 'settleAccount' });
  }
  return owed.length;
}
