import { runInAction } from 'mobx';
import { act } from 'react';
import { create } from 'react-test-renderer';
import { Plate } from '@/components/vehicle/Plate';
import { DriverAuthStore } from '@/stores/certification/certification';
import { CarrierCard } from './CarrierCard';
import type { ConsignmentCardData } from './data/consignmentCards';

beforeAll(() => runInAction(() => Object.assign(DriverAuthStore, { record: { id: 'he' } })));

test.each<[ConsignmentCardData, string[]]>([
  [{ driverId: 'he', plateNumber: '鲁A8K356' }, []],
  [{ driverId: 'another', plateNumber: '鲁A8K356' }, ['鲁A8K356']],
  [{ driverId: 'he', plateNumber: '413826157', vehiclesType: 'cargoVessel' }, ['413826157']],
  [{ vehiclesType: 'cargoVessel' }, []],
])('a card names what carries the goods where its driver may have several: %j', async (item, plates) => {
  const card = await act(async () => create(<CarrierCard item={item} />));
  expect(card.root.findAllByType(Plate).map(({ props }) => props.plateNumber)).toEqual(plates);
});
