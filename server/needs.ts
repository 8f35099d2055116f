import { Fault } from './refusal';

/** Any value is accepted. In a query an empty text is a missing one, since the client leaves it out. */
export const given = Symbol('given');

/** What a value must be: there at all, exactly this, or one of these. */
export type Need<Value = string | number | boolean> = typeof given | Value | readonly Value[];

/** Refuses a request that lacks what every client is to send with it. */
export function demand(values: Record<string, unknown> | null, needs: Record<string, Need | undefined>) {
  const lacking = Object.entries(needs).flatMap(([name, need]) => shortfall(name, values?.[name], need ?? given));
  if (lacking.length > 0) throw new Fault(400, lacking.join('; '));
}

function shortfall(name: string, value: unknown, need: Need) {
  if (value === undefined || value === null) return [`${name} is missing`];
  if (need === given) return [];
  const allowed = [need].flat();
  // A query and a form hold only texts.
  if (allowed.some((one) => value === one || value === String(one))) return [];
  return [`${name} is ${JSON.stringify(value)}, not ${allowed.map((one) => JSON.stringify(one)).join(' or ')}`];
}
