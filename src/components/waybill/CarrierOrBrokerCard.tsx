import { observer } from 'mobx-react-lite';
import { handleBrokerInfo, handleCarrierCardData } from '@/components/cards/data/detailCards';
import { DetailCard } from '@/components/DetailCard';
import { InfoRows } from '@/components/InfoRows';
import { t } from '@/i18n/I18nManager';
import type { GoodsRecord } from '@/model/api';
import { callTo } from '@/shell/helpers/contact';
import { settings } from '@/shell/settings/settings';

/** Whom the driver deals with: the carrier, or a shipper who hands his goods out himself. */
export function CarrierOrBrokerCard({ source, findGoods = false }: { source?: GoodsRecord; findGoods?: boolean }) {
  if (!source) return null;
  return source.isShipperDirected ? (
    <ShipperCard data={handleBrokerInfo(source)} />
  ) : (
    <CarrierInfoCard item={handleCarrierCardData(source, findGoods)} />
  );
}

const ShipperCard = observer(({ data }: { data: ReturnType<typeof handleBrokerInfo> }) => (
  <DetailCard title={t('components.bro_21' /* 货主信息 */)}>
    <InfoRows
      rows={[
        { title: t('components.bro_24' /* 联系人 */), value: data.name },
        settings.isShowShipperMobileNo && phoneRow(data.phone),
        { title: t('components.bro_40' /* 计划单号 */), value: data.orderNum },
        { title: t('components.car_621' /* 运单号 */), value: data.billCode },
      ]}
    />
  </DetailCard>
));

const CarrierInfoCard = ({ item }: { item: ReturnType<typeof handleCarrierCardData> }) => (
  <DetailCard title={t('components.car_23' /* 承运商 */)}>
    <InfoRows
      rows={[
        {
          title: t('components.bro_24' /* 联系人 */),
          value: [item.carrierCompany, item.name].filter(Boolean).join(' | '),
        },
        phoneRow(item.phone),
        { title: item.carrierTypeName ?? '', value: item.orderNum },
      ]}
    />
  </DetailCard>
);

const phoneRow = (phone: string | undefined) => ({
  title: t('components.bro_30' /* 电话 */),
  value: phone,
  onPress: callTo(phone),
});
