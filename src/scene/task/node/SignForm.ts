import { action, observable } from 'mobx';
import { type LoadingToast, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { getNormalImageUrl } from '@/net/fileLinks';
import { BillReview } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { Regular } from '@/shell/settings/Regular';
import { settings } from '@/shell/settings/settings';
import { TaxReportService } from '@/stores/tax/TaxReportService';
import { NodeType } from '@/stores/tax/taxNodes';
import { photoRule } from '@/stores/waybill/nodes';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { amountsOf, passes, photoCountFault, quantityFault } from './checks';
import type { NodeHost } from './NodeHost';
import { NodePhotos } from './NodePhotos';
import { submissionOf } from './NodeSubmission';
import { signPost, viaUnloadPost } from './nodePosts';
import { weighbridgeRecord } from './questions';

/** A token has run out over it. Its driver goes on after his next login. */
let interrupted: SignForm | undefined;

session.register({
  leave() {
    interrupted?.photos.giveUp();
    interrupted = undefined;
  },
});

const keyOf = ({ waybill, node }: NodeHost) => [waybill.id, node, waybill.currentTransportViaId].join();

/** The signing of a waybill, or an unloading at one of its via points. */
export class SignForm {
  readonly values = observable({ signCode: '', signWeight: '', remarks: '' });
  readonly photos: NodePhotos;
  /** The weighbridge says the quantity, not the driver. */
  readonly isWeighed = TaskProcessStore.isOpenAutoFill;
  private session = session.current;
  private isCodeTyped = false;
  /** The photo whose receipt number was read last, or still is. */
  private reading: { fileId: string; loading: LoadingToast; ended: Promise<unknown> } | undefined;

  static of(host: NodeHost) {
    const form = interrupted && keyOf(interrupted.host) === keyOf(host) ? interrupted : new SignForm(host);
    if (form === interrupted) interrupted = undefined;
    form.host = host;
    form.session = session.current;
    return form;
  }

  constructor(public host: NodeHost) {
    const onChange = (addedId?: string) => addedId && this.readReceipt(addedId);
    this.photos = new NodePhotos({ waybill: host.waybill, taxNode: NodeType.回单, onChange });
  }

  get isSigning() {
    return this.host.node === 'sign';
  }

  get isShowSignCode() {
    return this.isSigning && settings.isShowSignCode;
  }

  get photoRule() {
    return photoRule(this.host.waybill, this.host.node);
  }

  open() {
    if (this.isWeighed) inBackground(this.askWeighbridge(), () => {});
  }

  close() {
    this.reading?.loading.hide();
    if (this.session === session.current) this.photos.giveUp();
    else interrupted = this;
  }

  @action change(name: string, text: string) {
    Object.assign(this.values, { [name]: text });
    if (name === 'signCode') this.isCodeTyped = text !== '';
  }

  /** `onBlocked`: the tax platform must know the driver by his real name first. */
  submit(onBlocked: () => void) {
    const { waybill } = this.host;
    const post = async () => {
      // The driver cannot enter the quantity himself.
      if (this.isWeighed && !this.values.signWeight && !(await this.askWeighbridge())) return undefined;
      await this.awaitReceipt();
      if (!this.isComplete()) return undefined;
      const realName = await TaxReportService.checkRealName(waybill);
      if (realName === 'blocked') onBlocked();
      return realName === 'passed' ? this.post() : undefined;
    };
    const deleteRemoved = () => NodePhotos.deleteRemoved(this.photos);
    void submissionOf(waybill).submit({
      post,
      deleteRemoved,
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
    });
  }

  private async askWeighbridge() {
    const weighed = await weighbridgeRecord(this.host.waybill);
    if (!weighed) return false;
    this.change('signWeight', weighed.quantity);
    this.photos.handIn(weighed.attachs, { isBorrowed: true });
    return true;
  }

  private isComplete() {
    const { signCode, signWeight } = this.values;
    const needsCode = this.isShowSignCode && settings.isMustSignCode;
    return (
      passes(
        this.photos.fault,
        photoCountFault('acceptance', this.photos.ids.length, this.photoRule),
        needsCode && !signCode && t('appDriverHint:toast.inputSignCode' /* 请输入签收单号 */),
      ) &&
      (!needsCode || Regular.signCode(signCode)) &&
      passes(quantityFault('unloaded', signWeight, this.host.waybill, this.isWeighed ? signWeight : undefined))
    );
  }

  private post() {
    const { waybill } = this.host;
    const { signCode, signWeight, remarks } = this.values;
    const weighing = { ...amountsOf(signWeight, waybill), attachs: this.photos.attachs, remark: remarks };
    return this.isSigning ? signPost(waybill, weighing, signCode) : viaUnloadPost(waybill, weighing);
  }

  /** The newest photo decides, as long as it is there and the driver has typed no code himself. */
  private get wantedReading() {
    const { reading, photos, isCodeTyped } = this;
    return reading && photos.ids.includes(reading.fileId) && !isCodeTyped ? reading : undefined;
  }

  /** A quick driver must not sign without the number that his photo shows. */
  private async awaitReceipt() {
    const reading = this.wantedReading;
    await reading?.ended;
    if (reading !== this.wantedReading) await this.awaitReceipt();
  }

  private readReceipt(fileId: string) {
    if (!this.isSigning) return;
    this.reading?.loading.hide();
    const loading = Toast.loading(t('appDriverHint:toast.submiting' /* 提交中... */));
    const receipt = BillReview.getOcrService().receiptOcrByUrl(getNormalImageUrl(fileId)).finally(loading.hide);
    inBackground(
      receipt,
      action((read) => {
        if (this.wantedReading?.fileId === fileId && read?.receiptNumber)
          this.values.signCode = String(read.receiptNumber);
      }),
    );
    this.reading = { fileId, loading, ended: Promise.allSettled([receipt]) };
  }
}
