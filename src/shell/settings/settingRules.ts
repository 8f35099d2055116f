/** How a value of the platform becomes a field. A rule that gives nothing leaves the field at its first value. */
export type SettingRule<Value> = (sent: unknown, last: unknown) => Value | undefined;

export const is = (wanted: string) => (sent: unknown) => String(sent) === wanted;

export const isOn = is('1');

export const isNot = (wanted: string) => (sent: unknown) => String(sent) !== wanted;

export const text = (sent: unknown) => String(sent ?? '');

/** Of several choices in one text. */
export const includes = (choice: string) => (sent: unknown) =>
  isSent(sent) ? String(sent).includes(choice) : undefined;

/** Each may be followed by a semicolon, also the last. */
export const words = (sent: unknown) => (isSent(sent) ? String(sent).replace(/;$/, '').split(';') : undefined);

const isSent = (sent: unknown) => sent !== undefined && sent !== null;
