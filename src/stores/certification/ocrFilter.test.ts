import { FieldSettingFeed } from './FieldSettingFeed';
import { type FieldType, filterOcrData } from './ocrFilter';

test.each<[FieldType, string | null, string]>([
  ['身份证号', '110101 19900307 425X', '11010119900307425X'],
  ['身份证号', '11010119900307425X公安', '11010119900307425X'],
  ['身份证号', '1101011990030742', ''],
  ['司机姓名', '阿不都·热合曼。', '阿不都·热合曼'],
  ['司机姓名', '刘䶮飞', ''],
  ['司机姓名', '刘𬱖飞', ''],
  ['身份证地址', '河北省唐山市 路北区12-3号#', '河北省唐山市路北区12-3号'],
  ['识别代码', 'LZGJLGY84-KX012345*6789', 'LZGJLGY84KX012345678'],
  ['所有人', '顺达物流（唐山）有限公司、', '顺达物流（唐山）有限公司'],
  ['注册地', '唐山-路北区', '唐山路北区'],
  // The filter lets brackets pass, and the field's rule does not.
  ['注册地', '唐山-路北(东)', ''],
  ['车长', '12.5m', '12.5'],
  ['发动机号', null, ''],
])('%s read as "%s" fills in "%s"', (field, text, filled) => {
  expect(filterOcrData(text, field)).toBe(filled);
});

test("the operator's rule for a field holds as soon as it has come", () => {
  const fields = [
    { name: 'VehicleWeight', checkRule: '^\\d{5}$' },
    { name: 'VehicleLength', checkRule: null },
  ];
  const groups = [{ name: '车辆认证字段必填配置', items: [{ fields }] }];
  FieldSettingFeed.getServerConfig(groups);
  expect([filterOcrData('125t', '总质量'), filterOcrData('25000kg', '总质量'), filterOcrData('9.6m', '车长')]).toEqual([
    '',
    '25000',
    '9.6',
  ]);
});
