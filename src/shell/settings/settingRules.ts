/**
 * Turns what the platform has sent into the field's value. When it gives nothing, the field gets its first value again.
 */
export type SettingRule<Value> = (sent: unknown, last: unknown) => Value | undefined;

export const is = (wanted: string) => (sent: unknown) => String(sent) === wanted;

export const isNot = (wanted: string) => (sent: unknown) => String(sent) !== wanted;

export const isOn = is('1');

export const text = (sent: unknown) => String(sent ?? '');

export const includes = (choice: string) => (sent: unknown) => textIfSet(sent)?.includes(choice);

/** Each may be followed by a semicolon, the last one too. */
export const words = (sent: unknown) => textIfSet(sent)?.replace(/;$/, '').split(';');

const textIfSet = (sent: unknown) => (sent === undefined || sent === null ? undefined : String(sent));
