import { act } from 'react';
import { create } from 'react-test-renderer';
import type { OilStationItem, OwnOilCardItem, StationFuelItem } from '@/model/api';
import { HubConnector } from '@/net/HubConnector';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { OilCardChooserRow } from './CardChooser';
import CoBrandedCardRefueling from './CoBrandedCardRefueling';

test('who pays with the eleventh of his cards reads what is left on it', async () => {
  jest.spyOn(HubConnector, 'ensure').mockReturnValue();
  const cardWith = (balance: number): OwnOilCardItem => ({ cardNum: 'eleventh', agentName: '', balance });
  const others = Array.from({ length: 10 }, (_, place) => ({ ...cardWith(0), cardNum: `card ${place}` }));
  const ask = jest.spyOn(BillReview.getOilCardService(), 'getOwnOilCardList');
  ask.mockImplementation(async ({ maxResultCount }) => ({
    items: [...others, cardWith(500)].slice(0, Number(maxResultCount)),
    totalCount: 11,
  }));
  jest.useFakeTimers();
  const order = { itemData: {} as OilStationItem, selectFuel: {} as StationFuelItem, carNumber: '' };
  const page = <CoBrandedCardRefueling {...order} defaultOilCard={cardWith(1000)} />;
  const { root } = await act(async () => create(page));
  AppEventEmitter.emit('oilPayment', { state: 'paid', orderId: 'order' });
  await act(async () => jest.advanceTimersByTimeAsync(1000));
  expect(root.findByType(OilCardChooserRow).props.card.balance).toBe(500);
});
