import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';

/** The platform would read these as "no text". */
const reservedWords = ['null', 'NUll', 'undefined'];

/** Whether a typed text may be sent; if not, the driver is told why. White space does not count. */
export function checkSubmitStr(typed: string | null | undefined, tips: string, length = 0) {
  const refusal = refusalKey((typed ?? '').replace(/\s/g, ''), length);
  if (refusal) Toast.fail(t(refusal, { tips, length }));
  return !refusal;
}

function refusalKey(text: string, leastLength: number) {
  if (!text) return 'appDriverHint:toast.pleaseInput' /* 请输入{{tips}} */;
  if (reservedWords.includes(text)) return 'appDriverHint:toast.inputSuccess' /* 请输入正确的{{tips}} */;
  return text.length < leastLength
    ? 'appDriverHint:toast.inputLengthTips' /* {{tips}}长度不能小于{{length}}… */
    : undefined;
}
