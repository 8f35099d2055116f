import { randomUUID } from 'node:crypto';
import type {
  OilConsumeDetail,
  OilConsumeItem,
  OilTransferDetail,
  OilTransferItem,
  OwnOilCardItem,
  StationFuelItem,
} from '@/model/api';
import { difference, product, roundDecimal, sum } from '@/utils/decimal';
import { hoursFromNow } from '../dates';
import { digestOf } from '../payPasswords';
import { type Station, seedStations } from './stations';

export const OIL_PASSWORD = '135790';

/** Both lists hold the newest first. */
export interface OilCard extends OwnOilCardItem {
  topUps: (OilTransferItem & OilTransferDetail)[];
  payments: (OilConsumeItem & OilConsumeDetail)[];
}

/** A driver's cards, one for each company that pays into one; they share a password. */
export interface OilAccount {
  id: string;
  cards: OilCard[];
  /** The digest of the fuel password. */
  password?: string;
  /** The last check of the password was passed, and no payment has used that yet. */
  isVerified?: boolean;
  isUnfinished?: boolean;
}

/** What a card is to pay for, without the amount. */
export interface Purchase {
  card: OilCard;
  station: Station;
  fuel: StationFuelItem;
}

export const oilCard = (cardNum: string, agentName: string): OilCard => ({
  cardNum,
  agentName,
  balance: 0,
  topUps: [],
  payments: [],
});

export const oilAccount = (cards: OilCard[], password?: string): OilAccount => ({
  id: `oil-${cards[0]?.cardNum}`,
  cards,
  password: password && digestOf(password),
});

const serialAt = (time: string, card: OilCard) =>
  `${time.replace(/\D/g, '')}${String(card.topUps.length + card.payments.length + 1).padStart(4, '0')}`;

export function bookTopUp(card: OilCard, amount: number, tradeTime = hoursFromNow(0)) {
  card.balance = Number(sum(card.balance, amount));
  card.topUps.unshift({
    id: randomUUID(),
    order_Amount: 0,
    totalPrice: amount,
    transferAmount: amount,
    transferSerialNum: serialAt(tradeTime, card),
    depositWay_Text: '运费转油卡',
    outOfCardName: card.agentName,
    tradeTime,
    status_Text: '成功',
    afterBalance: card.balance,
  });
  return card;
}

export const chargeFor = ({ fuel }: Purchase, money: number) =>
  Number(roundDecimal(product(money, fuel.maincard_subcard_rate), 2));

/** Gives the payment's id. */
export function bookPayment(purchase: Purchase, money: number, time = hoursFromNow(0)) {
  const { card, station } = purchase;
  const [orderId, amount] = [randomUUID(), chargeFor(purchase, money)];
  card.balance = Number(difference(card.balance, amount));
  card.payments.unshift({
    orderId,
    amount,
    order_Amount: money,
    totalPrice: money,
    transferAmount: amount,
    transferSerialNum: serialAt(time, card),
    depositChannel_Text: '加油消费',
    stationName: station.stationName,
    fuelStation: station.stationName,
    orderTime: time,
    payTime: time,
    balance: card.balance,
  });
  return orderId;
}

export function seedOil() {
  const stations = seedStations();
  const used = bookTopUp(oilCard('8800370100012866', '山东鲁运物流有限公司'), 5000, hoursFromNow(-480));
  for (const [position, money] of [1200, 860.5, 1500].entries()) {
    const station = stations[position * 2];
    const fuel = station?.fuels[0];
    if (station && fuel) bookPayment({ card: used, station, fuel }, money, hoursFromNow(-400 + position * 117));
  }
  bookTopUp(used, 2400, hoursFromNow(-50));
  const second = bookTopUp(oilCard('8800370200047153', '青岛海晟供应链有限公司'), 800, hoursFromNow(-130));
  return {
    stations,
    /** By the driver's phone number, like the next two maps. */
    accounts: new Map([
      ['13800000001', oilAccount([used, second], OIL_PASSWORD)],
      ['13800000002', oilAccount([bookTopUp(oilCard('8800370900025407', '山东鲁运物流有限公司'), 1500)])],
    ]),
    preferredFuels: new Map<string, string>(),
    /** The payment code that was given out last and has not been used. */
    codes: new Map<string, Purchase & { picture: string }>(),
    /** Cards are charged and topped up, but nobody hears of it. */
    losesPushes: false,
  };
}
