const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** A new record with the fields of both. Where both hold a record these are merged too; else the addition wins. */
export function cloneAndAdd<Source extends object, Additions extends object>(source: Source, additions: Additions) {
  const copy = Object.assign(Array.isArray(source) ? [] : {}, source) as Record<string, unknown>;
  for (const [key, added] of Object.entries(additions)) {
    const held = copy[key];
    copy[key] = isObject(held) && isObject(added) ? cloneAndAdd(held, added) : added;
  }
  return copy as Omit<Source, keyof Additions> & Additions;
}
