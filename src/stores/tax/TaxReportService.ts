import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, Num } from '@/model/api';
import { AuthApi } from '@/net/services';
import { type TaxNodeRecord, taxKit } from '@/platform/taxKit';
import { session } from '@/shell/base/session';
import type { Place } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { findWaybill } from '@/stores/waybill/findWaybill';
import { difference } from '@/utils/decimal';
import { refusedPickups } from './refusedPickups';
import { giveUp, nodeFailure, ownerConfigOf, register, settled, tellSuccess, unlessRefused } from './taxAccess';
import { isSupportInvoice, isTaxChannel, TaxChannel } from './taxChannel';
import { NodeType, type PhotoNode, photoOperations, StatusType } from './taxNodes';

type Position = Partial<Pick<Place, 'longitude' | 'latitude' | 'address'>>;

interface PhotoReport {
  outcome: Promise<boolean>;
  /** Gets the newest waybill: the tax platform takes no photo before the waybill has its code. */
  send(waybill: ConsignmentDetail): Promise<boolean>;
}

/** "unknown": the platform could not be asked, and the driver has been told so. */
export type RealNameOutcome = 'passed' | 'blocked' | 'unknown';

/**
 * Reports a waybill's nodes and their photos to the tax platform, where the build and the waybill's owner have one.
 * Nothing here rejects, and the driver is told of a failure. True means that it is reported or needs no report.
 * What a position lacks is taken from the waybill's place of loading or unloading.
 */
class TaxReports {
  /** By their nodes and names. The tax platform takes no node without a photo. */
  private readonly photos = new Map<string, PhotoReport>();

  /** At the arrival at the loading point. */
  pickup(waybill: ConsignmentDetail, position: Position) {
    return this.afterPhoto(waybill, NodeType.提货, () => reportPickup(waybill, atDelivery(waybill, position)));
  }

  /** At the arrival at the station. */
  unload(waybill: ConsignmentDetail, position: Position) {
    return this.afterPhoto(waybill, NodeType.卸货, () => reportUnloading(waybill, atReceiving(waybill, position)));
  }

  /** The signing, and then the proof of delivery. */
  sign(waybill: ConsignmentDetail, position: Position, receivedQuantity: Num) {
    const place = atReceiving(waybill, position);
    return this.afterPhoto(waybill, NodeType.回单, () => reportSigning(waybill, place, receivedQuantity));
  }

  /** Repeats a pick-up report that has failed. To be called at the loading, and before any later node is reported. */
  replayPickup(waybill: ConsignmentDetail) {
    return settled(async () => {
      const refused = isSupportInvoice() ? await refusedPickups.find(waybill.billCode ?? '') : undefined;
      // Without coordinates the report would fail again.
      if (!refused?.latitude) return true;
      const shipmentCode = waybill.shipmentCode || (await lookUpShipmentCode(waybill));
      if (!shipmentCode) return false;
      await reportPickup({ ...waybill, shipmentCode }, { ...refused, address: refused.location });
      return true;
    }, false);
  }

  /** A photo without a node needs no report. */
  async uploadImage(waybill: ConsignmentDetail, path: string, fileName: string, node?: PhotoNode) {
    if (!node || !isSupportInvoice()) return true;
    const loading = Toast.loading(t('appDriverHint:toast.uploading' /* 正在上传... */));
    const send = (latest: ConsignmentDetail) => settled(() => reportPhoto(latest, path, fileName, node), false);
    return this.sendPhoto(waybill, nodeKey(waybill, node) + fileName, send).finally(loading.hide);
  }

  deleteImage(waybill: ConsignmentDetail, imageName: string, node?: PhotoNode) {
    return settled(async () => {
      if (!node || !(await register(waybill, node))) return true;
      const photo = { shipmentCode: codeOf(waybill), imageName };
      await unlessRefused(taxKit.call(photoOperations[node].remove, photo), { node, waybill });
      return true;
    }, false);
  }

  /** For a photo that is removed before it was reported: it must not be sent after all. */
  forgetImage(waybill: ConsignmentDetail, imageName: string, node?: PhotoNode) {
    if (node) this.photos.delete(nodeKey(waybill, node) + imageName);
  }

  /** Only "passed" lets the driver sign. */
  async checkRealName(waybill: ConsignmentDetail): Promise<RealNameOutcome> {
    if (!isTaxChannel(TaxChannel.Aisino)) return 'passed';
    const loading = Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */));
    return settled<RealNameOutcome>(async () => {
      if ((await ownerConfigOf(waybill))?.t_BlockReceipt !== 'true') return 'passed';
      return (await AuthApi.getHangXinDriverService().checkRealName()) ? 'blocked' : 'passed';
    }, 'unknown').finally(loading.hide);
  }

  forget() {
    this.photos.clear();
  }

  private afterPhoto(waybill: ConsignmentDetail, node: PhotoNode, report: () => Promise<void>) {
    return settled(async () => {
      if (!isSupportInvoice()) return true;
      if (!(await this.hasPhoto(waybill, node))) return false;
      if (node !== NodeType.提货) await this.replayPickup(waybill);
      await report();
      return true;
    }, false);
  }

  /** Sends the photos again that the tax platform lacks, so that the driver need not take them a second time. */
  private async hasPhoto(waybill: ConsignmentDetail, node: PhotoNode) {
    const photos = [...this.photos].filter(([key]) => key.startsWith(nodeKey(waybill, node)));
    const outcomes = photos.map(
      async ([key, { outcome, send }]) => (await outcome) || this.sendPhoto(waybill, key, send),
    );
    return (await Promise.all(outcomes)).includes(true);
  }

  private sendPhoto(waybill: ConsignmentDetail, key: string, send: PhotoReport['send']) {
    const outcome = send(waybill);
    this.photos.set(key, { outcome, send });
    return outcome;
  }
}

export const TaxReportService = new TaxReports();

// Not when only the driver's token runs out: he logs in again, and goes on with the photos of his signing.
session.register({ leave: () => TaxReportService.forget() });

async function reportPhoto(waybill: ConsignmentDetail, path: string, fileName: string, node: PhotoNode) {
  if (!(await register(waybill, node))) return true;
  const place = await ThreeRetry.notPrecisePositioning('ALuploadImage');
  const { longitude = 0, latitude = 0, address } = place;
  const photo = { shipmentCode: codeOf(waybill), latitude, longitude, location: address, path, fileName };
  const message = nodeFailure(t('commons.dri_330' /* 图片 */));
  await unlessRefused(taxKit.call(photoOperations[node].upload, photo), { node, waybill, message });
  return true;
}

async function reportPickup(waybill: ConsignmentDetail, position: Position) {
  const { billCode = '' } = waybill;
  const { longitude = 0, latitude = 0, address = '' } = position;
  const record = { shipmentCode: codeOf(waybill), latitude, longitude, location: address };
  await refusedPickups.keepIfFailed(makePickup(waybill, position), billCode, record);
  await refusedPickups.remove(billCode);
}

async function makePickup(waybill: ConsignmentDetail, position: Position) {
  const node = NodeType.提货;
  if (!(await register(waybill, node)) || (await statusOf(waybill)) >= StatusType.PICKUPED) return;
  await confirmed(taxKit.call('pickup', recordOf(waybill, position)), waybill, node, StatusType.PICKUPED);
  tellSuccess(node);
}

async function reportUnloading(waybill: ConsignmentDetail, position: Position) {
  const node = NodeType.卸货;
  if (!(await register(waybill, node)) || (await statusOf(waybill)) >= StatusType.UNLOADED) return;
  await confirmed(taxKit.call('unload', recordOf(waybill, position)), waybill, node, StatusType.UNLOADED);
  tellSuccess(node);
}

async function reportSigning(waybill: ConsignmentDetail, position: Position, received: Num) {
  if (!(await register(waybill, NodeType.签收))) return;
  let status = await statusOf(waybill);
  if (status >= StatusType.PODED) return;
  const record = recordOf(waybill, position);
  if (status < StatusType.SIGNED) {
    const report = taxKit.call('sign', {
      ...record,
      goodsName: waybill.goodsName ?? '',
      itemNo: 0,
      quantity: Number(waybill.loadingAmount) || 0,
      receivedQuantity: Number(received),
      damageQuantity: 0,
      // The shown quantity may be a number of pieces, and no weight.
      lostQuantity: Number(difference(waybill.loadingAmount ?? waybill.showLoadingAmount ?? 0, received)),
      unit: t('components.car_437' /* 吨 */),
    });
    status = await confirmed(report, waybill, NodeType.签收, StatusType.SIGNED);
  }
  if (status < StatusType.PODED) await confirmed(taxKit.call('pod', record), waybill, NodeType.回单, StatusType.PODED);
  tellSuccess(NodeType.回单);
}

/** A report counts only when the shipment's status shows it. Gives that status. */
async function confirmed(report: Promise<unknown>, waybill: ConsignmentDetail, node: NodeType, expected: number) {
  await unlessRefused(report, { node, waybill, message: nodeFailure(node) });
  const status = await statusOf(waybill);
  return status >= expected ? status : giveUp(nodeFailure(node));
}

async function statusOf(waybill: ConsignmentDetail) {
  const shipmentCode = codeOf(waybill);
  const [end] = await session.during(Promise.allSettled([taxKit.call('getShipmentStatus', { shipmentCode })]));
  if (end.status === 'fulfilled') return Number(end.value?.status) || 0;
  const failure = new Failure('refused').tell(nodeFailure(t('commons.dri_416' /* 状态查询 */)));
  if (shipmentCode) throw failure;
  // The report is tried all the same: a refused pick-up is kept until the waybill has its code.
  return 0;
}

function recordOf(waybill: ConsignmentDetail, { longitude, latitude, address = '' }: Position): TaxNodeRecord {
  if (!longitude || !latitude) return giveUp(t('appDriverHint:toast.locationError' /* 定位失败请重试 */));
  return { shipmentCode: codeOf(waybill), latitude, longitude, location: address };
}

const atDelivery = (waybill: ConsignmentDetail, position: Position): Position => ({
  longitude: position.longitude || Number(waybill.deliveryLongitude),
  latitude: position.latitude || Number(waybill.deliveryLatitude),
  address: position.address || waybill.deliveryAddress || '',
});

const atReceiving = (waybill: ConsignmentDetail, position: Position): Position => ({
  longitude: position.longitude || Number(waybill.receivingLongitude),
  latitude: position.latitude || Number(waybill.receivingLatitude),
  address: position.address || waybill.receivingAddress || '',
});

const codeOf = ({ shipmentCode }: ConsignmentDetail) => shipmentCode ?? '';

const nodeKey = ({ id }: ConsignmentDetail, node: PhotoNode) => `${id} ${node} `;

/** A waybill gets its code only once the tax platform has taken it. */
async function lookUpShipmentCode({ billCode = '' }: ConsignmentDetail) {
  return (await findWaybill(billCode))?.shipmentCode;
}
