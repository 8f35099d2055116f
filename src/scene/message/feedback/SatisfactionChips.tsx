import { useEffect, useState } from 'react';
import { type Chip, Chips } from '@/components/Chips';
import { t } from '@/i18n/I18nManager';
import type { FeedBackEva, Id } from '@/model/api';
import { StorageUtil } from '@/platform/StorageUtil';
import { inBackground } from '@/shell/base/background';

interface SatisfactionChipsProps {
  /** What is chosen until the driver's first tap. */
  first?: FeedBackEva;
  selectItem: (rating: FeedBackEva) => void;
  isHideTitle?: boolean;
  /** A rating that is stored for this waybill is shown, and cannot be changed. */
  consignmentId?: Id;
}

/** A stored rating is a position in this list. */
const levels: readonly Chip<FeedBackEva>[] = [
  { title: '满意', value: 'satisfied' },
  { title: '较满意', value: 'satisfactory' },
  { title: '一般', value: 'commonly' },
  { title: '不满意', value: 'dissatisfied' },
  { title: '非常不满意', value: 'veryDissatisfied' },
];

export function SatisfactionChips({
  first = 'satisfied',
  selectItem,
  isHideTitle,
  consignmentId,
}: SatisfactionChipsProps) {
  const [chosen, setChosen] = useState(first);
  const [stored, setStored] = useState<FeedBackEva>();

  useEffect(() => {
    if (!consignmentId) return;
    inBackground(StorageUtil.getStringData(`${consignmentId}_driver`), (position) =>
      setStored(levels.find((_, index) => String(index) === position)?.value),
    );
  }, [consignmentId]);

  function choose(rating: FeedBackEva) {
    if (stored) return;
    setChosen(rating);
    selectItem(rating);
  }

  const title = isHideTitle ? undefined : t('components.sat_77' /* 满意率评价 */);
  return <Chips title={title} chips={levels} selected={stored ?? chosen} onSelect={choose} />;
}
