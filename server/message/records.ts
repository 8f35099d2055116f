import type { AttachmentSuffix, FeedBackDetailItem, FeedBackEva, FeedBackFrom, MessageListItem } from '@/model/api';
import { driverId } from '../account/records';
import { CONTRACT_FILE } from '../agreement/records';
import { hoursFromNow } from '../dates';

export interface Message extends MessageListItem {
  driverId: string;
}

export const message = (number: number, driverPhone: string, own: Partial<Message> = {}): Message => ({
  id: `message-${number}`,
  driverId: driverId(driverPhone),
  title: '新运单',
  content: '您有一张新的运单，请及时接单。',
  isRead: false,
  creationTime: hoursFromNow(-5 * number),
  topUp: false,
  fromBillType: 'consignment',
  status: 'waitAccept',
  billCode: 'YD88000001',
  orderId: 'waybill-1',
  contentParams: JSON.stringify({ CarrierName: '山东鲁运物流有限公司' }),
  ...own,
});

export const seedMessages = (): Message[] => [
  message(1, '13800000001', { creationTime: hoursFromNow(-1) }),
  message(2, '13800000001', {
    title: '运费到账',
    content: '运单YD88000002的运费2574.80元已到账。',
    creationTime: hoursFromNow(-2),
    isRead: true,
    fromBillType: 'settleAccount',
    status: 'acceptance',
    billCode: 'YD88000002',
    orderId: 'waybill-2',
  }),
  message(9, '13800000001', {
    title: '安全提醒',
    content:
      '近日多地有大雾和道路结冰，请出车前检查轮胎、制动和灯光，保持车距，减速慢行。连续驾驶四小时须停车休息至少二十分钟。途中遇到封路或事故，请在运单详情中申报异常，并及时联系承运方。',
    isRead: true,
    topUp: true,
    fromBillType: 'none',
    billCode: '',
    orderId: '',
  }),
  message(12, '13800000001', {
    title: '运单已签收',
    content: '运单YD88000003已签收，等待结算。',
    creationTime: hoursFromNow(-4),
    isRead: true,
    status: 'acceptance',
    billCode: 'YD88000003',
    orderId: 'waybill-3',
  }),
  message(4, '13800000007', {
    title: '司机证件照过期自动打回',
    content: '您的证件即将过期，请及时更新证件照片。',
    fromBillType: 'none',
    billCode: '',
    orderId: '',
  }),
  message(3, '13800000004', { billCode: 'YD88000005', orderId: 'waybill-5' }),
];

export interface Announcement {
  id: string;
  title: string;
  html: string;
  pushTime: string;
  topUp: boolean;
  attachments: AttachmentSuffix[];
}

export const announcement = (number: number, own: Partial<Announcement> = {}): Announcement => ({
  id: `announcement-${number}`,
  title: '系统维护通知',
  html: '<p>平台将于本周日凌晨 2:00 至 4:00 进行系统维护，期间暂停提现，接单和运输不受影响。</p>',
  pushTime: hoursFromNow(-30 * number),
  topUp: false,
  attachments: [],
  ...own,
});

export const seedAnnouncements = (): Announcement[] => [
  announcement(1),
  announcement(2, {
    title: '关于启用新版运输合同的公告',
    html: `<h3>各位司机师傅：</h3>
<p>自下月一日起，平台启用<b>新版货物运输合同</b>，主要变化如下：</p>
<ol><li>运费在签收后三个工作日内结算；</li><li>装货和卸货均须上传清晰的磅单，示例见附件。</li></ol>
<p>详情请见<a href="https://example.com/contract">合同说明</a>。</p>`,
    topUp: true,
    attachments: [
      { id: CONTRACT_FILE, name: '货物运输合同.pdf', suffix: 'pdf' },
      { id: 'pic-loading', name: '磅单示例.png', suffix: 'PNG' },
    ],
  }),
  announcement(3, { title: '冬季行车安全提示', html: '<p>雨雪天气请减速慢行，保持车距，山区道路请备好防滑链。</p>' }),
];

export interface Feedback {
  feedBackID: string;
  phone: string;
  /** The oldest first. Texts are kept as they came: escaped. */
  entries: [FeedBackDetailItem, ...FeedBackDetailItem[]];
  isSolved: boolean;
  /** There is an answer that the driver has not opened yet. */
  isUnseen: boolean;
  rating?: FeedBackEva;
}

export const feedbackEntry = (
  feedBackFrom: FeedBackFrom,
  contetns: string,
  own: Partial<FeedBackDetailItem> = {},
): FeedBackDetailItem => ({ feedBackFrom, contetns, datetime_str: hoursFromNow(0), ...own });

export const feedback = (
  number: number,
  phone: string,
  entries: Feedback['entries'],
  own: Partial<Feedback> = {},
): Feedback => ({ feedBackID: `feedback-${number}`, phone, entries, isSolved: false, isUnseen: false, ...own });

export const hoursAgo = (hours: number) => ({ datetime_str: hoursFromNow(-hours) });

export const seedFeedbacks = (): Feedback[] => [
  feedback(1, '13800000001', [
    feedbackEntry('fromDriver', '卸货磅单上传后看不清，能重新传吗？', { ...hoursAgo(28), picID: ['pic-unloading'] }),
    feedbackEntry('fromPlate', '您好，已请承运方退回回单，退回后可在任务中重新签收。', hoursAgo(26)),
  ]),
  feedback(
    2,
    '13800000001',
    [
      feedbackEntry('fromDriver', '提现两天了还没有到账', hoursAgo(200)),
      feedbackEntry('fromPlate', '您好，银行周末不处理，今天已到账，请查收。', hoursAgo(190)),
    ],
    { isSolved: true, rating: 'satisfied' },
  ),
];
