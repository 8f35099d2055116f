import type { ApiResponse } from '@/model/api';

/** An error response. It is thrown wherever a request turns out to be impossible. */
export class Refusal extends Error {
  constructor(
    readonly status: 400 | 401 | 404 | 500,
    readonly error?: ApiResponse<never>['error'],
  ) {
    super(error?.message ?? `Status ${status}`);
  }
}

/** No driver can cause this: the client or the platform is built wrongly. It is noted in `Platform.faults`. */
export class Fault extends Refusal {
  constructor(status: 400 | 404 | 500, message: string) {
    super(status, { message });
  }
}

/** The driver may not do this, or not now; he is shown the message. */
export const refused = (message: string) => new Refusal(500, { message });

/** One field of the request is missing or wrong. */
export const invalid = (field: string, errorMessage: string) =>
  new Refusal(400, { message: errorMessage, validationErrors: [{ memberNames: [field], errorMessage }] });

export const notLoggedIn = () => new Refusal(401);

/** The record that a request names; the request is refused when there is none. */
export function found<Item>(item: Item | undefined) {
  if (!item) throw refused('数据不存在');
  return item;
}
