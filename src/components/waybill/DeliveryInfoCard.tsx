import { observer } from 'mobx-react-lite';
import { OnceTouch } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { CardStyles } from '@/components/cards/CardStyles';
import { DetailCard } from '@/components/DetailCard';
import { InfoRows, type ShownInfoRow } from '@/components/InfoRows';
import { t } from '@/i18n/I18nManager';
import type { DriverScrambleStatus, Num, ScrambleClassEnum } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { KeyedCache } from '@/shell/base/KeyedCache';
import { textStyles } from '@/shell/base/theme';
import { settings } from '@/shell/settings/settings';
import { isNotEmpty } from '@/utils/values';

interface Grab {
  driverScrambleStatus?: DriverScrambleStatus;
  scrambleId?: string;
  scrambleClass?: ScrambleClassEnum;
}

interface DeliveryInfoCardProps extends Grab {
  source?: readonly Pick<ShownInfoRow, 'title' | 'value' | 'color'>[];
  title?: string;
  isHideHeader?: boolean;
  shipperId?: string;
  shipperName?: string;
  /** Given for a waybill whose electronic contract the driver may read. */
  seeAgrement?: () => void;
}

/** The terms of a transport with its shipper, or those of a grab with a link to the list of all drivers' grabs. */
export const DeliveryInfoCard = observer((props: DeliveryInfoCardProps) => {
  const { source, shipperId, seeAgrement, driverScrambleStatus = 'none' } = props;
  const isRated = settings.isOpenCreditRating && Boolean(shipperId);
  const score = useCreditScore(isRated ? shipperId : undefined);
  if (!source) return null;

  const hasTitle = !props.isHideHeader && (Boolean(shipperId) || source.length > 0);
  const hasPublicity =
    settings.isShowDriverScrambleHistory && Boolean(driverScrambleStatus) && driverScrambleStatus !== 'none';
  const rows = [
    Boolean(shipperId) && {
      title: t('BillReceivablesDetails.DeliveryInfoCard.row122' /* 货主名称 */),
      value: props.shipperName,
    },
    isRated && { title: t('BillReceivablesDetails.DeliveryInfoCard.row123' /* 信誉分 */), value: score },
    ...source.filter(({ value }) => isNotEmpty(value)),
    seeAgrement && {
      title: t('BillReceivablesDetails.DeliveryInfoCard.row136_1' /* 电子合同 */),
      value: t('BillReceivablesDetails.DeliveryInfoCard.row136_2' /* 查看电子合同 */),
      onPress: seeAgrement,
    },
  ];
  if (!hasPublicity && !rows.some(Boolean)) return null;
  return (
    <DetailCard
      title={hasTitle ? props.title || t('BillReceivablesDetails.DeliveryInfoCard.row114' /* 发货信息 */) : ''}
      corner={hasPublicity && <PublicityLink {...props} />}
    >
      <InfoRows rows={rows} />
    </DetailCard>
  );
});

const PublicityLink = ({ scrambleId = '', scrambleClass, driverScrambleStatus }: Grab) => (
  <OnceTouch
    style={CardStyles.touchArea}
    onPress={() => Actions.push('FindGoodsPublicityPage', { scrambleId, scrambleClass, driverScrambleStatus })}
  >
    <Text
      style={textStyles.link}
    >{`${t('BillReceivablesDetails.DeliveryInfoCard.row118' /* 查看抢单公示 */)} > `}</Text>
  </OnceTouch>
);

/** A score changes slowly, and a driver looks at many orders of one shipper. */
const scores = new KeyedCache<Num>(30 * 60_000);

function useCreditScore(shipperId: string | undefined) {
  const [known, setKnown] = useState<Record<string, Num>>({});
  useEffect(() => {
    if (!shipperId) return;
    const asked = scores.get(shipperId, () => AuthApi.getEnterpriseService().getScoreByEnterpriseId(shipperId));
    inBackground(asked, (score) => setKnown((others) => ({ ...others, [shipperId]: score })));
  }, [shipperId]);
  return known[shipperId ?? ''];
}
