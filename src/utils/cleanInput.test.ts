import {
  cleanDecimal,
  cleanDigits,
  cleanKeyword,
  cleanMoney,
  cleanName,
  cleanPaperNumber,
  cleanPhone,
  cleanPlate,
  cleanText,
  withoutComposingBlanks,
} from './cleanInput';

type Case = readonly [read: (text: string) => string, typed: string, meant: string];

test.each<Case>([
  [cleanPhone, '138 0000 0001', '13800000001'],
  [cleanPhone, '+86 138-0000-0001', '13800000001'],
  [cleanPhone, '\u202d8613800000001\u202c', '13800000001'],
  [cleanPhone, '张师傅：１３８００００\u20060001。', '13800000001'],
  [cleanPhone, '86138', '86138'],
  [cleanPhone, '13800000001/13900000002', '13800000001/13900000002'],

  [cleanDigits, '农业银行 6228 4804 0256 4890 018', '6228480402564890018'],
  [cleanDigits, '6228a48', '6228a48'],
  [cleanDigits, '6228480402564890018（尾号0018）', '6228480402564890018(尾号0018)'],

  [cleanPaperNumber, '370102 19820315 4519 ', '370102198203154519'],
  [cleanPaperNumber, '身份证号：37010219820315451X', '37010219820315451X'],
  [cleanPaperNumber, '37010219820315451x', '37010219820315451X'],
  [cleanPaperNumber, '车架号 lz\u2006z5', 'lzz5'],
  [cleanPaperNumber, '鲁-370102', '鲁-370102'],
  [cleanPaperNumber, '3701身份证号：0219', '3701身份证号:0219'],

  [cleanPlate, '车牌：鲁a·8K35挂 ', '鲁A8K35挂'],
  [cleanPlate, '车牌号码 鲁A 8K35挂', '鲁A8K35挂'],
  [cleanKeyword, '鲁a·7152v', '鲁A7152V'],
  [cleanKeyword, 'yd88000003-1 ', 'YD88000003-1'],
  [cleanKeyword, '运单号：ＹＤ88000003', 'YD88000003'],
  [cleanKeyword, '138 0000 0004', '13800000004'],
  [cleanKeyword, 'pvc管', 'pvc管'],
  [cleanKeyword, '阿里木•买买提', '阿里木·买买提'],
  [cleanName, '阿里木•买买提●吐尔逊 ', '阿里木·买买提·吐尔逊'],
  [cleanText, ' 慢\u2006点 开。 ', '慢点 开。'],
  [(text) => cleanDecimal(text, '元/吨'), '95.5元/吨', '95.5'],
  [cleanMoney, '−50', '-50'],
  [cleanMoney, '1,2500', '1,2500'],
  [withoutComposingBlanks, ' or\u2006vik123', ' orvik123'],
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
  expect(cleanDecimal(typed, '吨')).toBe(meant);
});

test.each(['¥143.50', '￥143.50', '143.50元', '143。50块', 'RMB 143.50'])('"%s" is a sum', (typed) => {
  expect(cleanMoney(typed)).toBe('143.50');
});

test.each(['1,250', '3 5', '-3.5', '3-5', '1.2.3', '1.250,50', '3.5万', '40吨', '3元5', '合计,1250', 'abc', ''])(
  '"%s" kilograms are not guessed',
  (typed) => expect(cleanDecimal(typed, 'kg')).toBe(typed),
);
