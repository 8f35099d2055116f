/**
 * What a driver means by what he has typed, spoken or pasted. None of these functions guesses: of a text that can be
 * read in two ways nothing is left out, so that the checks refuse it in words.
 */

/** How a `TypedInput` takes what is typed into it. */
export interface InputOptions {
  /** One of the functions below. */
  read: (typed: string) => string;
  /** A text is cut to it. */
  maxLength?: number;
  /** With so many characters a number is complete, and the keyboard closes. */
  fullLength?: number;
  /** "31." is half a number, and waits for its rest. */
  takesDecimals?: boolean;
}

/** Some keyboards put it between the syllables of a word that is still being composed, and may leave it there. */
const COMPOSING_BLANK = '\u2006';

/** For a password or an opinion: everything else stays as the driver has typed it. */
export const withoutComposingBlanks = (text: string) => text.replaceAll(COMPOSING_BLANK, '');

export const cleanText = (text: string) => withoutComposingBlanks(text).trim();

/** Never through the middle of a sign that takes two characters, such as a smiley. */
export const cutTo = (text: string, longest: number) => text.slice(0, longest).replace(/[\ud800-\udbff]$/, '');

/** The name of a person. Keyboards have several signs for the dot in "阿里木·买买提", and the platform knows one. */
export const cleanName = (text: string) =>
  cleanText(text).replace(/([一-龥])\s*[·•・‧∙⋅･●˙．.。]\s*(?=[一-龥])/g, '$1·');

/** The only number in the text, whatever words stand around it. For numbers that have digits only, such as a card's. */
export function cleanDigits(text: string) {
  const typed = plain(text);
  const [, digits] = /^(?:\D*[^\dA-Za-z.])?(\d(?:[\s-]*\d)*)(?:[^\dA-Za-z.]\D*)?$/.exec(typed) ?? [];
  return digits?.replace(/\D/g, '') ?? typed;
}

/** The code of an SMS. iPhones may put one that they offer in twice. */
export const cleanCode = (text: string) => cleanDigits(text).replace(/^(\d{6})\1$/, '$1');

/** A phone number as the platform takes it. Contacts and suggestions write it with blanks, hyphens and +86. */
export const cleanPhone = (text: string) => cleanDigits(text).replace(/^(00)?86(?=1\d{10}$)/, '');

export const phoneInputOptions = { read: cleanPhone, fullLength: 11 };

/**
 * The number of a paper, which may have letters. It is mostly copied with its blanks, and from a message with its name. The
 * X that ends some ID numbers is a capital on the card and in its photo's reading, and small on a phone's keyboard.
 */
export const cleanPaperNumber = (text: string) =>
  plain(text)
    .replace(/^(\D*:|[一-龥()]*[号码证]\s*(?=[\dA-Za-z]))|\s/g, '')
    .replace(/^(\d{17})x$/, '$1X');

/** A plate as the platform has it. On the vehicle there is a dot in it, and in a message a blank or a caption. */
export const cleanPlate = (text = '') =>
  plain(text)
    .replace(/^(.*:|车牌号?码?)|[\s·•・‧.-]/g, '')
    .toUpperCase();

/** What is searched for: a plate, a phone, a name, or the code of a waybill or of goods as the platform has it. */
export function cleanKeyword(text = '') {
  const [plate, phone, code] = [cleanPlate(text), cleanPhone(text), cleanPaperNumber(text).toUpperCase()];
  if (/^[一-龥][A-Z][\dA-Z]+[一-龥]?$/.test(plate)) return plate;
  if (/^1\d{10}$/.test(phone)) return phone;
  return /^[A-Z]{2}\d[\d-]+$/.test(code) ? code : cleanName(text);
}

const SAME_UNITS = [
  ['吨', 't'],
  ['千克', '公斤', 'kg'],
  ['毫米', 'mm'],
  ['元', '块', '块钱', '圆'],
];

/**
 * A quantity or a sum. "。" and "，" stand for the point; commas before a point, or several, part thousands. One comma
 * before three digits or more could be either, and in another unit the number would be another one.
 */
export function cleanDecimal(text: string, unit: string) {
  const typed = plain(text);
  const [, number, itsUnit = ''] = NUMBER_IN_WORDS.exec(typed.replaceAll('。', '.')) ?? [];
  if (!number || !isSameUnit(itsUnit, unit) || /^[1-9]\d*,\d{3,}$/.test(number)) return typed;
  if (/^[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(number)) return number.replaceAll(',', '');
  const [, whole, fraction] = /^(\d*)(?:[.,](\d*))?$/.exec(number) ?? [];
  if (!whole && !fraction) return typed;
  return (whole || '0') + (fraction ? `.${fraction}` : '');
}

export const cleanMoney = (text: string) => cleanDecimal(text, '元');

export const decimalInputOptions = (unit: string): InputOptions => ({
  read: (text) => cleanDecimal(text, unit),
  takesDecimals: true,
});

export const isDecimal = (text: string) => /^\d+(\.\d+)?$/.test(text);

/** A point before the number belongs to it, unless it follows upon a word: "合计，1250". */
const NUMBER_IN_WORDS = /^(?:[^\d.,-]*[^\d.,\w一-龥-]|[^\d.,-]*(?=\d))?([\d.,]+)\s*([^\d.,-]*)$/;

function isSameUnit(typed: string, unit: string) {
  // For a price per tonne the driver mostly writes only the money.
  const [one, other] = [typed, unit.split('/')[0] ?? ''].map((name) => name.toLowerCase());
  if (!typed || typed === unit || one === other) return true;
  return SAME_UNITS.some((names) => [one, other].every((name) => names.includes(name ?? '')));
}

/** Contacts and messages may put them around a number: nobody sees them, and nobody could take them out. */
const UNSEEN = /[\u200b-\u200f\u202a-\u202e\u2060]/g;

/** Chinese keyboards and messages have digits, letters and signs as wide as a character, and dictation ends with "。". */
export const plain = (text: string) =>
  cleanText(text.replace(UNSEEN, ''))
    .replace(/[！-～]/g, (sign) => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))
    .replace(/[–−]/g, '-')
    // A sign that stands alone may be the start of a number.
    .replace(/([^\s.,;。])[\s.,;。]+$/, '$1');
