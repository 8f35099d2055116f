import { computed, observable, observableRef, runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { isNotSet } from 'orvik-app-basic-module/dates';
import { TickStatus } from '@/components/waybill/documentTick';
import { t } from '@/i18n/I18nManager';
import type { HasDriverAgreementResult, LoadNodeRecord } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { EtcDeclaration } from '@/stores/waybill/EtcDeclaration';
import { photoRule } from '@/stores/waybill/nodes';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { amountsOf, passes, quantityFault } from './checks';
import { NodeDraft } from './NodeDraft';
import type { NodeHost } from './NodeHost';
import { NodePhotos } from './NodePhotos';
import { submissionOf } from './NodeSubmission';
import { needsDeliveryTime } from './needsDeliveryTime';
import { correctionPost, loadAgainPost, loadPost, viaLoadPost } from './nodePosts';
import { SheetQuantity } from './SheetQuantity';

/** A correction changes the loading that is recorded already. */
export type LoadingMode = 'load' | 'loadAgain' | 'viaLoad' | 'correction';

interface LoadData {
  truckWeight: string;
  remarks: string;
  driverDeliveryTime: string;
  transportContractStatus: TickStatus;
  ownerDeclarationStatus: TickStatus;
  safetyNoticeStatus: TickStatus;
  etcStatus: '0' | '1';
}

/** One loading of one waybill. It outlives its sheet, which has to close for every document that the driver reads. */
export class LoadingForm {
  @observable accessor isShowDeliveryTime = false;
  @observableRef private accessor ownerStatement: HasDriverAgreementResult | undefined;
  readonly photos: NodePhotos;
  readonly quantity: SheetQuantity;
  private readonly etc = new EtcDeclaration();
  private questions: Promise<unknown> = Promise.resolve();
  /** What a correction begins with. */
  private readonly record = new NeededRecord(
    () => BillReview.getConsignmentService().getConsignmentTransport({ id: this.waybill.id, processStatus: 'onRoad' }),
    { apply: (record) => this.showRecord(record), isUsable: (record) => Boolean(record?.id) },
  );

  static async of(host: NodeHost, mode: LoadingMode) {
    return new LoadingForm(host, mode, await NodeDraft.of(host.waybill, mode));
  }

  private constructor(
    readonly host: NodeHost,
    readonly mode: LoadingMode,
    readonly draft: NodeDraft<LoadData>,
  ) {
    this.photos = draft.photosOf({ waybill: host.waybill, stage: 'onRoad' });
    this.quantity = new SheetQuantity(host.waybill, this.photos);
  }

  get waybill() {
    return this.host.waybill;
  }

  @computed get values(): LoadData {
    const { fields } = this.draft;
    const { remark, driverDeliveryTime = '' } = this.record.value ?? {};
    return {
      remarks: remark ?? '',
      driverDeliveryTime: isNotSet(driverDeliveryTime) ? '' : driverDeliveryTime,
      transportContractStatus: TickStatus.untouched,
      ownerDeclarationStatus: TickStatus.untouched,
      safetyNoticeStatus: TickStatus.untouched,
      etcStatus: '0',
      ...fields,
      truckWeight: this.quantity.shown(fields.truckWeight),
    };
  }

  get missing() {
    return this.mode === 'correction' ? this.record.missing : undefined;
  }

  get photoRule() {
    // A correction comes after the loading, when the waybill's next node is already another one.
    return photoRule(this.waybill, this.mode === 'correction' ? 'loadAgain' : this.host.node);
  }

  /** Which ticks the driver is asked for. */
  get asks() {
    return {
      etc: this.etc.isShowLoadEct,
      ownerStatement: this.ownerStatement !== undefined && !this.ownerStatement.status,
      safetyNotice: settings.IsOpenSafetyNotice && TaskProcessStore.isSafetyNoticeEnable,
      contract: !settings.isAcceptConsignmentAndSign && this.host.agreement.loadShowAgreement,
    };
  }

  /** Asks what this loading needs, each time the driver begins it. */
  open() {
    if (this.mode === 'correction') this.record.load();
    this.questions = Promise.allSettled([
      TaskProcessStore.getSafetyNoticeStatus(),
      this.etc.etcAuthConfirm(this.waybill.carrierOrderId),
      this.askForOwnerStatement(),
      this.askForDeliveryTime(),
    ]);
  }

  close() {
    if (this.mode === 'correction') this.draft.giveUpEdits(this.waybill);
  }

  submit() {
    const post = async () => {
      // On a slow line a tick may appear late. A quick driver must not get past it.
      await this.questions;
      // The operator may have begun to ask for the owner's statement after the sheet has opened.
      if (!this.ownerStatement) await this.askForOwnerStatement();
      if (!(await this.weigh())) return undefined;
      if (!settings.isAcceptConsignmentAndSign && !(await this.host.agreement.ensureKnown())) return undefined;
      if (!this.isComplete()) return undefined;
      if (this.mode === 'correction') await this.record.renew();
      return this.post();
    };
    const deleteRemoved = () => this.mode !== 'viaLoad' && NodePhotos.deleteRemoved(this.photos);
    void submissionOf(this.waybill).submit({ post, deleteRemoved, whenRecorded: () => this.finish() });
  }

  weigh() {
    const { waybill, mode, quantity } = this;
    // For a waybill on the road the weighbridge gives the weight of the unloading. So a correction begins with the
    // recorded weight, and a loading that was sent back asks with the status of a first one.
    if (mode === 'correction') return true;
    return quantity.weigh(mode === 'loadAgain' ? { ...waybill, status: 'loadable' } : waybill);
  }

  private isComplete() {
    const { values, asks, photos } = this;
    const quantity = quantityFault('loaded', values.truckWeight, this.waybill, this.quantity.known);
    const lacks = (status: TickStatus) => status !== TickStatus.ticked;
    return passes(
      photos.faultBy(this.photoRule),
      !values.truckWeight && quantity,
      this.isShowDeliveryTime &&
        !values.driverDeliveryTime &&
        t('appDriverHint:toast.exitTimeTips' /* 请填写出厂时间，否则可能被打回 */),
      quantity,
      asks.etc && values.etcStatus !== '1' && t('labels.etcRefusal' /* 请同意ETC重要提示 */),
      asks.ownerStatement &&
        lacks(values.ownerDeclarationStatus) &&
        t('appDriverHint:toast.pleaseReadCarOwnerDeclaration' /* 请先阅读车主申明！ */),
      asks.contract &&
        lacks(values.transportContractStatus) &&
        t('appDriverHint:toast.agreeWithShippingAgreement' /* 请同意托运协议 */),
      asks.safetyNotice &&
        lacks(values.safetyNoticeStatus) &&
        t('appDriverHint:toast.agreeWithSafetyNotice' /* 请同意安全告知书！ */),
    );
  }

  private post() {
    const { waybill, mode } = this;
    const { truckWeight, remarks, driverDeliveryTime, safetyNoticeStatus } = this.values;
    const weighing = { ...amountsOf(truckWeight, waybill), attachs: this.photos.attachs, remark: remarks };
    if (mode === 'viaLoad') return viaLoadPost(waybill, weighing);
    Toast.info(this.ownerStatement?.msg ?? '');
    const loading = { ...weighing, driverDeliveryTime, isSafetyNotice: safetyNoticeStatus === TickStatus.ticked };
    if (mode === 'correction') return correctionPost(waybill, loading, this.record.value?.id ?? '');
    return (mode === 'load' ? loadPost : loadAgainPost)(waybill, loading);
  }

  private finish() {
    this.draft.discard();
    if (!this.asks.ownerStatement) return;
    const statement = { driverId: AuthStateStore.getRoleId() ?? '', carId: this.waybill.vehicleId ?? '' };
    AuthApi.getDriverServiceProxyService()
      .generateDriverAgreement(statement)
      .catch(() => {});
  }

  private showRecord(record: LoadNodeRecord) {
    const { unitType, showLoadingAmount } = this.waybill;
    // For goods of the unit "cube" the record holds one piece, and not the quantity that the driver has entered.
    this.quantity.known = String((unitType === 'cube' ? showLoadingAmount : record.unitAmount) ?? '');
    this.photos.handIn(record.attachs);
  }

  private async askForOwnerStatement() {
    const isFirstLoading = this.mode === 'load' || this.mode === 'correction';
    if (!isFirstLoading || !settings.isOpenDirverStatement) return;
    const { personName, accountName } = LoginStore.userInfo;
    const request = BillReview.getAgreementInfoService().hasDriverAgreement({
      plateNumber: this.waybill.carNo || this.waybill.plateNumber || undefined,
      driverName: personName ?? undefined,
      driverMobile: accountName ?? undefined,
    });
    const statement = await request.catch(Failure.tell);
    runInAction(() => {
      this.ownerStatement = statement ?? undefined;
    });
  }

  private async askForDeliveryTime() {
    const isNeeded = await needsDeliveryTime(this.waybill);
    runInAction(() => {
      this.isShowDeliveryTime = isNeeded ?? this.isShowDeliveryTime;
    });
  }
}
