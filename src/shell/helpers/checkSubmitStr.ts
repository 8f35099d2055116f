import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';

/** The platform would read these as "no text". */
const reservedWords = ['null', 'NUll', 'undefined'];

/** Whether a typed text may be sent; if not, the driver is told why. White space does not count. */
export function checkSubmitStr(typed: string | null | undefined, tips: string, length = 0) {
  const refusal = refusalKey((typed ?? '').replace(/\s/g, ''), length);
  if (refusal) Toast.info(t(refusal, { tips, length }));
  return !refusal;
}

function refusalKey(text: string, leastLength: number) {
  if (!text) return 'appDriverHint:toast.pleaseInput';
  if (reservedWords.includes(text)) return 'appDriverHint:toast.inputSuccess';
  return text.length < leastLength ? 'appDriverHint:toast.inputLengthTips' : undefined;
}
