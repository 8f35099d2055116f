import { Failure } from 'orvik-app-basic-module';
import { type PagedRequest, PageSize } from 'orvik-app-basic-module/list';
import type {
  ConsignmentDetail,
  FindGoodsOrderTypeEnum,
  IsOnlyShowOrderEnum,
  PagedResult,
  ScrambleOrder,
} from '@/model/api';
import { RequestQueue } from '@/net/RequestQueue';
import { BillReview } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { KeyedCache } from '@/shell/base/KeyedCache';
import { session } from '@/shell/base/session';
import { AuthStateStore } from '@/stores/certification/certification';
import type { Place } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { BadgeCounter } from '@/stores/notices/BadgeCounter';
import { cleanKeyword } from '@/utils/cleanInput';
import { findOnRoadTask } from './runningWaybill';

export interface GoodsFilter {
  sourceType: IsOnlyShowOrderEnum;
  /** The operator's until the driver has chosen one. */
  orderType: FindGoodsOrderTypeEnum;
}

const FIRST_PAGE_LIFETIME = 10_000;

/** The lists of the receipt and task tabs. Each is the `request` of a `PagedQuery`. */
class Entrusts {
  private readonly offered = new KeyedCache<PagedResult<ConsignmentDetail>>(FIRST_PAGE_LIFETIME);
  private readonly finished = new KeyedCache<PagedResult<ConsignmentDetail>>(FIRST_PAGE_LIFETIME);
  private readonly goods = new KeyedCache<PagedResult<ScrambleOrder>>(FIRST_PAGE_LIFETIME);

  readonly findOnRoadTask = findOnRoadTask;

  /** Waybills that a carrier has assigned to the driver, and that wait for his answer. */
  readonly waitAccept = (asked: PagedRequest) =>
    fromHere((place) =>
      cached(this.offered, asked, place, () => waybills('waitAccept', asked, place, BadgeCounter.setReceiptPageCount)),
    );

  /** Waybills that the driver has taken. They change with every node, so they are never cached. */
  readonly onRoad = (asked: PagedRequest) =>
    fromHere((place) => waybills('onRoad', asked, place, BadgeCounter.setTaskPageCount));

  /** Waybills that have been signed for. */
  readonly acceptance = (asked: PagedRequest) =>
    fromHere((place) => cached(this.finished, asked, place, () => waybills('acceptance', asked, place)));

  /** The waybills for which the driver can still claim expenses. */
  readonly reimbursable = (asked: PagedRequest) =>
    fromHere((place) => waybills('acceptance', asked, place, undefined, true));

  /** Published goods. Guests see them too. */
  readonly scramble = (asked: PagedRequest<GoodsFilter>, position?: Promise<Place>) => {
    const { filter, startTime, endTime, skipCount, maxResultCount } = asked;
    const condition = {
      queryKey: cleanKeyword(filter.key),
      vehiclesType: AuthStateStore.isDriverRole ? 'cargoTruck' : 'cargoVessel',
      isOnlyShow: filter.sourceType,
      orderType: filter.orderType,
      isFromAgentCarrier: false,
      timeStart: startTime,
      timeEnd: endTime,
    };
    return fromHere((place) => {
      const { longitude: driverLongitude, latitude: driverLatitude } = place;
      const query = { driverLongitude, driverLatitude, ...condition, skipCount, maxResultCount };
      const request = () => queued(() => BillReview.getScrambleService().getScrambleList(query));
      return cached(this.goods, asked, place, request, condition);
    }, position);
  };

  /**
   * To be called when goods or a waybill have changed, or may have: the next first pages then come from the platform.
   */
  readonly clearCache = () => {
    for (const cache of [this.offered, this.finished, this.goods]) cache.clear();
  };
}

/** Loads the first page of a list that is yet to be drawn. The list then finds the request in the cache. */
export function prefetchFirstPage<Filter>(
  request: (asked: PagedRequest<Filter>) => Promise<unknown>,
  asked: Pick<PagedRequest<Filter>, 'filter' | 'startTime' | 'endTime'>,
) {
  const firstPage = { skipCount: 0, maxResultCount: PageSize.short, isManualOperation: false };
  inBackground(request({ ...firstPage, ...asked }), () => {});
}

/**
 * Caches the first page, so that a change of tabs costs no data. A pull to refresh, a search and a further page always
 * ask the platform, and clear the cache.
 */
function cached<Page>(
  cache: KeyedCache<Page>,
  { isManualOperation, skipCount, filter }: PagedRequest,
  { longitude, latitude }: Place,
  request: () => Promise<Page>,
  key = {},
) {
  // Rounded to a kilometre: if the position only wavers, the platform has nothing new.
  if (!isManualOperation && skipCount === 0 && !filter.key)
    return cache.get({ ...key, place: [longitude?.toFixed(2), latitude?.toFixed(2)] }, request);
  cache.clear();
  return request();
}

async function waybills(
  consignmentStatus: 'waitAccept' | 'onRoad' | 'acceptance',
  { filter, skipCount, maxResultCount }: PagedRequest,
  { longitude, latitude }: Place,
  setBadge?: (count?: number) => void,
  isSearchSubmitExpense = false,
) {
  const page = await queued(() =>
    BillReview.getConsignmentService().getListOfDriver({
      consignmentStatus,
      queryKey: filter.key,
      latitude,
      longitude,
      isRunningOnly: false,
      isSearchSubmitExpense,
      skipCount,
      maxResultCount,
    }),
  );
  // The total of a search is the number of its hits.
  if (page && !filter.key) setBadge?.(page.totalCount);
  return page;
}

/**
 * The platform measures the distances on the cards from the driver's position. It is rounded to a hundred metres, so
 * that the request's address stays the same: a browser sends a preflight request before each new one.
 */
async function fromHere<Page>(request: (place: Place) => Promise<Page>, position = ThreeRetry.knownPosition()) {
  const place = await session.during(position);
  return request({ ...place, longitude: rounded(place.longitude), latitude: rounded(place.latitude) });
}

const rounded = (degrees?: number) => degrees && Number(degrees.toFixed(3));

const queued = <Page>(request: () => Promise<Page>) => session.during(RequestQueue.addRequest(request));

export const EntrustStore = new Entrusts();

for (const change of ['newMessage', 'PerformTasks', 'moneyMoved', 'refreshDriver', 'foreground'] as const)
  AppEventEmitter.addListener(change, EntrustStore.clearCache);

session.register({
  reset: () => {
    // Requests that still wait would be sent without a token, and throw the next user onto the login screen.
    RequestQueue.dropWaiting(new Failure('dropped'));
    BadgeCounter.setReceiptPageCount();
    BadgeCounter.setTaskPageCount();
  },
});
