type Phone = string | null | undefined;

const PHONE_LENGTH = 11;

/** The call log writes a number its own way: with the country code, with blanks, with hyphens. */
export const isSameNumber = (one: Phone, other: Phone) =>
  !!nationalDigits(one) && nationalDigits(one) === nationalDigits(other);

/**
 * A phone number as the platform takes it. Contacts and suggestions write it with blanks, hyphens and +86. To a whole
 * number nothing is added: a digit typed into its middle would push out the last one.
 */
export function typedPhone(text: string, before: string) {
  const phone = text.replace(/[^\w+]/g, '').replace(/^(\+|00)86|^86(?=1\d{10}$)/, '');
  return phone.length === PHONE_LENGTH + 1 && before.length === PHONE_LENGTH ? before : phone.slice(0, PHONE_LENGTH);
}

/** Shippers type these numbers, and "*" or "#" would make a service code of one. Nothing for what is no number. */
export function dialAddress(phone: Phone) {
  const keys = (phone ?? '').replace(/[\s()-]/g, '');
  return /^\+?\d+$/.test(keys) ? `tel:${keys}` : undefined;
}

/** After the country code an area code loses its leading zero, so none is compared. */
const nationalDigits = (phone: Phone) => (phone ?? '').replace(/\D/g, '').replace(/^(0*86(?=\d{9}))?0*/, '');
