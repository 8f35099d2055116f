import dayjs from 'dayjs';
import type { ConsignmentDetail, ConsignmentProgressItem, TransportStatusForDriver } from '@/model/api';
import type { PlatformState } from '../state';
import { inStatus } from './records';
import { transportOf } from './transports';

const road = {
  waitAccept: '派单',
  goingLoad: '接单',
  loadable: '到装货点',
  onRoad: '装车',
  arrived: '到站',
  acceptance: '签收',
} as const;

const stages = Object.keys(road) as (keyof typeof road)[];

/** The steps that led to a waybill's status, the latest first. Their times lie evenly between order and last step. */
export function progressOf(state: PlatformState, waybill: ConsignmentDetail): ConsignmentProgressItem[] {
  const { status = 'waitAccept', orderDate, statusTime } = waybill;
  const lastStage = stages.find((stage) => stage === status) ?? (waybill.loadingAmount ? 'onRoad' : 'waitAccept');
  const passed = [...new Set<TransportStatusForDriver>([...stages.slice(0, stages.indexOf(lastStage) + 1), status])];
  const pause = dayjs(statusTime).diff(orderDate) / Math.max(1, passed.length - 1);
  const { nodes } = transportOf(state, waybill);
  return passed.reverse().map((stage, position) => {
    const { status_Text, statusContent } = inStatus(stage);
    const recorded = nodes.find(({ node }) => node === stage);
    return {
      nodeName: road[stage as keyof typeof road] ?? status_Text,
      nodeTime: dayjs(statusTime)
        .subtract(position * pause, 'ms')
        .format('YYYY-MM-DD HH:mm:ss'),
      describe: statusContent,
      attachs: recorded?.attachs ?? '',
      remark: recorded?.remark ?? '',
    };
  });
}
