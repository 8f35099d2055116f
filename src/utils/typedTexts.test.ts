import {
  typedDecimal,
  typedDigits,
  typedExactly,
  typedKeyword,
  typedMoney,
  typedName,
  typedNumber,
  typedPhone,
  typedPlate,
  typedText,
} from './typedTexts';

type Case = readonly [read: (text: string) => string, typed: string, meant: string];

test.each<Case>([
  [typedPhone, '138 0000 0001', '13800000001'],
  [typedPhone, '+86 138-0000-0001', '13800000001'],
  [typedPhone, '\u202d8613800000001\u202c', '13800000001'],
  [typedPhone, '张师傅：１３８００００\u20060001。', '13800000001'],
  [typedPhone, '86138', '86138'],
  [typedPhone, '13800000001/13900000002', '13800000001/13900000002'],

  [typedDigits, '农业银行 6228 4804 0256 4890 018', '6228480402564890018'],
  [typedDigits, '6228a48', '6228a48'],
  [typedDigits, '6228480402564890018（尾号0018）', '6228480402564890018(尾号0018)'],

  [typedNumber, '370102 19820315 4519 ', '370102198203154519'],
  [typedNumber, '身份证号：37010219820315451X', '37010219820315451X'],
  [typedNumber, '37010219820315451x', '37010219820315451X'],
  [typedNumber, '车架号 lz\u2006z5', 'lzz5'],
  [typedNumber, '鲁-370102', '鲁-370102'],
  [typedNumber, '3701身份证号：0219', '3701身份证号:0219'],

  [typedPlate, '车牌：鲁a·8K35挂 ', '鲁A8K35挂'],
  [typedPlate, '车牌号码 鲁A 8K35挂', '鲁A8K35挂'],
  [typedKeyword, '鲁a·7152v', '鲁A7152V'],
  [typedKeyword, 'yd88000003-1 ', 'YD88000003-1'],
  [typedKeyword, '运单号：ＹＤ88000003', 'YD88000003'],
  [typedKeyword, '138 0000 0004', '13800000004'],
  [typedKeyword, 'pvc管', 'pvc管'],
  [typedKeyword, '阿里木•买买提', '阿里木·买买提'],
  [typedName, '阿里木•买买提●吐尔逊 ', '阿里木·买买提·吐尔逊'],
  [typedText, ' 慢\u2006点 开。 ', '慢点 开。'],
  [(text) => typedDecimal(text, '元/吨'), '95.5元/吨', '95.5'],
  [typedMoney, '−50', '-50'],
  [typedMoney, '1,2500', '1,2500'],
  [typedExactly, ' or\u2006vik123', ' orvik123'],
])('%p takes "%s" as "%s"', (read, typed, meant) => {
  expect(read(typed)).toBe(meant);
});

test.each([
  ['.5', '0.5'],
  ['3。5', '3.5'],
  ['3，5', '3.5'],
  ['31，', '31'],
  ['３１．２５', '31.25'],
  ['净重：31.25吨。', '31.25'],
  ['净重：.5 T', '0.5'],
  ['1,250.50', '1250.50'],
  ['1，250，000', '1250000'],
  ['0,250', '0.250'],
  ['\u202d31.25\u202c', '31.25'],
])('%s tonnes are %s', (typed, meant) => {
  expect(typedDecimal(typed, '吨')).toBe(meant);
});

test.each(['¥143.50', '￥143.50', '143.50元', '143。50块', 'RMB 143.50'])('"%s" is a sum', (typed) => {
  expect(typedMoney(typed)).toBe('143.50');
});

test.each(['1,250', '3 5', '-3.5', '3-5', '1.2.3', '1.250,50', '3.5万', '40吨', '3元5', '合计,1250', 'abc', ''])(
  '"%s" kilograms are not guessed',
  (typed) => expect(typedDecimal(typed, 'kg')).toBe(typed),
);
