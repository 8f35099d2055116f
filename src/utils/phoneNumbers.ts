type Phone = string | null | undefined;

/** Hides the fourth to the seventh character. */
export const getEncryptionPhone = (phone: Phone) => (phone ? `${phone.slice(0, 3)}****${phone.slice(7)}` : '');

export const desensitizationUtil = getEncryptionPhone;

/** The call log writes a number its own way: with the country code, with blanks, with hyphens. */
export const isSameNumber = (one: Phone, other: Phone) =>
  !!nationalDigits(one) && nationalDigits(one) === nationalDigits(other);

/** Numbers come from the platform: only what a dial pad has goes on. Nothing for a text without a digit. */
export function dialAddress(phone: Phone) {
  const keys = (phone ?? '').replace(/[^\d+*#,]/g, '');
  return /\d/.test(keys) ? `tel:${keys.replaceAll('#', '%23')}` : undefined;
}

/** After the country code an area code loses its leading zero, so none is compared. */
const nationalDigits = (phone: Phone) => (phone ?? '').replace(/\D/g, '').replace(/^(0*86(?=\d{9}))?0*/, '');
