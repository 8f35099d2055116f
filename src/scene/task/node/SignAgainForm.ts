import { computed, observable, observableRef } from 'mobx';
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

const untouched = {
  arriveLoadingPointTime: '',
  addTime: '',
  arriveStationTime: '',
  removeTime: '',
  driverDeliveryTime: '',
  addWeight: '',
  removeWeight: '',
  loadRemark: '',
  xieRemark: '',
  signCode: '',
};

/** All node records of a waybill whose receipt was sent back. They are posted together, and replace the platform's. */
export class SignAgainForm {
  /** As it is recorded. The driver's own entries lie above it. */
  private readonly known = observable({ ...untouched });
  @observable accessor isShowDeliveryTime = false;
  @observable accessor refusal = '';
  @observableRef private accessor requirements: PoundPicSetting = {};
  readonly photos: Readonly<Record<PhotoStage, NodePhotos>>;
  private transportList: readonly TransportNodeRecord[] = [];
  /** The newest record of each node: a loading that was sent back may have left an earlier one. */
  private readonly edited: { [Stage in PhotoStage]?: TransportNodeRecord } = {};
  readonly records = new NeededRecord(() => this.ask(), {
    // What is sent takes their place. A waybill may have none.
    isUsable: ([transportList]) => Array.isArray(transportList),
    apply: ([transportList, receipt, requirements, isShowDeliveryTime]) => {
      this.showNodes(transportList);
      this.showReceipt(receipt ?? {});
      this.requirements = requirements ?? {};
      this.isShowDeliveryTime = isShowDeliveryTime === true;
    },
  });

  static async of(host: NodeHost) {
    return new SignAgainForm(host, await NodeDraft.of(host.waybill, host.node));
  }

  private constructor(
    readonly host: NodeHost,
    private readonly draft: NodeDraft<typeof untouched>,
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
    return { ...this.known, ...this.draft.fields };
  }

  /** Nothing for a node whose photos are not shown. They go back as they were read; without a record none would go. */
  photoRuleOf(stage: PhotoStage) {
    const { sheet, requirement } = stages[stage];
    const isSkipped =
      !this.edited[stage] ||
      (stage === 'loadable' && !settings.isOpenGoingLoadNode) ||
      (stage === 'arrived' && !settings.isOpenArrivedNode);
    const requirePic = this.requirements[requirement];
    return isSkipped || numberIs(requirePic, NO_PHOTO) ? undefined : ruleOf(requirePic, sheet);
  }

  /** An arrival moves with the loading or signing that follows it. */
  change(name: string, text: string) {
    this.draft.change({
      [name]: text,
      ...(name === 'addTime' && { arriveLoadingPointTime: minuteBefore(text) }),
      ...(name === 'removeTime' && { arriveStationTime: minuteBefore(text) }),
    });
  }

  close() {
    const { waybill } = this.host;
    // A new signing that may have arrived he has not given up.
    if (!submissionOf(waybill).isInDoubt) this.draft.giveUpEdits(waybill);
  }

  submit() {
    void submissionOf(this.host.waybill).submit({
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      post: () => (this.isComplete() ? this.post() : undefined),
      deleteRemoved: () => NodePhotos.deleteRemoved(...Object.values(this.photos)),
      whenRecorded: () => this.draft.discard(),
    });
  }

  private ask() {
    const { waybill } = this.host;
    const consignments = BillReview.getConsignmentService();
    return Promise.all([
      consignments.getTransportInfo(waybill.id),
      BillReview.getReceiptService().getDetail(waybill.id),
      consignments.getPoundPicRequireSetting().catch(Failure.tell),
      needsDeliveryTime(waybill),
    ]);
  }

  private showNodes(entries: readonly TransportNode[]) {
    this.transportList = entries.map(recordOf);
    for (const stage of Object.keys(stages) as PhotoStage[]) {
      const records = this.recordsOf(stage).sort((one, other) => timeOf(one) - timeOf(other));
      const newest = records.pop();
      for (const { attachs } of records) this.photos[stage].borrow(attachs);
      this.edited[stage] = newest;
      if (!newest) continue;
      this.photos[stage].handIn(newest.attachs);
      this.known[stages[stage].time] = newest.transportTime;
      if (stage === 'onRoad') this.known.loadRemark = newest.remark;
      if (stage === 'acceptance') this.known.xieRemark = newest.remark;
    }
  }

  private recordsOf(stage: PhotoStage) {
    return this.transportList.filter(({ node }) => node === stage);
  }

  /** The receipt knows only the whole quantity, of which each of several records has its own part. */
  private quantityOf(stage: PhotoStage, whole: Num | undefined) {
    const record = this.edited[stage];
    return textOf(record && this.recordsOf(stage).length > 1 ? this.partOf(record) : whole);
  }

  private partOf({ tonNumber, unitAmount }: TransportNodeRecord) {
    return this.host.waybill.unitType === 'cube' ? tonNumber : unitAmount;
  }

  /**
   * Nothing for what he has left as it was: of pieces the platform may know the tonnes, and the client does not. But a
   * record may lack them.
   */
  private amountsAt(stage: PhotoStage, quantity: string) {
    const record = this.edited[stage];
    const isAsRecorded = record?.tonNumber && Number(quantity) === Number(this.partOf(record));
    return isAsRecorded ? {} : amountsOf(quantity, this.host.waybill);
  }

  private showReceipt(receipt: Partial<ReceiptDetail>) {
    const { refusedReason, shipperRemark, carrierRemark } = receipt;
    const remark = this.host.waybill.isShipperDirected ? shipperRemark : carrierRemark;
    this.refusal = refusedReason ? refusedReason + (remark ?? '') : '';
    Object.assign(this.known, {
      addWeight: this.quantityOf('onRoad', receipt.showLoadingAmount),
      removeWeight: this.quantityOf('acceptance', receipt.showAcceptanceAmount),
      signCode: textOf(receipt.acceptanceCode),
      driverDeliveryTime: formatDate(receipt.driverDeliveryTime, DateFormat.minute),
    });
  }

  private isComplete() {
    const { addWeight, removeWeight, addTime, removeTime, driverDeliveryTime, signCode } = this.values;
    const { known } = this;
    const { waybill } = this.host;
    const { ReSignModifyTime, isShowSignCode, isMustSignCode } = settings;
    const photoFaults = (Object.keys(stages) as PhotoStage[]).map((stage) => {
      const rule = this.photoRuleOf(stage);
      return rule && this.photos[stage].faultBy(rule);
    });
    const isFilledIn = passes(
      ...photoFaults,
      quantityFault('unloaded', removeWeight, waybill, known.removeWeight),
      quantityFault('loaded', addWeight, waybill, known.addWeight),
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
    const transportList = this.transportList.map((record) => {
      const { node } = record;
      if (!isStage(node) || record !== this.edited[node]) return record;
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
