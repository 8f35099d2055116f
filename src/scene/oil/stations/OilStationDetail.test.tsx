import { act } from 'react';
import { create } from 'react-test-renderer';
import type { OilStationItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import OilStationDetail from './OilStationDetail';

test('whoever comes back from the map to a station reads what its fuel costs by now', async () => {
  const fuel = { fuel_no: 1, fuel_name: '0#', fmt_price_after_rate: 6.8 };
  const station = { stationId: 7, stationName: '服务区', fuels: [fuel] } as Partial<OilStationItem> as OilStationItem;
  const dearer = { ...station, fuels: [{ ...fuel, fmt_price_after_rate: 7.1 }] };
  jest.spyOn(BillReview.getOilCardService(), 'getStations').mockResolvedValue({ items: [dearer] } as never);
  jest.useFakeTimers();
  const { root } = await act(async () => create(<OilStationDetail itemData={station} fuelName="0#" />));
  const price = () => root.findAll(({ props }) => props.price && props.unit)[0]?.props.price;
  expect(price()).toBe(6.8);
  AppEventEmitter.emit('foreground');
  await act(async () => jest.advanceTimersByTimeAsync(1000));
  expect(price()).toBe(7.1);
});
