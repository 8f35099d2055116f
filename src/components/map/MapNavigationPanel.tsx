import { ChoicePanel } from '@/components/ChoicePanel';
import { t } from '@/i18n/I18nManager';
import type { PanelProps } from '@/shell/modals/panels';
import { MapNavigation, MapType } from './MapNavigation';

/** Asks which map app is to lead to a station. */
export default function MapNavigationPanel({ config, modal }: PanelProps<'Map'>) {
  const { lng, lat, stationName } = config.modalData;
  const navigateWith = (mapType: MapType) => () =>
    modal.close(() => MapNavigation.openNavigation({ lon: lng, lat, mapType, name: stationName }));
  return (
    <ChoicePanel
      isSheet
      title={t('mine.oil_69' /* 选择导航所需地图 */)}
      choices={[
        { text: t('mine.oil_72' /* 使用高德地图导航 */), onPress: navigateWith(MapType.高德) },
        { text: t('mine.oil_75' /* 使用百度地图导航 */), onPress: navigateWith(MapType.百度) },
      ]}
      cancel={{ text: t('mine.use_292' /* 取消 */), onPress: () => modal.close() }}
    />
  );
}
