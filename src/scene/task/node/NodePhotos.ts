import { action, computed, observableRef } from 'mobx';
import { type ChosenPhoto, photoUpload } from '@/components/photos/chooseFile';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { OrvikScope } from '@/model/BillEnums';
import { idsIn } from '@/net/fileLinks';
import { unsentPhotos } from '@/platform/unsentPhotos';
import { inBackground } from '@/shell/base/background';
import { ImageFileUtil } from '@/shell/files/ImageFileUtil';
import { Upload } from '@/shell/files/Uploads';
import { TaxReportService } from '@/stores/tax/TaxReportService';
import { isSupportInvoice, isTaxChannel, TaxChannel } from '@/stores/tax/taxChannel';
import { NodeType, type PhotoNode } from '@/stores/tax/taxNodes';
import type { PhotoRule } from '@/stores/waybill/nodes';
import { filterImage } from '@/utils/values';
import { type PhotoStage, photoCountFault } from './checks';
import { submissionOf } from './NodeSubmission';

/** A photo has a file id once the platform has stored it, and an upload until then. */
export interface NodePhoto {
  key: string;
  fileId?: string;
  upload?: Upload;
  /** Where it lies on the phone, if it was uploaded since the client started. */
  localUri?: string;
  /** The photo's name in `unsentPhotos`, until it has an id. */
  copy?: string;
  /** Withdraws it from the tax platform. */
  withdraw?: () => Promise<void>;
  /** The photo comes from the platform's record or its weighbridge, not from the driver. */
  isHandedIn?: boolean;
}

export interface NodePhotosOptions {
  /** The waybill as the latest sheet has it. Until it has a `shipmentCode`, the tax platform takes no photos of it. */
  waybill: ConsignmentDetail;
  stage: PhotoStage;
  /** Otherwise the file of a removed photo stays until `deleteRemoved`. */
  deletesAtOnce?: boolean;
}

/** What outlasts a restart. */
export interface PhotoData {
  /** File ids of the photos that the driver has added. */
  images: readonly string[];
  /** The photos that have no id yet, by their names in `unsentPhotos`. */
  unsent: readonly string[];
  deleteImgList: readonly string[];
}

/** The node under which the tax platform gets the photos of a stage. */
const taxNodes: Partial<Record<PhotoStage, PhotoNode>> = {
  loadable: NodeType.提货,
  arrived: NodeType.卸货,
  acceptance: NodeType.回单,
};

/** The name under which the tax platform knows a photo. */
export const taxNameOf = (fileName: string) =>
  fileName.replace(/\.[^.]*$/, '').replace(/[^A-Za-z\d\u4e00-\u9fa5]/g, '_');

/** The photos of one node, in the order in which they are shown: those on their way and those that failed too. */
export class NodePhotos {
  @observableRef accessor all: readonly NodePhoto[] = [];
  /** Ids of the photos that the driver has removed. */
  removed: readonly string[] = [];
  /** Files that are not deleted when the driver removes their photos, since other records have them, too. */
  private borrowed: readonly string[] = [];
  private taken = 0;
  /** Called for each photo that has got its id. */
  onStored?: (fileId: string) => void;

  /**
   * Begins with the photos that the driver added in an earlier run. Those that were uploaded then are left out if the
   * tax platform needs them, since it must get them in this run.
   */
  constructor(
    public options: NodePhotosOptions,
    private readonly keepData: (data: PhotoData) => void,
    { images = [], deleteImgList = [], unsent = [] }: Partial<PhotoData> = {},
  ) {
    for (const name of unsent) inBackground(unsentPhotos.take(name), (uri) => uri && this.add({ uri, name }));
    if (this.taxNode && isSupportInvoice()) return;
    this.all = images.map((fileId) => ({ key: fileId, fileId }));
    this.removed = deleteImgList;
  }

  get taxNode() {
    return taxNodes[this.options.stage];
  }

  @computed get ids() {
    return this.all.flatMap(({ fileId }) => fileId ?? []);
  }

  /** The file ids of the photos that the driver has added himself. */
  get ownIds() {
    return this.all.flatMap(({ fileId, isHandedIn }) => (fileId && !isHandedIn ? fileId : []));
  }

  get attachs() {
    return this.ids.join(',');
  }

  /** Why the photos cannot be posted yet: those that are not stored would be left out. */
  get fault() {
    const uploads = this.all.flatMap(({ upload }) => upload ?? []);
    if (uploads.some(({ hasFailed }) => !hasFailed)) return t('appDriverHint:toast.uploading' /* 正在上传... */);
    return uploads.length > 0 ? t('labels.photoNotStored' /* 有图片上传失败，请重试或删除后再提交 */) : undefined;
  }

  /** Why they cannot be posted yet. */
  faultBy(rule: PhotoRule) {
    return this.fault ?? photoCountFault(this.options.stage, this.ids.length, rule);
  }

  /** Puts the platform's photos before the driver's own. Those that the driver has removed do not come back. */
  @action handIn(attachs: string | null | undefined) {
    const ids = [...new Set(idsIn(attachs))];
    const handedIn = filterImage(ids, [this.removed]).map((fileId) => ({ key: fileId, fileId, isHandedIn: true }));
    this.all = [...handedIn, ...this.all.filter(({ isHandedIn, fileId = '' }) => !isHandedIn && !ids.includes(fileId))];
  }

  borrow(attachs: string | null | undefined) {
    this.borrowed = [...this.borrowed, ...idsIn(attachs)];
  }

  @action add(file: ChosenPhoto) {
    const { taxNode } = this;
    const key = `photo ${++this.taken}`;
    const taxName = taxNameOf(file.name);
    let isReported = Promise.resolve(false);
    const report = (path: string) => {
      isReported = isReported.then(
        (is) => is || TaxReportService.uploadImage(this.options.waybill, path, taxName, taxNode),
      );
      return isReported;
    };
    const withdraw = async () => {
      const { waybill } = this.options;
      if (await isReported) await TaxReportService.deleteImage(waybill, taxName, taxNode);
      else TaxReportService.forgetImage(waybill, taxName, taxNode);
    };
    const options = {
      ...photoUpload(file),
      photoScope: OrvikScope.DriverTransport,
      failureTipMsg: t('appDriverHint:toast.imageUploadError' /* 上传失败，请稍后再试 */),
      prepare: async (path: string) => {
        await this.keep(key, path);
        const reported = report(path);
        // The tax platform AnLian must have a photo before the freight platform may get it.
        return !isTaxChannel(TaxChannel.AnLian) || reported;
      },
    };
    const upload = new Upload(key, options, (fileId) => this.store(key, fileId));
    this.all = [...this.all, { key, upload, withdraw }];
  }

  @action remove(key: string) {
    const photo = this.find(key);
    if (!photo) return;
    this.all = this.all.filter((other) => other !== photo);
    photo.upload?.stop();
    if (photo.copy) unsentPhotos.drop(photo.copy);
    // If the answer to a post was lost, the platform may have recorded the photo with it.
    const isUnused = !photo.fileId || !submissionOf(this.options.waybill).isInDoubt;
    if (isUnused) void photo.withdraw?.();
    if (photo.fileId) {
      if (isUnused && this.options.deletesAtOnce) void ImageFileUtil.deleteDiskImageFile([photo.fileId], true);
      else this.removed = [...this.removed, photo.fileId];
    }
    this.remember();
  }

  forgetRemovals() {
    this.removed = [];
    this.remember();
  }

  giveUp() {
    for (const { key, upload } of this.all) if (upload) this.remove(key);
  }

  /** Once the record is posted: deletes the files of removed photos, unless one of the nodes still has them. */
  static deleteRemoved(...nodes: NodePhotos[]) {
    const removed = new Set(nodes.flatMap((node) => node.removed));
    const needed = nodes.flatMap(({ ids, borrowed }) => [ids, borrowed]);
    const unused = filterImage([...removed], needed);
    if (unused.length > 0) void ImageFileUtil.deleteDiskImageFile(unused);
  }

  private async keep(key: string, path: string) {
    if (!this.find(key)?.copy) this.change(key, { copy: await unsentPhotos.keep(path).catch(() => undefined) });
  }

  private store(key: string, fileId: string) {
    const photo = this.find(key);
    if (!photo) return;
    if (photo.copy) unsentPhotos.drop(photo.copy);
    this.change(key, { fileId, localUri: photo.upload?.options.imagePath, upload: undefined, copy: undefined });
    this.onStored?.(fileId);
  }

  private find(key: string) {
    return this.all.find((photo) => photo.key === key);
  }

  @action private change(key: string, changes: Partial<NodePhoto>) {
    this.all = this.all.map((photo) => (photo.key === key ? { ...photo, ...changes } : photo));
    this.remember();
  }

  private remember() {
    const unsent = this.all.flatMap(({ copy }) => copy ?? []);
    this.keepData({ images: this.ownIds, unsent, deleteImgList: this.removed });
  }
}
