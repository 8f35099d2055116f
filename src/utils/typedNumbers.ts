const PHONE_LENGTH = 11;

/** A phone number as the platform takes it. Contacts and suggestions write it with blanks, hyphens and +86. */
export const typedPhone = (text: string, before: string) =>
  cut(text.replace(/[^\w+]/g, '').replace(/^(\+|00)86|^86(?=1\d{10}$)/, ''), PHONE_LENGTH, before);

/** The number of a paper, which is mostly copied with its blanks. */
export const typedNumber = (text: string, before: string, longest = Number.POSITIVE_INFINITY) =>
  cut(text.replace(/\s/g, ''), longest, before);

function cut(number: string, longest: number, before: string) {
  // What the platform holds may be longer, and loses only what is taken back.
  if (number.length <= longest || number.length < before.length) return number;
  // To a whole number nothing is added: a digit typed into its middle would push out the last one.
  return number.length === before.length + 1 ? before : number.slice(0, longest);
}
