type Sent = Readonly<Record<string, unknown>>;

/** The platform may mask what others could read over the driver's shoulder, such as 张* or 370***********4519. */
const isMasked = (value: unknown): value is string => typeof value === 'string' && value.includes('*');

/** The platform's display texts of a value, and the value itself. */
const formsOf = (sent: Sent, key: string) => [sent[`${key}_Str`], sent[`${key}Show`], sent[key]];

/**
 * Fills the template's keys with the record's values, as display texts where there are any. Masked texts are left out,
 * because the form would send them back as the real values.
 */
export function shownValues<Template extends object>(template: Template, record?: object | null): Template {
  if (!record) return template;
  const values = Object.keys(template).map((key) => {
    const [formatted, named, own] = formsOf(record as Sent, key).map((form) => (isMasked(form) ? undefined : form));
    return [key, formatted || named || own];
  });
  return Object.fromEntries(values) as Template;
}

/** The masked text of a value, if the platform has masked it. */
export const maskIn = (record: object, key: string) => formsOf(record as Sent, key).find(isMasked);

/** The record without its masked values: what can be sent back when other values have changed. */
export const withoutMasks = <Fields extends object>(record: Fields) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isMasked(value))) as Partial<Fields>;
