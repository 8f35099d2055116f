import type { CarAuthRecord, DriverAuthRecord, ShipAuthRecord, ShipOwnerAuthRecord, UserInfo } from '@/model/api';
import { daysFromNow, hoursFromNow } from '../dates';
import type { Fleet, Membership } from '../fleet/records';
import { barge, trailer, vehicle } from '../vehicle/records';
import { type Holder, openedWallet, seedMoney, unopenedWallet, type Wallet } from '../wallet/records';

export const driverId = (phone: string) => `driver-${phone}`;

/** Somebody who can log in, with all that belongs to him. */
export interface Driver {
  phone: string;
  /** A driver who came through WeChat has no password until he resets it. */
  password: string | undefined;
  /** What a developer can try out with this driver. */
  about: string;
  passwordIsExpire: boolean;
  /** He has ended his account, and cannot log in any more. */
  ending?: 'disabled' | 'closed';
  user: UserInfo & { personID: string };
  papers: DriverAuthRecord | null;
  /** Vehicles and trailers; `isHead` tells them apart. */
  cars: CarAuthRecord[];
  /** Ids of other people's vehicles that he may drive and look at. */
  boundCarIds: string[];
  /** The vehicle and the trailer that are preselected when he grabs an order. */
  defaultCar?: { carId?: string; guaCarId?: string };
  shipOwner: ShipOwnerAuthRecord | null;
  ship: ShipAuthRecord | null;
  wallet: Wallet;
  /** The fleet that he leads, or has applied to lead. */
  fleet?: Fleet;
  memberships: Membership[];
}

/** The id by which waybills and grabs name him: that of his certification, which need not be his `personID`. */
export const roleId = ({ papers, shipOwner, user }: Driver) => papers?.id ?? shipOwner?.id ?? user.personID;

/** A driver without any papers; the others are made from him. */
export const newcomer = (phone: string, personName: string, about: string): Driver => ({
  phone,
  password: 'orvik123',
  about,
  passwordIsExpire: false,
  user: {
    accountName: phone,
    accountId: `account-${phone}`,
    loginId: phone,
    accountType: 'person',
    headPicture: '',
    isDriverTeam: false,
    orgName: '山东鲁运物流有限公司',
    orgCode: '001001',
    personName,
    personID: driverId(phone),
    shipOwnerState: 'none',
    orderReceivStatus: 'orderReceiving',
    score: 0,
    driverAppOpenId: '',
  },
  papers: null,
  cars: [],
  boundCarIds: [],
  shipOwner: null,
  ship: null,
  wallet: unopenedWallet(phone),
  memberships: [],
});

const identity = ({ phone, user }: Driver, idNo: string) =>
  ({
    id: user.personID,
    auditState: 'audited',
    loginAccountName: phone,
    name: user.personName,
    sex: Number(idNo[16]) % 2 ? 'male' : 'female',
    idNo,
    idNoFaceURL: 'pic-id-card-front',
    idCardStrTime: daysFromNow(-3000),
    idCardEndTime: daysFromNow(4300),
    ascriptionType: 'anchored',
  }) as const;

export const certified = (driver: Driver, idNo: string, cars: CarAuthRecord[]): Driver => ({
  ...driver,
  user: { ...driver.user, score: 96 },
  papers: {
    ...identity(driver, idNo),
    reverseOfIDCard: 'pic-id-card-back',
    address: '山东省济南市历城区工业北路66号',
    drivinglicenceType: 'A2',
    drivinglicenceTypeID: 'drivingLicenseType-A2',
    drivinglicenceURL: 'pic-driving-licence',
    drivingBacklicenceURL: 'pic-driving-licence-back',
    driverLicenseNumber: idNo,
    certificationAuthority: '济南市公安局交通警察支队',
    driverRegDate: daysFromNow(-3650),
    driverLicenseStrTime: daysFromNow(-1800),
    driverLicenseEndTime: daysFromNow(1850),
    qualificationType: 'jyxdlhwys',
    workQualificationNo: idNo,
    workQualificationURL: 'pic-qualification',
    workQualificationeEndTime: daysFromNow(1200),
    driverPhotoURL: 'pic-driver',
    orgCode: driver.user.orgCode,
    parentId: 'enterprise-carrier-1',
    parentOrgcode: '001001',
    timestamp: hoursFromNow(-2400),
  },
  cars,
  defaultCar: { carId: cars.find(({ isHead }) => isHead)?.id, guaCarId: cars.find(({ isHead }) => !isHead)?.id },
  wallet: openedWallet({ phone: driver.phone, name: driver.user.personName ?? '', idNo }),
});

/** Who he is to a bank. */
export const holderOf = ({ phone, papers, shipOwner }: Driver): Holder => {
  const role = papers ?? shipOwner;
  return { phone, name: role?.name ?? '', idNo: role?.idNo ?? '' };
};

export const teamLeader = (driver: Driver): Driver => ({
  ...driver,
  user: { ...driver.user, isDriverTeam: true },
  fleet: { auditState: 'audited', carIds: driver.cars.map(({ id }) => id) },
});

export const memberOf = (leader: string, driver: Driver, own: Partial<Membership> = {}): Driver => ({
  ...driver,
  memberships: [...driver.memberships, { leader, auditState: 'audited', isCollection: false, ...own }],
});

/** Gives the account a `personID` that is not the id of the certification, as can be on a real platform. */
const withPersonId = (personID: string, driver: Driver): Driver => ({ ...driver, user: { ...driver.user, personID } });

const withLicenceUntil = (driverLicenseEndTime: string, driver: Driver): Driver => ({
  ...driver,
  papers: driver.papers && { ...driver.papers, driverLicenseEndTime },
});

const weChatUser = (driver: Driver): Driver => ({
  ...driver,
  user: { ...driver.user, driverAppOpenId: 'openid-known' },
});

export const shipOwner = (driver: Driver, idNo: string): Driver => ({
  ...driver,
  user: { ...driver.user, accountType: 'shipOwner', shipOwnerState: 'audited', score: 92 },
  shipOwner: {
    ...identity(driver, idNo),
    idNoBackURL: 'pic-id-card-back',
    certificateNo: 'JS3205820113',
    certificateType: '二',
    authority: '江苏海事局',
    jobCategoryName: '船长',
    qianFaEndDate: daysFromNow(900),
  },
  ship: barge(),
});

const withMoney = (driver: Driver): Driver => ({
  ...driver,
  wallet: { ...driver.wallet, ...seedMoney[driver.phone]?.(driver.wallet) },
});

export const seedDrivers = () => people().map(withMoney);

const people = (): Driver[] => [
  {
    ...weChatUser(
      certified(newcomer('13800000001', '张建国', '已认证，已绑定微信，没有运输中的运单'), '370102198203154519', [
        vehicle('鲁A8K356'),
        vehicle('鲁A7152V'),
        trailer('鲁A22K8挂'),
      ]),
    ),
    boundCarIds: ['car-鲁B9C403'],
  },
  certified(newcomer('13800000002', '李志强', '已认证，有一张运输中的运单'), '370983198711023314', [
    vehicle('鲁J5D829'),
    trailer('鲁J31B6挂'),
  ]),
  {
    ...certified(newcomer('13800000003', '王海燕', '密码已过期'), '371302199005261221', [vehicle('鲁Q3F718')]),
    passwordIsExpire: true,
  },
  teamLeader(
    certified(newcomer('13800000004', '赵卫东', '车队长'), '370203197906188018', [
      vehicle('鲁B6H217'),
      vehicle('鲁B9C403'),
      trailer('鲁B50Q1挂'),
    ]),
  ),
  newcomer('13800000005', '陈小龙', '尚未认证'),
  shipOwner(newcomer('13800000006', '周长江', '船东，有一艘船'), '320582197508123318'),
  withLicenceUntil(
    daysFromNow(12),
    certified(newcomer('13800000007', '马永福', '驾驶证即将到期，行驶证已过期'), '370481197804226113', [
      { ...vehicle('鲁D7C164'), drivinglicenseEndTime: daysFromNow(-9) },
      trailer('鲁D46E9挂'),
    ]),
  ),
  memberOf(
    '13800000004',
    withPersonId(
      'person-7041',
      certified(newcomer('13800000011', '刘德海', '赵卫东的车队成员'), '370282198409121517', [
        vehicle('鲁B2M638'),
        trailer('鲁B73T5挂'),
      ]),
    ),
  ),
  memberOf(
    '13800000004',
    certified(newcomer('13800000012', '孙立军', '赵卫东的车队成员'), '370285199102270436', [
      vehicle('鲁B4R905'),
      trailer('鲁B18W2挂'),
    ]),
    { isCollection: true, agreementUrlId: 'pic-collection-proof' },
  ),
  memberOf(
    '13800000004',
    certified(newcomer('13800000013', '高明辉', '已申请加入赵卫东的车队'), '370214199306174812', [
      { ...vehicle('鲁BF20386'), color: '黄绿色' },
    ]),
    { auditState: 'auditing', agreementUrlId: 'pic-collection-proof' },
  ),
  memberOf(
    '13800000004',
    certified(newcomer('13800000014', '郭庆林', '已申请退出赵卫东的车队'), '370283198012053536', [vehicle('鲁B7N152')]),
    { auditState: 'quiting', quitRemark: '家里有事，准备回老家跑短途。' },
  ),
  teamLeader(
    certified(newcomer('13800000015', '韩玉山', '车队长，还没有成员'), '371402197703290917', [vehicle('鲁N3G580')]),
  ),
];
