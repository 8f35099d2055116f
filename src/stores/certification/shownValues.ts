type Sent = Readonly<Record<string, unknown>>;

/** The platform may hide a part of what others could read over the driver's shoulder: 张*, 370***********4519. */
const isMasked = (value: unknown): value is string => typeof value === 'string' && value.includes('*');

/** A value as it is to be shown, and as the record itself holds it. */
const formsOf = (sent: Sent, key: string) => [sent[`${key}_Str`], sent[`${key}Show`], sent[key]];

/**
 * The template's keys with the platform's values, in their form for display where it sends one. A masked one is none:
 * it would go back as the real value. Where the record itself is masked, the value is left out.
 */
export function shownValues<Template extends object>(template: Template, record?: object | null): Template {
  if (!record) return template;
  const values = Object.keys(template).map((key) => {
    const [formatted, named, own] = formsOf(record as Sent, key).map((form) => (isMasked(form) ? undefined : form));
    return [key, formatted || named || own];
  });
  return Object.fromEntries(values) as Template;
}

/** The value as others may read it, where the platform hides a part. */
export const maskIn = (record: object, key: string) => formsOf(record as Sent, key).find(isMasked);

/** What of a record can go back with others of its values changed. */
export const withoutMasks = <Fields extends object>(record: Fields) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isMasked(value))) as Partial<Fields>;
