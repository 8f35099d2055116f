import { typedDecimal, typedDigits, typedName, typedNumber, typedPhone, typedPlate } from './typedNumbers';

test.each([
  ['138 0000 0001', '13800000001'],
  ['+86 138-0000-0001', '13800000001'],
  ['\u202d8613800000001\u202c', '13800000001'],
  ['１３８００００\u20060001', '13800000001'],
  ['+8', '+8'],
  ['86138', '86138'],
  ['138000000012', '13800000001'],
  ['138500000001', '13800000001', '13800000001'],
])('"%s" is entered as "%s"', (text, phone, before = '') => {
  expect(typedPhone(text, before)).toBe(phone);
});

test.each([
  ['370102 19820315 4519 ', '370102198203154519'],
  ['3701021982031545190', '370102198203154519'],
  ['身份证号：370102198203154519', '370102198203154519'],
  ['3709102198203154519', '370102198203154519', '370102198203154519'],
  ['3701021982031545190', '3701021982031545190', '37010219820315451900'],
])('of 18 characters "%s" is entered as "%s"', (text, number, before = '') => {
  expect(typedNumber(text, before, 18)).toBe(number);
});

test.each([
  [typedDigits, '农业银行 6228 4804 0256 4890 018', '6228480402564890018'],
  [typedDecimal, '.5', '0.5'],
  [typedDecimal, '31，', '31.'],
  [typedDecimal, '３1。25吨', '31.25'],
  [typedDecimal, '¥1,250.50', '1250.50'],
  [typedPlate, '车牌：鲁a·8K35挂 ', '鲁A8K35挂'],
  [typedName, '阿里木•买买提 ', '阿里木·买买提'],
])('%p takes "%s" as "%s"', (read, text, meant) => {
  expect(read(text, '')).toBe(meant);
});
