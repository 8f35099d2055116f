type Phone = string | null | undefined;

/** The call log writes a number its own way: with the country code, with blanks, with hyphens. */
export const isSameNumber = (one: Phone, other: Phone) =>
  !!nationalDigits(one) && nationalDigits(one) === nationalDigits(other);

/**
 * Shippers type these numbers, and "*" or "#" would make a service code of one. Nothing for what is no number; the first
 * of several, and without an extension.
 */
export function dialAddress(phone: Phone) {
  const [first = ''] = (phone ?? '').split(/[/、,，;；转]/);
  const keys = first.replace(/[\s()（）-]/g, '');
  return /^\+?\d+$/.test(keys) ? `tel:${keys}` : undefined;
}

/** After the country code an area code loses its leading zero, so none is compared. */
const nationalDigits = (phone: Phone) => (phone ?? '').replace(/\D/g, '').replace(/^(0*86(?=\d{9}))?0*/, '');
