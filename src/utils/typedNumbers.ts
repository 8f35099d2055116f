const PHONE_LENGTH = 11;

/** Chinese keyboards and messages also have digits, letters and signs that are as wide as a character. */
const narrow = (text: string) => text.replace(/[．-ｚ]/g, (sign) => String.fromCharCode(sign.charCodeAt(0) - 0xfee0));

/** A phone number as the platform takes it. Contacts and suggestions write it with blanks, hyphens and +86. */
export const typedPhone = (text: string, before: string) =>
  cut(
    narrow(text)
      .replace(/[^\w+]/g, '')
      .replace(/^(\+|00)86|^86(?=1\d{10}$)/, ''),
    PHONE_LENGTH,
    before,
  );

/** The number of a paper, which is mostly copied with its blanks, and from a message with its caption. */
export const typedNumber = (text: string, before: string, longest = Number.POSITIVE_INFINITY) =>
  cut(narrow(text).replace(/^.*:|\s/g, ''), longest, before);

/** One that has digits only, such as a card's. */
export const typedDigits = (text: string, before: string, longest = Number.POSITIVE_INFINITY) =>
  cut(narrow(text).replace(/\D/g, ''), longest, before);

/** A quantity or a sum: "。" and "，" stand for the point, a comma also between thousands; a unit goes. */
export const typedDecimal = (text: string) =>
  narrow(text)
    .replace(/^[^\d.。,，]+|[^\d.。,，]+$|[,，](?=\d{3}(\D|$))/g, '')
    .replace(/[。,，]/g, '.')
    .replace(/^\./, '0.');

/** A plate as the platform has it. On the vehicle there is a dot in it, in a message a blank or a caption. */
export const typedPlate = (text: string) =>
  narrow(text)
    .replace(/^.*:|[\s·•.-]/g, '')
    .toUpperCase();

/** Of a person: keyboards have several signs for the dot in "阿里木·买买提", and the platform knows one. */
export const typedName = (text: string) => text.trim().replace(/([\u4e00-\u9fa5])[•・‧．.](?=[\u4e00-\u9fa5])/g, '$1·');

function cut(number: string, longest: number, before: string) {
  // What the platform holds may be longer, and loses only what is taken back.
  if (number.length <= longest || number.length < before.length) return number;
  // To a whole number nothing is added: a digit typed into its middle would push out the last one.
  return number.length === before.length + 1 ? before : number.slice(0, longest);
}
