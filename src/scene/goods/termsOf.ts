import type { ConsignmentDetail, ScrambleOrder } from '@/model/api';

/** What a driver agrees to. What is left of the goods changes with every grab, and is for the platform to judge. */
export const termsOf = (plan: ScrambleOrder & Pick<ConsignmentDetail, 'status'>) =>
  JSON.stringify([
    plan.status,
    plan.price,
    plan.unitPrice,
    plan.priceUnit_txt,
    plan.scrambleClass,
    plan.scrambleLowestPrice,
    plan.scrambleHighestPrice,
    plan.driverScrambleStatus,
    plan.carTypeName,
    plan.goodsName,
    plan.deliveryAddress,
    plan.receivingAddress,
    plan.orderPaymentIsOpen,
  ]);
