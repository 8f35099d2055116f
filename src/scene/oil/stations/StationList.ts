import { action, actionBound, observable, observableRef } from 'mobx';
import { BugsnagHelper } from 'orvik-app-basic-module';
import type { CommonListHandle, FetchRequest } from 'orvik-app-basic-module/list';
import type { OilStationItem } from '../../../model/api';
import { StationHighspeedTypeEnum, StationPaychannelEnum } from '../../../model/BillEnums';
import { BillReview } from '../../../net/services';
import type { SceneProps } from '../../../shell/base/scenes';

const PAGE_SIZE = 20;
/** Fewer rows might not fill the screen, and a list that cannot be scrolled asks for no further page. */
const SCREENFUL = 8;

export type FilterName = 'fuel_name' | 'stationHighspeedType' | 'stationPaychannelEnum';

const isInService = ({ isStop, status }: OilStationItem) => isStop === 0 && status === 1;

/** The stations around the driver, and what he narrows them by. */
export class StationList {
  @observable accessor preferredFuel: string;
  /** What the driver has confirmed. */
  @observableRef accessor filter: Record<FilterName, string>;
  /** The filter whose chips are shown, with the chip that is tapped. That counts only once it is confirmed. */
  @observableRef accessor panel: { name: FilterName; choice: string } | undefined;
  private keyWords = '';
  private list: CommonListHandle<OilStationItem> | null = null;
  /** The platform's page that follows the rows shown. */
  private nextPage = 0;
  private awaited: FetchRequest<OilStationItem> | undefined;

  constructor(private readonly around: SceneProps<'OilStationList'>) {
    this.preferredFuel = around.defaultFuelName;
    this.filter = this.usualFilter;
  }

  readonly listProps = {
    ref: (list: CommonListHandle<OilStationItem> | null) => {
      this.list = list;
    },
    onFetch: (request: FetchRequest<OilStationItem>) => void this.fetch(request),
  };

  readonly search = (keyWords: string) => {
    this.keyWords = keyWords;
    this.list?.onRefresh();
  };

  @action togglePanel(name: FilterName) {
    this.panel = this.panel?.name === name ? undefined : { name, choice: this.filter[name] };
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
    if (this.panel) this.narrow(this.panel.name, this.usualFilter[this.panel.name]);
  }

  @actionBound prefer(fuelName: string) {
    this.preferredFuel = fuelName;
    this.narrow('fuel_name', fuelName);
  }

  /** The page has gone: nothing more is fetched. */
  close() {
    this.awaited = undefined;
  }

  private get usualFilter() {
    return {
      fuel_name: this.preferredFuel,
      stationHighspeedType: StationHighspeedTypeEnum.All,
      stationPaychannelEnum: StationPaychannelEnum.All,
    };
  }

  private narrow(name: FilterName, value: string) {
    this.filter = { ...this.filter, [name]: value };
    this.closePanel();
    this.list?.scrollToFrist();
    this.list?.onRefresh();
  }

  /** Stations out of service fill the platform's pages too, so one page of the list may take several of those. */
  private async fetch(request: FetchRequest<OilStationItem>) {
    this.awaited = request;
    const rows: OilStationItem[] = [];
    let page = request.page === 0 ? 0 : this.nextPage;
    let isLast = false;
    try {
      while (this.awaited === request && !isLast && rows.length < SCREENFUL) {
        const items = await this.getStations(page);
        rows.push(...items.filter(isInService));
        isLast = items.length < PAGE_SIZE;
        page++;
      }
    } catch (reason) {
      if (reason instanceof Error) BugsnagHelper.notify(reason);
      if (rows.length === 0) return request.failureCallback();
    }
    if (this.awaited !== request) return;
    this.nextPage = page;
    // The list takes a page that is shorter than its size for the last one.
    request.successCallback(rows, isLast ? rows.length + 1 : rows.length);
  }

  private async getStations(page: number) {
    const reply = await BillReview.getOilCardService().getStations({
      driverLongitude: this.around.longitude,
      driverLatitude: this.around.latitude,
      keyWords: this.keyWords,
      ...this.filter,
      skipCount: page * PAGE_SIZE,
      maxResultCount: PAGE_SIZE,
    });
    if (!reply) throw [];
    return reply.items ?? [];
  }
}
