import { computed } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { DateFormat, formatDate, partsOf, readDate } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import type { Num, PoundPicSetting, ReceiptDetail, TransportNode, TransportNodeRecord } from '@/model/api';
import { BillReview } from '@/net/services';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { Regular } from '@/shell/settings/Regular';
import { settings } from '@/shell/settings/settings';
import { NO_PHOTO, ruleOf } from '@/stores/waybill/nodes';
import { numberIs } from '@/utils/values';
import { amountsOf, type PhotoStage, passes, quantityFault } from './checks';
import { textOf } from './formRows';
import { NodeDraft } from './NodeDraft';
import type { NodeHost } from './NodeHost';
import { NodePhotos } from './NodePhotos';
import { submissionOf } from './NodeSubmission';
import { needsDeliveryTime } from './needsDeliveryTime';
import { signAgainPost } from './nodePosts';

const stages = {
  loadable: { sheet: 'arriveLoading', requirement: 'requireGoingLoadPoundPic', time: 'arriveLoadingPointTime' },
  onRoad: { sheet: 'loading', requirement: 'requireLoadPoundPic', time: 'addTime' },
  arrived: { sheet: 'arriveStation', requirement: 'requireArrivedPoundPic', time: 'arriveStationTime' },
  acceptance: { sheet: 'sign', requirement: 'requireUnLoadPoundPic', time: 'removeTime' },
} as const;

const isStage = (node: string): node is PhotoStage => Object.hasOwn(stages, node);

type Field =
  | 'arriveLoadingPointTime'
  | 'addTime'
  | 'arriveStationTime'
  | 'removeTime'
  | 'driverDeliveryTime'
  | 'addWeight'
  | 'removeWeight'
  | 'loadRemark'
  | 'xieRemark'
  | 'signCode';

interface Records {
  nodes: readonly TransportNodeRecord[] | undefined;
  receipt: ReceiptDetail | undefined;
  /** The photos that the operator wants. */
  requirements: PoundPicSetting | undefined;
  /** Whether the shipper wants to know when the truck has left the factory. */
  isShowDeliveryTime: boolean | undefined;
}

/** All node records of a waybill whose receipt was sent back. They are posted together, and replace the platform's. */
export class SignAgainForm {
  readonly photos: Readonly<Record<PhotoStage, NodePhotos>>;
  readonly records = new NeededRecord(() => this.ask(), {
    // The post replaces all records of the waybill, so they must have been loaded. A waybill may have none.
    isUsable: ({ nodes }) => nodes !== undefined,
    apply: () => this.showPhotos(),
  });

  static async of(host: NodeHost) {
    return new SignAgainForm(host, await NodeDraft.of(host.waybill, host.node));
  }

  private constructor(
    readonly host: NodeHost,
    private readonly draft: NodeDraft<Record<Field, string>>,
  ) {
    const photosOf = (stage: PhotoStage) => draft.photosOf({ waybill: host.waybill, stage });
    this.photos = {
      loadable: photosOf('loadable'),
      onRoad: photosOf('onRoad'),
      arrived: photosOf('arrived'),
      acceptance: photosOf('acceptance'),
    };
  }

  @computed get values() {
    return { ...this.recorded, ...this.draft.fields };
  }

  get isShowDeliveryTime() {
    return this.records.value?.isShowDeliveryTime === true;
  }

  get refusal() {
    const { refusedReason, shipperRemark, carrierRemark } = this.receipt;
    const remark = this.host.waybill.isShipperDirected ? shipperRemark : carrierRemark;
    return refusedReason ? refusedReason + (remark ?? '') : '';
  }

  /**
   * Nothing for a node whose photos are not shown: they are sent back as they were read. If a node has no record, no
   * photo can be sent for it.
   */
  photoRuleOf(stage: PhotoStage) {
    const { sheet, requirement } = stages[stage];
    const isSkipped =
      !this.newestOf(stage) ||
      (stage === 'loadable' && !settings.isOpenGoingLoadNode) ||
      (stage === 'arrived' && !settings.isOpenArrivedNode);
    const requirePic = this.records.value?.requirements?.[requirement];
    return isSkipped || numberIs(requirePic, NO_PHOTO) ? undefined : ruleOf(requirePic, sheet);
  }

  /**
   * If the driver changes the time of a loading or a signing, the arrival before it gets the time one minute earlier.
   */
  change(name: string, text: string) {
    this.draft.change({
      [name]: text,
      ...(name === 'addTime' && { arriveLoadingPointTime: minuteBefore(text) }),
      ...(name === 'removeTime' && { arriveStationTime: minuteBefore(text) }),
    });
  }

  close() {
    const { waybill } = this.host;
    // If the answer to a new signing was lost, the platform may have it, and the driver has not given up his changes.
    if (!submissionOf(waybill).isInDoubt) this.draft.giveUpEdits(waybill);
  }

  submit() {
    void submissionOf(this.host.waybill).submit({
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      post: async () => {
        if (!this.isComplete()) return undefined;
        await this.records.renew();
        return this.post();
      },
      deleteRemoved: () => NodePhotos.deleteRemoved(...Object.values(this.photos)),
      whenRecorded: () => this.draft.discard(),
    });
  }

  private async ask(): Promise<Records> {
    const { waybill } = this.host;
    const consignments = BillReview.getConsignmentService();
    // This runs again before the post. By then it is known what the driver has to fill in, so that is not asked again.
    const shown = this.records.value;
    const [entries, receipt, requirements, isShowDeliveryTime] = await Promise.all([
      consignments.getTransportInfo(waybill.id),
      BillReview.getReceiptService().getDetail(waybill.id),
      shown ? shown.requirements : consignments.getPoundPicRequireSetting().catch(Failure.tell),
      shown ? shown.isShowDeliveryTime : needsDeliveryTime(waybill),
    ]);
    const nodes = Array.isArray(entries) ? entries.map(recordOf) : undefined;
    return { nodes, receipt: receipt ?? shown?.receipt, requirements, isShowDeliveryTime };
  }

  private showPhotos() {
    for (const stage of Object.keys(stages) as PhotoStage[]) {
      const records = this.recordsOf(stage);
      this.photos[stage].handIn(records.pop()?.attachs);
      for (const { attachs } of records) this.photos[stage].borrow(attachs);
    }
  }

  private get nodes() {
    return this.records.value?.nodes ?? [];
  }

  private get receipt(): Partial<ReceiptDetail> {
    return this.records.value?.receipt ?? {};
  }

  /** The values that the platform has. The driver's own entries take their place. */
  @computed private get recorded(): Record<Field, string> {
    const [loading, signing] = [this.newestOf('onRoad'), this.newestOf('acceptance')];
    const { showLoadingAmount, showAcceptanceAmount, acceptanceCode, driverDeliveryTime } = this.receipt;
    return {
      arriveLoadingPointTime: textOf(this.newestOf('loadable')?.transportTime),
      addTime: textOf(loading?.transportTime),
      arriveStationTime: textOf(this.newestOf('arrived')?.transportTime),
      removeTime: textOf(signing?.transportTime),
      driverDeliveryTime: formatDate(driverDeliveryTime, DateFormat.minute),
      addWeight: this.quantityOf('onRoad', showLoadingAmount),
      removeWeight: this.quantityOf('acceptance', showAcceptanceAmount),
      loadRemark: textOf(loading?.remark),
      xieRemark: textOf(signing?.remark),
      signCode: textOf(acceptanceCode),
    };
  }

  /** The records of one stage, the oldest first. There may be several, such as after a loading that was sent back. */
  private recordsOf(stage: PhotoStage) {
    return this.nodes.filter(({ node }) => node === stage).sort((one, other) => timeOf(one) - timeOf(other));
  }

  private newestOf(stage: PhotoStage) {
    return this.recordsOf(stage).at(-1);
  }

  /** The receipt has only the whole quantity. If a stage has several records, each has its own part of it. */
  private quantityOf(stage: PhotoStage, whole: Num | undefined) {
    const newest = this.newestOf(stage);
    return textOf(newest && this.recordsOf(stage).length > 1 ? this.partOf(newest) : whole);
  }

  private partOf({ tonNumber, unitAmount }: TransportNodeRecord) {
    return this.host.waybill.unitType === 'cube' ? tonNumber : unitAmount;
  }

  /**
   * Nothing if the driver has not changed the quantity: for goods counted in pieces the platform may know the tonnes,
   * and the client does not. Only a record without tonnes gets them all the same.
   */
  private amountsAt(stage: PhotoStage, quantity: string) {
    const record = this.newestOf(stage);
    const isAsRecorded = record?.tonNumber && Number(quantity) === Number(this.partOf(record));
    return isAsRecorded ? {} : amountsOf(quantity, this.host.waybill);
  }

  private isComplete() {
    const { addWeight, removeWeight, addTime, removeTime, driverDeliveryTime, signCode } = this.values;
    const { recorded } = this;
    const { waybill } = this.host;
    const { ReSignModifyTime, isShowSignCode, isMustSignCode } = settings;
    const photoFaults = (Object.keys(stages) as PhotoStage[]).map((stage) => {
      const rule = this.photoRuleOf(stage);
      return rule && this.photos[stage].faultBy(rule);
    });
    const isFilledIn = passes(
      ...photoFaults,
      quantityFault('unloaded', removeWeight, waybill, recorded.removeWeight),
      quantityFault('loaded', addWeight, waybill, recorded.addWeight),
      ReSignModifyTime && !addTime && t('labels.chooseLoadingTime' /* 请选择装车时间 */),
      this.isShowDeliveryTime && !driverDeliveryTime && t('appDriverHint:toast.selectExitTime' /* 请选择出厂时间 */),
      isShowSignCode && isMustSignCode && !signCode && t('appDriverHint:toast.inputSignCode' /* 请输入签收单号 */),
      ReSignModifyTime && !removeTime && t('labels.chooseSignTime' /* 请选择签收时间 */),
    );
    return isFilledIn && (!isShowSignCode || !signCode || Regular.signCode(signCode));
  }

  private post() {
    const { waybill } = this.host;
    const { values } = this;
    const weighings: Partial<Record<PhotoStage, Partial<TransportNodeRecord>>> = {
      onRoad: { ...this.amountsAt('onRoad', values.addWeight), remark: values.loadRemark },
      acceptance: { ...this.amountsAt('acceptance', values.removeWeight), remark: values.xieRemark },
    };
    const transportList = this.nodes.map((record) => {
      const { node } = record;
      if (!isStage(node) || record !== this.newestOf(node)) return record;
      const transportTime = values[stages[node].time];
      return { ...record, ...weighings[node], attachs: this.photos[node].attachs, transportTime };
    });
    const { signCode: acceptanceCode, driverDeliveryTime } = values;
    return signAgainPost(waybill, { acceptanceCode, transportList, driverDeliveryTime });
  }
}

const recordOf = (entry: TransportNode): TransportNodeRecord => ({
  node: entry.node || 'none',
  transportTime: entry.transportTime ?? '',
  tonNumber: entry.tonNumber ?? 0,
  unitAmount: entry.unitAmount ?? 0,
  attachs: entry.attachs ?? '',
  comment: '',
  serialNumber: entry.serialNumber,
  remark: entry.remark ?? '',
});

const timeOf = ({ transportTime }: TransportNodeRecord) => readDate(transportTime)?.getTime() ?? 0;

function minuteBefore(time: string) {
  const date = readDate(time);
  return date ? textOf(partsOf(new Date(date.getTime() - 60_000))) : '';
}
