import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
import { numberIs } from '@/utils/values';
import { TaskProcessStore } from './TaskProcessStore';

export type NodeKind =
  | 'accept'
  | 'arriveLoading'
  | 'load'
  | 'loadAgain'
  | 'arriveStation'
  | 'sign'
  | 'signAgain'
  | 'arriveVia'
  | 'viaLoad'
  | 'viaUnload';

export type NodeSheet = 'arriveLoading' | 'loading' | 'arriveStation' | 'sign' | 'signAgain' | 'via';

export interface NodeRow {
  text: TextKey;
  /** The operator's settings name a node by the status to which it leads. Nodes without one follow from the waybill. */
  targetStatus?: TransportStatusForDriver;
  /**
   * The safety check that the shipper's people must have made before this node. After a warning the driver can go on.
   */
  gate?: 'loadingWarning' | 'loadingCheck' | 'releaseCheck';
  /** The line-up, where there is one, comes before the loading sheet. */
  sheet?: NodeSheet;
  /** While this node is the next, the driver may report an exception. */
  allowsException?: true;
}

/** The steps by which a driver carries a waybill forward. */
export const nodes: Readonly<Record<NodeKind, NodeRow>> = {
  accept: { text: 'task.node_5' /* 接单 */, targetStatus: 'goingLoad' },
  arriveLoading: {
    text: 'task.node_9' /* 到装货点 */,
    targetStatus: 'loadable',
    gate: 'loadingWarning',
    sheet: 'arriveLoading',
  },
  load: {
    text: 'task.node_11' /* 装车 */,
    targetStatus: 'onRoad',
    gate: 'loadingCheck',
    sheet: 'loading',
    allowsException: true,
  },
  loadAgain: { text: 'task.node_13' /* 重新装车 */, sheet: 'loading' },
  arriveStation: {
    text: 'task.node_7' /* 到站 */,
    targetStatus: 'arrived',
    gate: 'releaseCheck',
    sheet: 'arriveStation',
    allowsException: true,
  },
  sign: {
    text: 'task.node_15' /* 签收 */,
    targetStatus: 'acceptance',
    gate: 'releaseCheck',
    sheet: 'sign',
    allowsException: true,
  },
  signAgain: { text: 'task.node_17' /* 重新签收 */, sheet: 'signAgain' },
  arriveVia: { text: 'task.node_19' /* 到途经点 */, sheet: 'via', allowsException: true },
  viaLoad: { text: 'task.node_21' /* 确认装车 */, sheet: 'loading', allowsException: true },
  viaUnload: { text: 'task.node_23' /* 确认卸车 */, gate: 'releaseCheck', sheet: 'sign', allowsException: true },
};

const kinds = Object.keys(nodes) as NodeKind[];

/** The fields of a waybill that decide its next node. */
export type WaybillProgress = Pick<
  ConsignmentDetail,
  'status' | 'loadAditStatus' | 'allowReAcceptance' | 'orderPattern' | 'currentViaStatus' | 'currentLoadType'
>;

export const nodeText = (node: NodeKind) => t(nodes[node].text);

/** Other screens and the native shell name a node by the text of its button. */
export const nodeOfText = (text: string | undefined) => kinds.find((node) => nodeText(node) === text);

/** If a waybill is called off, a loading that was sent back stays marked as such. */
const calledOff: readonly WaybillProgress['status'][] = ['refused', 'backout', 'cancel', 'closed'];

/** Nothing when the driver has nothing to do. Call it in an observer, since the operator's settings may come late. */
export function nextNode(waybill: WaybillProgress | undefined): NodeKind | undefined {
  if (!waybill) return undefined;
  if (waybill.allowReAcceptance) return 'signAgain';
  if (waybill.loadAditStatus === 'noPass' && !calledOff.includes(waybill.status)) return 'loadAgain';
  const node = settingsFor(waybill.status)
    .map(({ targetStatus }) => targetStatus && kinds.find((kind) => nodes[kind].targetStatus === targetStatus))
    .findLast(Boolean);
  return node === 'arriveStation' || node === 'sign' ? afterViaPoints(waybill, node) : node || undefined;
}

/** The text of a waybill's node button, for whoever hands it on as `btnText`. */
export function nextNodeText(waybill: WaybillProgress | undefined) {
  const node = nextNode(waybill);
  return node && nodeText(node);
}

/** Tells the steps at the via points apart, of which a waybill may have several. */
export const viaStepOf = ({ currentViaStatus, currentViaId, currentTransportViaId }: ConsignmentDetail) =>
  [currentViaStatus, currentViaId, currentTransportViaId].join();

/** Until the loading a fleet's leader may give the waybill to another driver. */
export function isBeforeLoading(waybill: WaybillProgress) {
  const node = nextNode({ ...waybill, allowReAcceptance: false });
  return node === 'arriveLoading' || node === 'load';
}

export interface PhotoRule {
  /** Then there must be from `min` to `max` photos. Otherwise `max` only limits the picker. */
  isRequired: boolean;
  /** The node is posted at once, without a sheet. Only the two arrivals can be. */
  skipsSheet: boolean;
  min: number;
  max: number;
}

const REQUIRED = 1;
export const NO_PHOTO = 3;

/** The photos that the operator wants of this node of this waybill. */
export function photoRule({ status }: WaybillProgress, node: NodeKind): PhotoRule {
  const setting = node === 'loadAgain' ? loadingSetting() : settingsFor(status).at(-1);
  return ruleOf(setting?.requirePic, nodes[node].sheet);
}

/** What an operator's number for the photos of a sheet means. */
export function ruleOf(requirePic: number | undefined, sheet: NodeSheet | undefined): PhotoRule {
  const { loadingMinImageCount, loadingMaxImageCount, signMinImageCount, signMaxImageCount } = TaskProcessStore;
  const rule = { isRequired: numberIs(requirePic, REQUIRED), skipsSheet: false };
  if (sheet === 'arriveLoading' || sheet === 'arriveStation')
    return { ...rule, skipsSheet: numberIs(requirePic, NO_PHOTO), min: 1, max: 2 };
  if (sheet === 'loading') return { ...rule, min: loadingMinImageCount, max: loadingMaxImageCount };
  return { ...rule, min: signMinImageCount, max: signMaxImageCount };
}

/** The settings of the loading. Where no arrival is recorded before it, they start from another status. */
const loadingSetting = () =>
  TaskProcessStore.processSettingList.find(({ targetStatus }) => targetStatus === nodes.load.targetStatus);

const settingsFor = (status: WaybillProgress['status']) =>
  TaskProcessStore.processSettingList.filter(({ currentStatus }) => status && currentStatus === status);

function afterViaPoints({ orderPattern, currentViaStatus, currentLoadType }: WaybillProgress, node: NodeKind) {
  if (orderPattern !== 'via') return node;
  if (currentViaStatus === 'none' || currentViaStatus === 'viaOnLoad') return 'arriveVia';
  if (currentViaStatus !== 'viaArrivedLoad') return node;
  if (currentLoadType === 'loading') return 'viaLoad';
  return currentLoadType === 'unLoading' ? 'viaUnload' : undefined;
}
