import { randomUUID } from 'node:crypto';
import encodeQR from 'qr';
import type { OilCardCarItem } from '@/model/api';
import { DriverServiceProxy } from '@/net/proxies/drivers';
import { OilCardServiceProxy, OilCardServiceServiceProxy } from '@/net/proxies/wallet';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { kilometresTo } from '../goods/distance';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { refused } from '../refusal';
import { accepted, accountOf, cardOf, declined, oilCardAnswers } from './cards';
import { charge } from './payments';
import { PAYMENT_CODE, type Station } from './stations';

const stationAnswers = answer(OilCardServiceProxy)({
  getStations: {
    needs: {
      'Condition.fuel_name': given,
      'Condition.stationHighspeedType': ['all', 'highSpeed', 'slowSpeed'],
      'Condition.stationPaychannelEnum': ['all', 'useQRCode', 'useCard'],
      ...paging,
    },
    reply({ state, query }) {
      const distanceTo = ({ lng, lat }: Station) =>
        kilometresTo(
          { deliveryLongitude: lng, deliveryLatitude: lat },
          query['Condition.DriverLongitude'],
          query['Condition.DriverLatitude'],
        );
      const id = query['Condition.si_id'];
      const stations = state.oil.stations
        .filter(({ stationId }) => !id || stationId === Number(id))
        .filter(({ stationName, address }) => holds(query['Condition.KeyWords'], stationName, address))
        .filter(({ fuels }) => holds(query['Condition.fuel_name'], ...fuels.map(({ fuel_name }) => fuel_name)))
        .filter(
          ({ isOnHighway }) => query['Condition.stationHighspeedType'] !== (isOnHighway ? 'slowSpeed' : 'highSpeed'),
        )
        .filter(
          ({ channel }) =>
            query['Condition.stationPaychannelEnum'] !== (channel === PAYMENT_CODE ? 'useCard' : 'useQRCode'),
        )
        .sort((one, other) => distanceTo(one) - distanceTo(other) || 0)
        .map((station) => {
          const kilometres = distanceTo(station);
          return { ...station, appDistanceStr: Number.isNaN(kilometres) ? '' : `${kilometres.toFixed(1)}km` };
        });
      return page(stations, query);
    },
  },
  driverConsume: {
    needs: { DriverId: given, si_id: given, car_no: given, OilCardNumber: given, fuel_no: given },
    reply(call) {
      const { state, driver, query } = call;
      demandOwn(driver, query.DriverId);
      const card = cardOf(call, query.OilCardNumber);
      const station = state.oil.stations.find(({ stationId }) => stationId === Number(query.si_id));
      const fuel = station?.fuels.find(({ fuel_no }) => String(fuel_no) === query.fuel_no);
      if (!station || !fuel || station.isStop) return declined('该油站暂不提供此油品');
      if (!vehiclesOf(driver).some(({ plateNumber }) => plateNumber === query.car_no)) return declined('车牌号不正确');

      if (station.channel === PAYMENT_CODE) {
        if (query.money) return declined('该油站仅支持付款码支付');
        const picture = encodeQR(randomUUID(), 'data-url', { scale: 8 });
        state.oil.codes.set(driver.phone, { card, station, fuel, picture });
        return { ...accepted, data: { refuel_img_url: picture } };
      }

      const account = accountOf(call);
      if (!account.isVerified) return declined('请先验证油卡密码');
      account.isVerified = false;
      if (!(Number(query.money) > 0)) return declined('加油金额必须大于0');
      charge(state, driver.phone, { card, station, fuel }, Number(query.money));
      return accepted;
    },
  },
});

export const oilAnswers = [
  oilCardAnswers,
  stationAnswers,
  answer(OilCardServiceServiceProxy)({
    getOilCardCarList: {
      needs: paging,
      reply: ({ driver, query }) =>
        page(
          vehiclesOf(driver).filter(({ plateNumber }) => holds(query['Condition.PlateNumber'], plateNumber)),
          query,
        ),
    },
  }),
  answer(DriverServiceProxy)({
    getDriverPreferFuel: {
      needs: { Id: given },
      reply({ state, driver, query }) {
        demandOwn(driver, query.Id);
        return { preferFuelName: state.oil.preferredFuels.get(driver.phone) ?? '' };
      },
    },
    updateDriverPreferFuel: {
      needs: { driverId: given, preferFuelName: given },
      reply({ state, driver, body }) {
        demandOwn(driver, body.driverId);
        state.oil.preferredFuels.set(driver.phone, body.preferFuelName);
        return { success: true };
      },
    },
  }),
];

function demandOwn(driver: Driver, id: string) {
  if (id !== roleId(driver)) throw refused('司机信息不正确');
}

/** A trailer takes no fuel; a vessel goes by its name. */
function vehiclesOf({ cars, ship }: Driver): OilCardCarItem[] {
  if (ship) {
    const { shipName = '', loadCapacity = 0 } = ship;
    return [{ plateNumber: shipName, plateType: '船舶', carType: '货船', carryCapacity: loadCapacity, color: '' }];
  }
  return cars
    .filter(({ isHead, auditState }) => isHead && auditState === 'audited')
    .map(({ plateNumber = '', plateType = '', carType = '', carryCapacity = 0, color = '' }) => ({
      plateNumber,
      plateType,
      carType,
      // The vehicle's record has kilograms.
      carryCapacity: Number(carryCapacity) / 1000,
      color,
    }));
}
