import { action, actionBound, observable, observableRef } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { PagedQuery, type PagedRequest, PageSize } from 'orvik-app-basic-module/list';
import type { OilStationItem } from '@/model/api';
import { StationHighspeedTypeEnum, StationPaychannelEnum } from '@/model/BillEnums';
import { BillReview } from '@/net/services';
import type { SceneProps } from '@/shell/base/scenes';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { numberIs } from '@/utils/values';

/** The list ends after so many pages in a row without a station in service: the next one would be too far away. */
const MOST_IN_VAIN = 20;

export type FilterName = 'fuel_name' | 'stationHighspeedType' | 'stationPaychannelEnum';
type StationFilter = Record<FilterName, string>;

const isInService = ({ isStop, status }: OilStationItem) => numberIs(isStop, 0) && numberIs(status, 1);

const usualFilter = (fuelName: string): StationFilter => ({
  fuel_name: fuelName,
  stationHighspeedType: StationHighspeedTypeEnum.All,
  stationPaychannelEnum: StationPaychannelEnum.All,
});

/** The stations around the driver, and the filters that he has set. */
export class StationList extends PagedQuery<OilStationItem, StationFilter> {
  @observable accessor preferredFuel: string;
  /** The open filter, and the chip tapped in it. The choice takes effect only when the driver confirms it. */
  @observableRef accessor panel: { name: FilterName; choice: string } | undefined;
  /** The number of the platform's page that is loaded next. */
  private nextPage = 0;
  /** Where the driver was when he asked for the first page. */
  private place = unknownPlace;

  constructor({ defaultFuelName }: SceneProps<'OilStationList'>) {
    super({
      request: (asked) => this.findInService(asked),
      filter: usualFilter(defaultFuelName),
      keyOf: ({ stationId }) => stationId,
    });
    this.preferredFuel = defaultFuelName;
  }

  /** The choice that the driver has confirmed for a filter. */
  chosen(name: FilterName) {
    return this.filter[name] ?? usualFilter(this.preferredFuel)[name];
  }

  @action togglePanel(name: FilterName) {
    this.panel = this.panel?.name === name ? undefined : { name, choice: this.chosen(name) };
  }

  @actionBound closePanel() {
    this.panel = undefined;
  }

  @actionBound choose(choice: string) {
    this.panel &&= { ...this.panel, choice };
  }

  @actionBound confirm() {
    if (this.panel) this.narrow(this.panel.name, this.panel.choice);
  }

  @actionBound reset() {
    if (this.panel) this.narrow(this.panel.name, usualFilter(this.preferredFuel)[this.panel.name]);
  }

  @actionBound prefer(fuelName: string) {
    this.preferredFuel = fuelName;
    this.narrow('fuel_name', fuelName);
  }

  private narrow(name: FilterName, value: string) {
    this.closePanel();
    this.setFilter({ [name]: value });
  }

  /** The platform's pages also hold stations out of service. So one page of the list may take several requests. */
  private async findInService(asked: PagedRequest<StationFilter>) {
    const first = asked.skipCount === 0 ? 0 : this.nextPage;
    let items: OilStationItem[] = [];
    let page = first;
    let hasMore = true;
    while (hasMore && items.length === 0 && this.isAwaited(asked)) {
      const reply = await this.getStations(page++, asked);
      items = (reply.items ?? []).filter(isInService);
      hasMore = this.isFollowed(reply, page) && (items.length > 0 || page - first < MOST_IN_VAIN);
    }
    if (this.isAwaited(asked)) this.nextPage = page;
    return { items, hasMore };
  }

  private async getStations(page: number, { filter: { key: keyWords = '', ...filter } }: PagedRequest<StationFilter>) {
    if (page === 0) this.place = await ThreeRetry.knownPosition();
    const reply = await BillReview.getOilCardService().getStations({
      driverLongitude: this.place.longitude,
      driverLatitude: this.place.latitude,
      keyWords,
      ...filter,
      skipCount: page * PageSize.usual,
      maxResultCount: PageSize.usual,
    });
    if (!reply) throw new Failure('unanswered');
    return reply;
  }
}
