import { RegularUtil } from '@/shell/settings/RegularUtil';
import type { RuleName } from '@/utils/ruleTable';
import { AuthFieldSettingStore, type FieldSettingName } from './AuthFieldSettingStore';

const CHINESE = '\\u4e00-\\u9fa5';
const LETTERS = 'a-zA-Z';
const DIGITS = '0-9';
const WORDS = CHINESE + LETTERS + DIGITS;
/** Chinese characters that few people have in their names. */
const RARE = '\\u3007\\u3400-\\u4dbf\\u9fa6-\\u9fff\\ud840-\\udfff';

/** The characters that each filter keeps. */
const kept = {
  数字字母: DIGITS + LETTERS,
  汉字字母数字短线: `${WORDS}\\-`,
  数字小数: `${DIGITS}.`,
  汉字数字字母: WORDS,
  汉字数字字母括号: `${WORDS}()（）`,
  汉字数字字母特殊符号: `${WORDS}.()@#$%^*+?`,
  // Rare characters are kept: without them it would be another name. The rule of the field may still refuse them.
  汉字数字字母圆点: `${WORDS}${RARE}·`,
};

type FilterType = keyof typeof kept;

/** A rule is read at each use, because the platform's rules load after the start. */
const rule = (name: RuleName) => () => RegularUtil.verifyOcrRegex(name);
const setting = (name: FieldSettingName) => () => AuthFieldSettingStore[name].checkRule;

/** For each field: its filter, its greatest length, and the rule that the result must meet. */
const fields = {
  驾驶证档案编号: ['数字字母', 20, rule('fileNumber')],
  行驶证发证机关: ['汉字数字字母', 128, rule('certificationAuthority')],
  司机姓名: ['汉字数字字母圆点', 30, rule('userName')],
  身份证号: ['数字字母', 18, rule('idCardNo')],
  身份证地址: ['汉字字母数字短线', 120, rule('idCardAdress')],
  道路运输证号: ['数字字母', 20, setting('TransportationlicenseNo')],
  从业资格证号: ['数字字母', 20, setting('driverCertificateNumber')],
  道路经营许可证号: ['数字字母', 20, setting('roadOperationPermitNo')],
  使用性质: ['汉字数字字母', 20, rule('natureOfUsage')],
  所有人: ['汉字数字字母括号', 128, rule('belonger')],
  识别代码: ['数字字母', 20, rule('vin')],
  发动机号: ['数字字母', 50, rule('engineNo')],
  行驶证档案编号: ['数字字母', 50, setting('drivingLiscenceNo')],
  总质量: ['数字小数', 10, setting('vehicleWeight')],
  车辆载重: ['数字小数', 10, rule('carryCapacity')],
  核定载质量: ['数字小数', 10, setting('vehicleLoadWeight')],
  车长: ['数字小数', 10, setting('vehicleLength')],
  车宽: ['数字小数', 10, setting('vehicleWidth')],
  车高: ['数字小数', 10, setting('vehicleHeight')],
  道路运输证业户名称: ['汉字数字字母括号', 50, setting('HouserName')],
  注册地: ['汉字数字字母特殊符号', 512, setting('RegisterLocal')],
} as const satisfies Record<string, [FilterType, number, () => string | null | undefined]>;

export type FieldType = keyof typeof fields;

/** Cleans a text that was read from a photo for its field. Empty if it can't be right: then the driver fills it in. */
export function filterOcrData(text: string | null | undefined, field: FieldType) {
  const [filter, length, pattern] = fields[field];
  const filtered = String(text ?? '').replace(new RegExp(`[^${kept[filter]}]`, 'g'), '');
  return RegularUtil.verifyOcrData(filtered.slice(0, length), pattern());
}
