import { action, observableRef } from 'mobx';
import type { TickStatus } from '@/components/waybill/documentTick';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';

export interface LoadData {
  /** File ids of the photos that the driver has added. */
  images: readonly string[];
  deleteImgList: readonly string[];
  truckWeight: string;
  remarks: string;
  driverDeliveryTime: string;
  transportContractStatus: TickStatus;
  ownerDeclarationStatus: TickStatus;
  safetyNoticeStatus: TickStatus;
  etcStatus: '0' | '1';
}

async function storedUnder(key: string) {
  const read = StorageUtil.getObjectData<Partial<LoadData> & { key?: string }>(StorageKeys.LOAD_DATA);
  const stored = await read.catch(() => undefined);
  return stored && stored.key === key ? stored : undefined;
}

/**
 * What the driver has entered for one loading, and nothing that he has not touched. Storage follows behind, so that
 * it outlasts a phone that ends the client while its camera is open.
 */
export class LoadingDraft {
  @observableRef accessor fields: Partial<LoadData>;
  private isDiscarded = false;

  /** Empty when what is stored belongs to another loading. */
  static async read(key: string) {
    return new LoadingDraft(key, await storedUnder(key));
  }

  private constructor(
    readonly key: string,
    fields: Partial<LoadData> = {},
  ) {
    this.fields = fields;
  }

  /** It has not been posted, and its driver may come back to it. */
  get isAlive() {
    return !this.isDiscarded;
  }

  @action change(changes: Partial<LoadData>) {
    this.fields = { ...this.fields, ...changes };
    if (this.isAlive) void StorageUtil.saveObjectData(StorageKeys.LOAD_DATA, { ...this.fields, key: this.key });
  }

  async discard() {
    this.isDiscarded = true;
    if (await storedUnder(this.key)) await StorageUtil.clearData(StorageKeys.LOAD_DATA);
  }
}
