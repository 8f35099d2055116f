import type {
  ActivityItem,
  ActivityNodeEnum,
  GoodsClassifyItem,
  Id,
  IntegralGoodsDetail,
  IntegralGoodsItem,
  IntegralOrderItem,
  IntegralRecordItem,
  LearnRecord,
} from '@/model/api';
import type { Driver } from '../account/records';
import { hoursFromNow } from '../dates';
import { mallPicture } from './pictures';

export interface MallGoods extends IntegralGoodsItem, Pick<IntegralGoodsDetail, 'goodsIntroduce'> {
  classifyId: string;
  isListed: boolean;
  stock: number;
}

export interface PointsRecord extends IntegralRecordItem {
  phone: string;
  node: ActivityNodeEnum;
  num: number;
}

export interface MallOrder extends IntegralOrderItem {
  goodsId: Id;
}

export const VIDEO_FILE = 'video-course';

export const seedMall = () => ({
  classes: Object.entries(classNames).map(([id, classifyName]): GoodsClassifyItem => ({ id, classifyName })),
  goods: seedGoods(),
  activities: seedActivities(),
  /** The newest first, like the orders. */
  points: ['13800000001', '13800000002'].flatMap(seedPoints),
  orders: [] as MallOrder[],
  courses: [course(1, '雨雪天气安全驾驶', 'cloud-snow'), course(2, '货物捆扎与装载规范', 'package')],
  /** Seconds, by the id of a driver's learning record. */
  watched: new Map<Id, number>(),
  /** The drivers who may enter the web shop, by their tickets. */
  tickets: new Map<string, Driver>(),
});

export const merchant = {
  shopName: '鲁运司机之家',
  shopMobile: '0531-88886666',
  shopAddress: '山东省济南市历城区工业北路88号鲁运物流园A区',
};

export const mallGoods = (number: number, goodsName: string, changes: Partial<MallGoods> = {}): MallGoods => ({
  id: `mall-goods-${number}`,
  goodsName,
  goodsPicture: mallPicture('gift'),
  goodsIntroduce: `<h3>领取方式</h3><p>兑换后请凭订单编号到${merchant.shopName}领取，额外价格到店支付。</p>`,
  classifyId: 'daily',
  exchangeIntegral: 100,
  extMoney: 0,
  exchangeMaxNumber: 0,
  sellNumber: (number * 37) % 160,
  unitAddress: merchant.shopAddress,
  isListed: true,
  stock: 200,
  ...changes,
});

/** Points that are spent are a negative number. */
export const pointsRecord = (
  phone: string,
  num: number,
  sourceFrom: string,
  node: ActivityNodeEnum,
  creationTime = hoursFromNow(0),
): PointsRecord => ({ phone, num, sourceFrom, node, creationTime, scoreAddType: num < 0 ? 'payment' : 'income' });

const classNames = { truck: '车辆用品', daily: '生活百货', food: '食品饮料', digital: '数码电器', service: '园区服务' };

const catalogue: [name: string, icon: string, classifyId: keyof typeof classNames, points: number, money?: number][] = [
  ['车用尿素 10kg', 'drop', 'truck', 300],
  ['不锈钢保温杯 1.5L', 'coffee', 'daily', 450, 9.9],
  ['防滑劳保手套（5双）', 'hand', 'daily', 80],
  ['24V 车载快充', 'plug-charging', 'digital', 260, 5],
  ['防冻玻璃水 2L', 'spray-bottle', 'truck', 60],
  ['红烧牛肉面（12桶）', 'bowl-steam', 'food', 380],
  ['强光手电筒', 'flashlight', 'digital', 320],
  ['司机之家淋浴券', 'shower', 'service', 0, 2],
  ['反光三角警示牌', 'warning', 'truck', 150],
  ['干粉灭火器 2kg', 'fire-extinguisher', 'truck', 520, 15],
  ['纯棉毛巾（2条）', 'towel', 'daily', 70],
  ['矿泉水（24瓶）', 'pint-glass', 'food', 200],
  ['蓝牙耳机', 'headphones', 'digital', 900, 29.9],
  ['园区停车券（24小时）', 'garage', 'service', 120],
  ['偏光驾驶眼镜', 'sunglasses', 'daily', 350],
  ['轮胎气压表', 'gauge', 'truck', 180],
  ['茉莉花茶 250g', 'leaf', 'food', 240],
  ['行车记录仪', 'video-camera', 'digital', 2600, 99],
  ['食堂午餐券', 'fork-knife', 'service', 130],
  ['随车急救包', 'first-aid-kit', 'daily', 280],
  ['维修工具套装', 'wrench', 'truck', 1200, 39],
  ['充电宝 20000mAh', 'battery-charging', 'digital', 800, 19.9],
  ['加厚雨伞', 'umbrella', 'daily', 160],
];

const seedGoods = () => [
  ...catalogue.map(([name, icon, classifyId, exchangeIntegral, extMoney = 0], position) =>
    mallGoods(position + 1, name, {
      goodsPicture: mallPicture(icon),
      classifyId,
      exchangeIntegral,
      extMoney,
      exchangeMaxNumber: extMoney ? 2 : 0,
    }),
  ),
  mallGoods(catalogue.length + 1, '中秋月饼礼盒', { classifyId: 'food', isListed: false }),
];

const activity = (node: ActivityNodeEnum, title: string, icon: string, rules: string): ActivityItem => ({
  id: `activity-${node}`,
  node,
  picStr: mallPicture(icon, title),
  isEnable: true,
  details: `<h2>${title}</h2><p>${rules}</p><p>积分可在积分商城兑换商品，不可转让，不可提现。</p>`,
});

const seedActivities = () => [
  activity('signIn', '每日签到', 'calendar-check', '每天可签到一次，每次获得5积分。'),
  activity('backout', '邀请好友', 'users-three', '好友扫描您的推广码注册并通过认证，您可获得200积分。'),
  activity('accept', '接单有礼', 'truck', '活动期间每接一单可获得20积分。'),
  activity('arrived', '准时送达', 'flag-checkered', '在约定时间内签收的运单，每单可获得50积分。'),
  { ...activity('load', '装货奖励', 'package', '本活动已结束。'), isEnable: false },
];

const seedPoints = (phone: string) =>
  Array.from({ length: 24 }, (_, day) => {
    const time = hoursFromNow(-24 * (day + 1));
    if (day === 23) return pointsRecord(phone, 1000, '新司机认证奖励', 'none', time);
    return day % 3 === 2
      ? pointsRecord(phone, 50, '准时送达', 'arrived', time)
      : pointsRecord(phone, 5, '每日签到', 'signIn', time);
  });

const course = (number: number, courseName: string, icon: string): LearnRecord => ({
  id: `course-${number}`,
  courseName,
  coverUrl: mallPicture(icon, courseName),
  videoUrl: VIDEO_FILE,
});
