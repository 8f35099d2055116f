import { action, observableRef } from 'mobx';
import type { TickStatus } from '@/components/waybill/documentTick';
import type { ConsignmentDetail } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import { unsentPhotos } from '@/platform/unsentPhotos';
import { session } from '@/shell/base/session';
import type { PhotoStage } from './checks';
import { NodePhotos, type NodePhotosOptions } from './NodePhotos';
import type { SignAgainData } from './SignAgainForm';

export interface LoadData {
  truckWeight: string;
  remarks: string;
  driverDeliveryTime: string;
  transportContractStatus: TickStatus;
  ownerDeclarationStatus: TickStatus;
  safetyNoticeStatus: TickStatus;
  etcStatus: '0' | '1';
}

interface SignData {
  /** As the driver has typed it. */
  signCode: string;
  /** What was read from his photos, by their file ids. */
  receiptNumbers: Readonly<Record<string, string>>;
  signWeight: string;
}

interface PhotoData {
  /** File ids of the photos that the driver has added. */
  images: readonly string[];
  /** Those without an id, by their names in `unsentPhotos`. */
  unsent: readonly string[];
  deleteImgList: readonly string[];
}

type Fields = Partial<LoadData & SignData & SignAgainData & { photos: Partial<Record<PhotoStage, PhotoData>> }>;

/** So many are kept. */
const MOST = 10;

/** The one that he has opened last stands at the end. */
const drafts = new Map<string, NodeDraft>();
let reading: Promise<void> | undefined;

async function readStored() {
  const read = StorageUtil.getObjectData<(Fields & { key: string })[]>(StorageKeys.LOAD_DATA);
  const stored = await read.catch(() => undefined);
  // An earlier version has stored a single one.
  if (Array.isArray(stored)) for (const { key, ...fields } of stored) drafts.set(key, new NodeDraft(key, fields));
}

/**
 * What the driver has entered for one node of one waybill, and nothing that he has not touched. It lasts until it is
 * posted, he logs out, or he has opened many others since. Storage follows behind, for a phone that ends the client.
 */
export class NodeDraft {
  private readonly photos = new Map<PhotoStage, NodePhotos>();
  @observableRef accessor fields: Fields;

  static async of(waybill: ConsignmentDetail, step: string) {
    reading ??= readStored();
    await reading;
    const key = [waybill.id, step, waybill.currentTransportViaId].join(' ');
    const draft = drafts.get(key) ?? new NodeDraft(key);
    drafts.delete(key);
    drafts.set(key, draft);
    const [oldest] = drafts.values();
    if (drafts.size > MOST) oldest?.discard();
    return draft;
  }

  constructor(
    readonly key: string,
    fields: Fields = {},
  ) {
    this.fields = fields;
  }

  /** They go on with their way to the platform while no sheet shows them. */
  photosOf(options: NodePhotosOptions) {
    const photos = this.photos.get(options.stage) ?? new NodePhotos(this, options);
    photos.options = options;
    this.photos.set(options.stage, photos);
    return photos;
  }

  get isAlive() {
    return drafts.get(this.key) === this;
  }

  @action change(changes: Fields) {
    this.fields = { ...this.fields, ...changes };
    if (this.isAlive) store();
  }

  /** Of all that he has entered, only the photos that he has added stay. */
  @action keepAddedPhotos() {
    this.fields = {};
    for (const photos of this.photos.values()) photos.forgetRemovals();
  }

  /** It has been posted, or nobody will come back to it. */
  discard() {
    if (!this.isAlive) return;
    drafts.delete(this.key);
    for (const photos of this.photos.values()) photos.giveUp();
    for (const name of Object.values(this.fields.photos ?? {}).flatMap(({ unsent }) => unsent)) unsentPhotos.drop(name);
    store();
  }
}

function store() {
  const all = [...drafts.values()].map(({ key, fields }) => ({ ...fields, key }));
  void StorageUtil.saveObjectData(StorageKeys.LOAD_DATA, all);
}

session.register({
  leave() {
    drafts.clear();
    reading = undefined;
  },
});
