import type { AuditedEnterprise, CarDictionaries, DictionaryItem } from '@/model/api';

/** An item's id is its dictionary and its name: "carType-重型半挂牵引车". */
const items = (dictionary: string, ...names: string[]): DictionaryItem[] =>
  names.map((name) => ({ id: `${dictionary}-${name}`, name, alias: name }));

export const dictionaries: Record<string, DictionaryItem[]> = {
  carType: [
    ...items(
      'carType',
      '重型半挂牵引车',
      '重型仓栅式货车',
      '重型自卸货车',
      '重型厢式货车',
      '轻型厢式货车',
      '大型轮式拖拉机',
    ),
    ...items('carType', '重型仓栅式半挂车', '重型平板半挂车', '重型集装箱半挂车'),
    // Without an alias it is not for drivers.
    { id: 'carType-专项作业车', name: '专项作业车' },
  ],
  drivingLicenseType: items('drivingLicenseType', 'A1', 'A2', 'B1', 'B2', 'C1'),
};

/** The first type is the default. */
const colour = (name: string, ...plateTypes: string[]) => ({
  id: `color-${name}`,
  name,
  alias: name,
  carNoTypeList: items('plateType', ...plateTypes).map((type, index) => ({ ...type, isDefault: index === 0 })),
});

export const carDictionaries: CarDictionaries = {
  energyList: items('energy', '柴油', '汽油', '天然气', '新能源'),
  colorList: [colour('黄色', '大型汽车', '挂车'), colour('蓝色', '小型汽车'), colour('绿色', '新能源汽车', '农用车')],
};

export const auditedEnterprises: AuditedEnterprise[] = [
  { enterpriseId: 'enterprise-carrier-1', enterpriseName: '山东鲁运物流有限公司', orgCode: '001001' },
  { enterpriseId: 'enterprise-carrier-2', enterpriseName: '江苏苏运物流有限公司', orgCode: '001002' },
  { enterpriseId: 'enterprise-fleet-1', enterpriseName: '济南顺达运输有限公司', orgCode: '001001001' },
];
