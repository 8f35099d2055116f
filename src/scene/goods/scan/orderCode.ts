const NAME = 'orderId';
/** Anybody can print a code, so only what looks like an id goes on. */
const ID = /^[\w-]{1,64}$/;

/** The text of an order's code is a link with the id in its query. `foreign`: a link, but to something else. */
export function readOrderCode(text: string): { orderId: string } | 'faulty' | 'foreign' {
  const [, query, ...further] = text.split('?');
  if (query === undefined || further.length > 0) return 'faulty';
  const pairs = query
    .split('&')
    .map((parameter) => parameter.split('='))
    .filter((pair) => pair.length === 2);
  const pair = pairs.find(([name]) => name === NAME) ?? pairs.find(([name]) => name?.includes(NAME));
  if (!pair) return 'foreign';
  const orderId = decoded(pair[1] ?? '');
  return ID.test(orderId) ? { orderId } : 'faulty';
}

function decoded(value: string) {
  try {
    return decodeURIComponent(value);
  } catch {
    return '';
  }
}
