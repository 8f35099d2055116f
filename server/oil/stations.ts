import type { OilStationItem, StationFuelItem } from '@/model/api';
import { difference, product, roundDecimal } from '@/utils/decimal';

export interface Station extends Omit<OilStationItem, 'appDistanceStr'> {
  stationId: number;
  isOnHighway: boolean;
  fuels: StationFuelItem[];
}

export const PAYMENT_CODE = '0';

/** In yuan a litre. */
const guidePrices = { '0#': 7.18, '-10#': 7.61, '92#': 7.52, '95#': 8.07, LNG: 4.65 };

type FuelName = keyof typeof guidePrices;

export function fuel(fuel_name: FuelName, rate = 0.97, rebate = 0.2): StationFuelItem {
  const guide = guidePrices[fuel_name];
  const price = difference(guide, rebate);
  const paid = roundDecimal(product(price, rate), 2, true);
  return {
    fuel_no: 101 + Object.keys(guidePrices).indexOf(fuel_name),
    fuel_name,
    fmt_price: price,
    fmt_price_after_rate: paid,
    fmt_guide_price: guide,
    fmt_is_discount_after_rate: difference(guide, paid),
    maincard_subcard_rate: rate,
  };
}

export const station = (stationId: number, changes: Partial<Station> = {}): Station => ({
  stationId,
  stationName: `鲁运能源第${stationId}加油站`,
  address: '山东省济南市历城区工业北路188号',
  logo: '',
  isStop: 0,
  status: 1,
  fuels: [fuel('0#'), fuel('92#')],
  lng: 117.1,
  lat: 36.72,
  open_time: '00:00-24:00',
  h_ids: [],
  channel: '1',
  isOnHighway: false,
  ...changes,
});

const brands = ['鲁运能源', '齐泰石化', '海岱油气'];

const places = [
  ['工业北路', '济南市历城区工业北路188号'],
  ['济南东服务区', '青银高速济南东服务区北区'],
  ['郭店', '济南市历城区郭店街道102省道旁'],
  ['章丘服务区', '青银高速章丘服务区南区'],
  ['遥墙物流园', '济南市历城区机场路与温泉路交叉口'],
  ['党家庄', '济南市市中区党家街道104国道西侧'],
  ['泰安服务区', '京台高速泰安服务区东区'],
  ['齐河开发区', '德州市齐河县308国道与名嘉东路交叉口'],
  ['邹平长山', '滨州市邹平市长山镇309国道北侧'],
] as const;

const ranges: FuelName[][] = [
  ['0#', '-10#', '92#', '95#'],
  ['0#', '-10#', '92#'],
  ['0#', 'LNG'],
  ['0#', '92#', '95#'],
];

/** More than a page of them, some out of service. */
export const seedStations = () =>
  brands.flatMap((brand, round) =>
    places.map(([name, address], place) => {
      const number = round * places.length + place;
      const isOnHighway = name.endsWith('服务区');
      return station(1001 + number, {
        stationName: `${brand}${name}加油站`,
        address: `山东省${address}${['', '以北3公里', '以北7公里'][round]}`,
        isOnHighway,
        isStop: number % 11 === 7 ? 1 : 0,
        channel: number % 2 ? PAYMENT_CODE : '1',
        fuels: (ranges[number % ranges.length] ?? []).map((one) =>
          fuel(one, [0.97, 0.985, 0.96][round], (number % 4) / 10),
        ),
        lng: 117.05 + place * 0.06 + round * 0.02,
        lat: 36.7 + round * 0.03,
        open_time: isOnHighway || place % 2 === 0 ? '00:00-24:00' : '06:00-22:00',
        h_ids: isOnHighway ? ['高速油站', '司机之家', '免费热水'] : ['大车可进', '便利店'],
      });
    }),
  );
