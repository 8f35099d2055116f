import { t } from '@/i18n/I18nManager';
import type { EvaluateDirectionEnum, Num, ScrambleClassEnum } from '@/model/api';
import { colors } from '@/shell/base/theme';
import { NumberFormat } from '@/shell/settings/NumberFormat';

/** What the platform puts into a price that the driver may not see. */
const HIDDEN_PRICE = '-1';
/** The platform itself is rated in points, everybody else in stars. */
export const POINTS_PER_STAR = 20;

/** Goods that are reserved by telephone have no price. */
export function getPrice(isShown: boolean, goods: { price?: Num | null; scrambleClass?: ScrambleClassEnum }) {
  const price = String(goods.price ?? '');
  if (!isShown || price === '0' || goods.scrambleClass === 'telReserve') return '';
  return price.includes(HIDDEN_PRICE) ? '***' : NumberFormat.formatMoneyNumber(price);
}

export const getScore = ({
  evaluateDirection,
  score,
}: {
  evaluateDirection?: EvaluateDirectionEnum;
  score?: number;
}) => (evaluateDirection === 'toPlatform' ? (score ?? 0) / POINTS_PER_STAR : score);

/** Follows the title of a node's photos. */
export const getNodeStatusText = (isRequired: boolean) =>
  ` ${t(`ArriveLoadingPointModal.NodeImageView.row40_${isRequired ? 1 : 2}`)}`;

export const getNodeStatusColor = (isRequired: boolean) => ({ color: isRequired ? colors.warning : colors.faded });
