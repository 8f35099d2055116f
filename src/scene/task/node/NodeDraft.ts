import { action, observableRef } from 'mobx';
import type { ConsignmentDetail } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import { unsentPhotos } from '@/platform/unsentPhotos';
import { session } from '@/shell/base/session';
import type { PhotoStage } from './checks';
import { NodePhotos, type NodePhotosOptions, type PhotoData } from './NodePhotos';
import { submissionOf } from './NodeSubmission';

type PhotosData = Partial<Record<PhotoStage, PhotoData>>;

/** How many drafts are kept. */
const MOST = 10;

/** By their keys. The draft that the driver has opened last stands at the end. */
const drafts = new Map<string, NodeDraft>();
let reading: Promise<void> | undefined;

async function readStored() {
  const read = StorageUtil.getObjectData<{ key: string; photos?: PhotosData }[]>(StorageKeys.LOAD_DATA);
  const stored = await read.catch(() => undefined);
  // An earlier version of the client has stored a single draft, and no list.
  if (!Array.isArray(stored)) return;
  for (const { key, photos, ...fields } of stored) drafts.set(key, new NodeDraft(key, fields, photos));
}

/**
 * What the driver has entered for one node of one waybill, without what he has not touched. It is kept until it is
 * posted, the driver logs out, or he has opened many others since. It is also stored, since a phone may end the client.
 */
export class NodeDraft<Fields extends object = object> {
  @observableRef accessor fields: Partial<Fields>;
  private readonly photos = new Map<PhotoStage, NodePhotos>();

  static async of<Fields extends object>(waybill: ConsignmentDetail, step: string) {
    reading ??= readStored();
    await reading;
    const key = [waybill.id, step, waybill.currentTransportViaId].join(' ');
    const draft = (drafts.get(key) as NodeDraft<Fields> | undefined) ?? new NodeDraft<Fields>(key);
    drafts.delete(key);
    drafts.set(key, draft);
    const [oldest] = drafts.values();
    if (drafts.size > MOST) oldest?.discard();
    return draft;
  }

  constructor(
    readonly key: string,
    fields: Partial<Fields> = {},
    readonly photosData: PhotosData = {},
  ) {
    this.fields = fields;
  }

  /** The photos of one node. They are uploaded also while no sheet shows them. */
  photosOf(options: NodePhotosOptions) {
    const { stage } = options;
    const keep = (data: PhotoData) => {
      this.photosData[stage] = data;
      this.store();
    };
    const photos = this.photos.get(stage) ?? new NodePhotos(options, keep, this.photosData[stage]);
    photos.options = options;
    this.photos.set(stage, photos);
    return photos;
  }

  get isAlive() {
    return drafts.get(this.key) === this;
  }

  @action change(changes: Partial<Fields>) {
    this.fields = { ...this.fields, ...changes };
    this.store();
  }

  /**
   * To be called when the driver closes a sheet that edits a record: only the photos that he has added stay. His other
   * changes must not hide a newer record when he adds another photo days later.
   */
  @action giveUpEdits(waybill: ConsignmentDetail) {
    if (submissionOf(waybill).runner.isRunning) return;
    this.fields = {};
    for (const photos of this.photos.values()) photos.forgetRemovals();
  }

  /** For a draft that has been posted, or to which nobody will come back. */
  discard() {
    if (!this.isAlive) return;
    drafts.delete(this.key);
    for (const photos of this.photos.values()) photos.giveUp();
    for (const name of Object.values(this.photosData).flatMap(({ unsent }) => unsent)) unsentPhotos.drop(name);
    storeAll();
  }

  private store() {
    if (this.isAlive) storeAll();
  }
}

function storeAll() {
  const all = [...drafts.values()].map(({ key, fields, photosData: photos }) => ({ ...fields, photos, key }));
  void StorageUtil.saveObjectData(StorageKeys.LOAD_DATA, all);
}

session.register({
  leave() {
    drafts.clear();
    reading = undefined;
  },
});
