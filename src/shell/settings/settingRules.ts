/** Makes a field's value of what the platform has sent. Where it makes nothing, the field has its first value again. */
export type SettingRule<Value> = (sent: unknown, last: unknown) => Value | undefined;

export const is = (wanted: string) => (sent: unknown) => String(sent) === wanted;

export const isNot = (wanted: string) => (sent: unknown) => String(sent) !== wanted;

export const isOn = is('1');

export const text = (sent: unknown) => String(sent ?? '');

export const includes = (choice: string) => (sent: unknown) => textIfSet(sent)?.includes(choice);

/** Each may be followed by a semicolon, the last one too. */
export const words = (sent: unknown) => textIfSet(sent)?.replace(/;$/, '').split(';');

const textIfSet = (sent: unknown) => (sent === undefined || sent === null ? undefined : String(sent));
