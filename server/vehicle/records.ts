import type { AuditState, CarAuthRecord, ShipAuthRecord } from '@/model/api';
import { daysFromNow, hoursFromNow } from '../dates';

const STATE_TEXTS: Record<AuditState, string> = {
  none: '未认证',
  auditing: '审核中',
  audited: '已审核',
  auditReject: '审核拒绝',
  auditRepulse: '审核打回',
};

/** The fields of a record that say where its review stands. */
export const inState = (auditState: AuditState) => ({ auditState, auditState_Text: STATE_TEXTS[auditState] });

function roadVehicle(plateNumber: string, isHead: boolean): CarAuthRecord {
  const plateType = isHead ? '大型汽车' : '挂车';
  return {
    id: `car-${plateNumber}`,
    ...inState('audited'),
    changeAudit: 'yiExamine',
    isBelongLogin: true,
    isStart: true,
    parentId: 'enterprise-carrier-1',
    parentOrgcode: '001001',
    plateNumber,
    isHead,
    color: '黄色',
    colorID: 'color-黄色',
    plateType,
    plateTypeID: `plateType-${plateType}`,
    belonger: '山东鲁运物流有限公司',
    houserName: '山东鲁运物流有限公司',
    natureOfUsage: '货运',
    ascriptionType: 'anchored',
    certificationAuthority: '济南市公安局交通警察支队',
    registrationDate: daysFromNow(-1100),
    dateOfIssue: daysFromNow(-1090),
    drivinglicenseEndTime: daysFromNow(500),
    transportationlicenseEndTime: daysFromNow(640),
    drivinglicenseURL: 'pic-vehicle-licence',
    drivingBacklicenseUrl: 'pic-vehicle-licence-back',
    roadTransportCertificateURL: 'pic-transport-certificate',
    drivingBacklicenseAttachUrl: 'pic-vehicle-licence-back',
    transportationlicenseNo: '370112008561',
    operationlicenseNo: '370112003274',
    timestamp: hoursFromNow(-2000),
    carExtOutput: {
      annualReviewStrTime: daysFromNow(-230),
      annualReviewEndTime: daysFromNow(500),
      carBzOrIdCardAudit: 'bzAudit',
    },
  };
}

export const vehicle = (plateNumber: string): CarAuthRecord => ({
  ...roadVehicle(plateNumber, true),
  submitFrom: true,
  carType: '重型半挂牵引车',
  carTypeID: 'carType-重型半挂牵引车',
  vin: 'LZZ1CLWB7MA654218',
  engineNo: '210817063547',
  fuelType: '柴油',
  energyTypeName: '柴油',
  energyTypeId: 'energy-柴油',
  emissionType: '国Ⅵ',
  carBrand: '豪沃',
  totalMass: '25000',
  curbWeight: '8800',
  tractionCapacity: '40000',
  approvedLoadCapacity: '40000',
  carryCapacity: '40000',
  axleType: '三轴',
});

export const trailer = (plateNumber: string): CarAuthRecord => ({
  ...roadVehicle(plateNumber, false),
  carType: '重型仓栅式半挂车',
  carTypeID: 'carType-重型仓栅式半挂车',
  vin: 'LA9940R37M0LYT126',
  totalMass: '40000',
  curbWeight: '6500',
  carryCapacity: '33500',
  carLength: '13000',
  carWidth: '2550',
  carHeight: '3950',
  axleType: '三轴',
});

export const barge = (): ShipAuthRecord => ({
  id: 'ship-413826157',
  auditState: 'audited',
  shipName: '苏张货1688',
  englishShipName: 'SU ZHANG HUO 1688',
  shipNumber: '20186482713',
  imo: 'CN20186482713',
  tripartiteId: '413826157',
  shipType: 'dryBulkCarrier',
  loadCapacity: 2850,
  sealingEquipmentType: 'rainCloth',
  cockpitType: 'posterior',
  hasMonitor: true,
  hasHole: false,
  shipCertificateUrl: 'pic-ship-certificate',
  shipProjectUrl: 'pic-ship-certificate',
  certificateEnTime: daysFromNow(800),
});
