import type { ConsignmentDetail, LoadRecordInput, Num, TransportNodeRecord } from '@/model/api';
import { ConsignmentServiceProxy, ReceiptServiceProxy } from '@/net/proxies/waybills';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { billWaybill } from '../bill/settling';
import { hoursFromNow } from '../dates';
import { drawPicture } from '../files/pictures';
import { kilometresTo } from '../goods/distance';
import { given } from '../needs';
import { Fault, found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { ownWaybill } from './access';
import { delivered, inStatus } from './records';
import { nodeRecord, plannedId, type Stage, stages, transportOf } from './transports';

const FENCE_KILOMETRES = 5;

const arrival = { consignmentId: given, attachs: given, address: given, districtCode: given } as const;
const weighing = { tonNumber: given, unitAmount: given, attachs: given, remark: given } as const;
const loading = {
  consignmentId: given,
  ...weighing,
  driverDeliveryTime: given,
  isSafetyNotice: [true, false],
} as const;

interface Post<Body> {
  state: PlatformState;
  driver: Driver;
  body: Body & { consignmentId: string; longitude?: number; latitude?: number };
}

type Weighing = Pick<LoadRecordInput, 'tonNumber' | 'attachs' | 'remark'> & { unitAmount: Num };

const outOfOrder = () => refused('运单状态已变更，请刷新后重试');

/** The operator's steps, without the arrivals that he has switched off. */
function processOf({ settings }: PlatformState) {
  const { GoingLoadNode, ArrivedNode } = settings.business;
  const isOn = { loadable: GoingLoadNode === '1', onRoad: true, arrived: ArrivedNode === '1', acceptance: true };
  return stages
    .filter((stage) => isOn[stage])
    .map((targetStatus, position, all) => ({
      currentStatus: all[position - 1] ?? 'goingLoad',
      targetStatus,
      requirePic: targetStatus === 'onRoad' || targetStatus === 'acceptance' ? 1 : settings.arrivalPhotos,
      picMaxNum: '1,3',
    }));
}

/** The waybill, if this stage is its next. */
function dueFor(stage: Stage, post: Post<object>) {
  const { state, driver, body } = post;
  const waybill = ownWaybill(state, driver, body.consignmentId);
  const step = processOf(state).find(({ currentStatus }) => currentStatus === waybill.status);
  const isAtEnd = stage === 'arrived' || stage === 'acceptance';
  const hasViaLeft = waybill.orderPattern === 'via' && waybill.currentViaStatus !== 'viaAllFinished';
  if (step?.targetStatus !== stage || (isAtEnd && (hasViaLeft || waybill.loadAditStatus === 'noPass')))
    throw outOfOrder();
  checkFence(waybill, isAtEnd, post);
  return waybill;
}

function checkFence(waybill: ConsignmentDetail, isAtEnd: boolean, { state, body }: Post<object>) {
  if (state.settings.fence === 'off') return;
  const end = isAtEnd && { deliveryLongitude: waybill.receivingLongitude, deliveryLatitude: waybill.receivingLatitude };
  const distance = kilometresTo({ ...waybill, ...end }, body.longitude, body.latitude);
  if (!(distance <= FENCE_KILOMETRES)) throw refused('当前位置不在电子围栏范围内');
}

function checkFiles(state: PlatformState, attachs: string) {
  const isStored = (id: string) => !id || state.files.has(id) || drawPicture(id);
  if (!attachs.split(',').every(isStored)) throw invalid('attachs', '图片不存在，请重新上传');
}

/** A weight is kept to four digits after the point. */
const ROUNDING = 0.0001;

/** The quantity as the driver has entered it. */
const shownAmount = ({ unitType }: ConsignmentDetail, { tonNumber, unitAmount }: Weighing) =>
  Number(unitType === 'cube' ? tonNumber : unitAmount);

/** The tonnes must fit the quantity that was entered. Goods of the unit "cube" are one piece, whatever they weigh. */
function checkWeighing(state: PlatformState, waybill: ConsignmentDetail, entered: Weighing) {
  const { tonNumber, unitAmount, attachs } = entered;
  const { unitType, proportion } = waybill;
  const shown = shownAmount(waybill, entered);
  if (!(shown > 0)) throw invalid('unitAmount', '数量必须大于0');
  const tonnesOfOne = unitType === 'ton' ? 1 : Number(proportion ?? 0);
  const isRight =
    unitType === 'cube' ? Number(unitAmount) === 1 : Math.abs(tonNumber - shown * tonnesOfOne) <= ROUNDING;
  if (!isRight || typeof tonNumber !== 'number')
    throw new Fault(400, `${JSON.stringify({ tonNumber, unitAmount })} is no quantity of ${unitType}`);
  checkFiles(state, attachs);
}

/** Each stage has one record. A later one replaces it, and must have its photos as well. */
function keep(state: PlatformState, waybill: ConsignmentDetail, stage: Stage, own: Partial<TransportNodeRecord>) {
  const step = processOf(state).find(({ targetStatus }) => targetStatus === stage);
  if (step?.requirePic === 1 && !own.attachs) throw invalid('attachs', '请上传图片');
  const { nodes } = transportOf(state, waybill);
  const earlier = nodes.find(({ node }) => node === stage);
  if (earlier) Object.assign(earlier, own);
  else nodes.push(nodeRecord(stage, own));
}

function keepWeighing(state: PlatformState, waybill: ConsignmentDetail, stage: Stage, entered: Weighing) {
  const { tonNumber, unitAmount, attachs, remark } = entered;
  checkWeighing(state, waybill, entered);
  keep(state, waybill, stage, { tonNumber, unitAmount: Number(unitAmount), attachs, remark });
  showAmount(waybill, stage, entered);
}

function showAmount(waybill: ConsignmentDetail, stage: Stage, entered: Weighing) {
  const { tonNumber } = entered;
  const shown = shownAmount(waybill, entered);
  if (stage === 'onRoad') Object.assign(waybill, { loadingAmount: tonNumber, showLoadingAmount: shown });
  else waybill.showAcceptanceAmount = shown;
}

function checkCode({ settings: { business } }: PlatformState, acceptanceCode: string) {
  const isMust = business.IsAcceptanceCodeOpen === '1' && business.IsAcceptanceCodeMust === '1';
  if (isMust && !acceptanceCode) throw invalid('acceptanceCode', '请输入签收单号');
}

function keepLoading(state: PlatformState, waybill: ConsignmentDetail, body: LoadRecordInput) {
  if (state.settings.business.IsOpenSafetyNotice === '1' && !body.isSafetyNotice)
    throw invalid('isSafetyNotice', '请同意安全告知书');
  keepWeighing(state, waybill, 'onRoad', body);
  transportOf(state, waybill).driverDeliveryTime = body.driverDeliveryTime;
}

function arrive(stage: Stage, post: Post<{ attachs: string }>) {
  const waybill = dueFor(stage, post);
  checkFiles(post.state, post.body.attachs);
  keep(post.state, waybill, stage, { attachs: post.body.attachs });
  Object.assign(waybill, inStatus(stage), stage === 'arrived' && { arrivedTime: hoursFromNow(0) });
  return true;
}

const loadingIdOf = ({ id }: ConsignmentDetail) => `${id}-loading`;

/** The records with which a driver carries a waybill forward. */
export const nodeAnswers = [
  answer(ConsignmentServiceProxy)({
    getProcessSetting: ({ state }) => ({ items: processOf(state) }),
    addGoingLoadRecord: { needs: arrival, reply: (post) => arrive('loadable', post) },
    addArrivedRecord: { needs: arrival, reply: (post) => arrive('arrived', post) },

    addLoadTheTruckRecord: {
      needs: loading,
      reply(post) {
        const waybill = dueFor('onRoad', post);
        keepLoading(post.state, waybill, post.body);
        Object.assign(waybill, inStatus('onRoad'), { trackKey: waybill.billCode });
        return waybill.trackKey ?? '';
      },
    },
    reLoadTheTruckRecord: {
      needs: loading,
      reply(post) {
        const waybill = ownWaybill(post.state, post.driver, post.body.consignmentId);
        if (waybill.loadAditStatus !== 'noPass') throw outOfOrder();
        checkFence(waybill, false, post);
        keepLoading(post.state, waybill, post.body);
        Object.assign(waybill, inStatus('onRoad'), { loadAditStatus: 'wait', trackKey: waybill.billCode });
        return waybill.trackKey ?? '';
      },
    },
    getConsignmentTransport: {
      needs: { Id: given, ProcessStatus: 'onRoad' },
      reply({ state, driver, query }) {
        const waybill = ownWaybill(state, driver, query.Id);
        const { nodes, driverDeliveryTime } = transportOf(state, waybill);
        const { unitAmount, remark, attachs } = found(nodes.find(({ node }) => node === 'onRoad'));
        return { id: loadingIdOf(waybill), unitAmount, remark, driverDeliveryTime, attachs };
      },
    },
    modifyConsignmentTransport: {
      needs: { ...loading, id: given },
      reply({ state, driver, body }) {
        const waybill = ownWaybill(state, driver, body.consignmentId);
        if (body.id !== loadingIdOf(waybill) || waybill.status !== 'onRoad') throw outOfOrder();
        keepLoading(state, waybill, body);
        return true;
      },
    },

    viaArrived: {
      needs: { viaId: given, consignmentId: given, loadType: ['loading', 'unLoading'] },
      reply({ state, driver, body }) {
        const waybill = ownWaybill(state, driver, body.consignmentId);
        const point = waybill.transprotViaList?.find(({ transportViaId }) => plannedId(transportViaId) === body.viaId);
        const isDue = waybill.currentViaId === body.viaId && waybill.currentViaStatus !== 'viaArrivedLoad';
        if (!point || !isDue || waybill.status !== 'onRoad') throw outOfOrder();
        waybill.currentViaStatus = 'viaArrivedLoad';
        waybill.currentLoadType = body.loadType;
        waybill.currentTransportViaId = point.transportViaId;
      },
    },
    viaLoad: {
      needs: { transportViaId: given, ...weighing, districtCode: given },
      reply({ state, driver, body }) {
        const waybill = state.waybills.find(
          (one) => one.driverId === roleId(driver) && one.currentTransportViaId === body.transportViaId,
        );
        if (waybill?.currentViaStatus !== 'viaArrivedLoad') throw outOfOrder();
        checkWeighing(state, waybill, body);
        const next = waybill.transprotViaList?.[transportOf(state, waybill).viaLoads.push(body)];
        waybill.currentViaStatus = next ? 'viaOnLoad' : 'viaAllFinished';
        waybill.currentViaId = next && plannedId(next.transportViaId);
        waybill.currentLoadType = 'none';
      },
    },

    addAcceptanceRecord: {
      needs: { ...arrival, ...weighing, acceptanceCode: given },
      reply(post) {
        const { state, body } = post;
        const waybill = dueFor('acceptance', post);
        checkCode(state, body.acceptanceCode);
        keepWeighing(state, waybill, 'acceptance', body);
        transportOf(state, waybill).acceptanceCode = body.acceptanceCode;
        const { showAcceptanceAmount } = waybill;
        Object.assign(waybill, delivered, inStatus('acceptance'), { showAcceptanceAmount });
        billWaybill(state, post.driver, waybill);
      },
    },
    getTransportInfo: {
      needs: { id: given },
      reply: ({ state, driver, query }) => transportOf(state, ownWaybill(state, driver, query.id)).nodes,
    },
    updateAcceptance: {
      needs: { consignmentId: given, acceptanceCode: given, transportList: given, driverDeliveryTime: given },
      reply({ state, driver, body: { consignmentId, transportList, acceptanceCode, driverDeliveryTime } }) {
        const waybill = ownWaybill(state, driver, consignmentId);
        if (!waybill.allowReAcceptance) throw outOfOrder();
        checkCode(state, acceptanceCode);
        const weighings = transportList.filter(({ node }) => node === 'onRoad' || node === 'acceptance');
        for (const record of weighings) checkWeighing(state, waybill, record);
        const nodes = transportList.map((record) => ({ ...record, unitAmount: Number(record.unitAmount) }));
        const transport = { nodes, acceptanceCode, driverDeliveryTime, refusedReason: '' };
        Object.assign(transportOf(state, waybill), transport);
        for (const record of weighings) showAmount(waybill, record.node as Stage, record);
        Object.assign(waybill, inStatus('acceptance'), { allowReAcceptance: false, receiptStatus: 'driverSended' });
        billWaybill(state, driver, waybill);
      },
    },

    getPoundPicRequireSetting: ({ state: { settings } }) => ({
      requireGoingLoadPoundPic: settings.arrivalPhotos,
      requireLoadPoundPic: 1,
      requireArrivedPoundPic: settings.arrivalPhotos,
      requireUnLoadPoundPic: 1,
    }),
    getShipperSettingByConsignmentId: {
      needs: { ConsignmentId: given, SettingKey: 'DriverDeliveryTimeSet' },
      reply: ({ state }) => ({ value: state.settings.leaveFactoryTime === 'on' ? '1' : '0' }),
    },
    getPoundRoomSet: ({ state }) => ({ poundRoomSet: state.settings.weighbridge === 'off' ? '0' : '10' }),
    getPoundRoomAutoRecordInfo: {
      needs: { BillCode: given, Status: given },
      reply({ state, query }) {
        const { plateNumber = '' } = found(state.waybillWithCode(query.BillCode));
        const isLoading = query.Status === 'goingLoad' || query.Status === 'loadable';
        return {
          carno: state.settings.weighbridge === 'on' ? plateNumber : '',
          netwetght: isLoading ? 32.58 : 32.52,
          paperimage: isLoading ? 'pic-loading' : 'pic-unloading',
        };
      },
    },
  }),
  answer(ReceiptServiceProxy)({
    getDetail: {
      needs: { consignmentId: given },
      reply({ state, driver, query }) {
        const waybill = ownWaybill(state, driver, query.consignmentId);
        const { nodes, viaLoads, ...receipt } = transportOf(state, waybill);
        const { showLoadingAmount = 0, showAcceptanceAmount = 0 } = waybill;
        return { ...receipt, showLoadingAmount, showAcceptanceAmount };
      },
    },
  }),
];
