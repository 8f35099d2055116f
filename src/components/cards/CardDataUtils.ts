import * as billCards from './data/billCards';
import { cloneAndAdd } from './data/cloneAndAdd';
import * as consignmentCards from './data/consignmentCards';
import * as detailCards from './data/detailCards';
import * as infoRows from './data/infoRows';
import * as quantities from './data/quantities';
import { getComment, getTime, getTransitDayTips, getWeightUnit } from './data/texts';

/** Turns the server's records into what cards and lists draw, so that every screen says a thing in the same words. */
export const CardDataUtils = {
  ...consignmentCards,
  ...detailCards,
  ...infoRows,
  ...billCards,
  ...quantities,
  cloneAndAdd,
  getComment,
  getTime,
  getTransitDayTips,
  getWeightUnit,
};
