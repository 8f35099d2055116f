import { computed } from 'mobx';
import { type LoadingToast, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { getNormalImageUrl } from '@/net/fileLinks';
import { BillReview } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import { Regular } from '@/shell/settings/Regular';
import { settings } from '@/shell/settings/settings';
import { TaxReportService } from '@/stores/tax/TaxReportService';
import { photoRule } from '@/stores/waybill/nodes';
import { amountsOf, passes, quantityFault } from './checks';
import { NodeDraft } from './NodeDraft';
import type { NodeHost } from './NodeHost';
import { NodePhotos } from './NodePhotos';
import { submissionOf } from './NodeSubmission';
import { signPost, viaUnloadPost } from './nodePosts';
import { SheetQuantity } from './SheetQuantity';

interface SignData {
  /** As the driver has typed it. */
  signCode: string;
  /** What was read from his photos, by their file ids. */
  receiptNumbers: Readonly<Record<string, string>>;
  signWeight: string;
  remarks: string;
}

/** The signing of a waybill, or an unloading at one of its via points. */
export class SignForm {
  readonly photos: NodePhotos;
  readonly quantity: SheetQuantity;
  /** The photos whose receipt numbers are being read, by their file ids. */
  private readonly readings = new Map<string, { loading: LoadingToast; ended: Promise<unknown> }>();
  private isClosed = false;

  static async of(host: NodeHost) {
    return new SignForm(host, await NodeDraft.of(host.waybill, host.node));
  }

  private constructor(
    readonly host: NodeHost,
    readonly draft: NodeDraft<SignData>,
  ) {
    this.photos = draft.photosOf({ waybill: host.waybill, stage: 'acceptance' });
    this.quantity = new SheetQuantity(host.waybill, this.photos);
    this.photos.onStored = (fileId) => this.readReceipt(fileId);
    // Photos that were stored while no sheet was open, or that were being read when the client ended.
    for (const id of this.photos.ownIds) if (draft.fields.receiptNumbers?.[id] === undefined) this.readReceipt(id);
  }

  @computed get values() {
    const { signCode, receiptNumbers = {}, signWeight, remarks = '' } = this.draft.fields;
    const read = this.photos.ids.map((id) => receiptNumbers[id]).filter(Boolean);
    return {
      signCode: signCode || (read.at(-1) ?? ''),
      signWeight: this.quantity.shown(signWeight),
      remarks,
    };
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

  weigh() {
    return this.quantity.weigh(this.host.waybill);
  }

  close() {
    this.isClosed = true;
    for (const { loading } of this.readings.values()) loading.hide();
  }

  change(name: string, text: string) {
    this.draft.change({ [name]: text });
    // If the driver empties the row, the numbers that were read from his photos go, too.
    if (name === 'signCode' && !text)
      this.draft.change({ receiptNumbers: Object.fromEntries(this.photos.ids.map((id) => [id, ''])) });
  }

  /** `onBlocked` runs if the driver must first prove his real name to the tax platform. */
  submit(onBlocked: () => void) {
    const { waybill } = this.host;
    const post = async () => {
      if (!(await this.weigh())) return undefined;
      if (!passes(this.photos.faultBy(this.photoRule))) return undefined;
      // A quick driver must not sign without the number that his photos show, unless he has typed one himself.
      if (!this.draft.fields.signCode) await Promise.all(this.photos.ids.map((id) => this.readings.get(id)?.ended));
      if (!this.isComplete()) return undefined;
      // Built before the next request runs, so that what is sent is what has been checked.
      const checked = this.post();
      const realName = await TaxReportService.checkRealName(waybill);
      if (realName === 'blocked') onBlocked();
      return realName === 'passed' ? checked : undefined;
    };
    const deleteRemoved = () => NodePhotos.deleteRemoved(this.photos);
    void submissionOf(waybill).submit({
      post,
      deleteRemoved,
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      whenRecorded: () => this.draft.discard(),
    });
  }

  private isComplete() {
    const { signCode, signWeight } = this.values;
    const needsCode = this.isShowSignCode && settings.isMustSignCode;
    return (
      passes(needsCode && !signCode && t('appDriverHint:toast.inputSignCode' /* 请输入签收单号 */)) &&
      (!needsCode || Regular.signCode(signCode)) &&
      passes(quantityFault('unloaded', signWeight, this.host.waybill, this.quantity.known))
    );
  }

  private post() {
    const { waybill } = this.host;
    const { signCode, signWeight, remarks } = this.values;
    const weighing = { ...amountsOf(signWeight, waybill), attachs: this.photos.attachs, remark: remarks };
    return this.isSigning ? signPost(waybill, weighing, signCode) : viaUnloadPost(waybill, weighing);
  }

  private readReceipt(fileId: string) {
    // A photo that is uploaded after the sheet has closed is read at the next opening. If it were read now, the loading
    // message would stand over another page.
    if (!this.isSigning || this.isClosed) return;
    const loading = Toast.loading(t('appDriverHint:toast.submiting' /* 提交中... */));
    const receipt = BillReview.getOcrService()
      .receiptOcrByUrl(getNormalImageUrl(fileId))
      .finally(() => {
        loading.hide();
        this.readings.delete(fileId);
      });
    inBackground(receipt, (read) => {
      const { receiptNumbers } = this.draft.fields;
      this.draft.change({ receiptNumbers: { ...receiptNumbers, [fileId]: String(read?.receiptNumber ?? '') } });
    });
    this.readings.set(fileId, { loading, ended: Promise.allSettled([receipt]) });
  }
}
