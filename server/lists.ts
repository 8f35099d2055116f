import type { PagedResult } from '../src/model/api';

interface PageQuery {
  SkipCount?: string;
  MaxResultCount?: string;
}

/** The part of a list that the client asked for, with the length of the whole. */
export function page<Item>(items: Item[], { SkipCount, MaxResultCount }: PageQuery): Required<PagedResult<Item>> {
  const start = Number(SkipCount ?? 0);
  return { totalCount: items.length, items: items.slice(start, start + Number(MaxResultCount ?? items.length)) };
}

/** Whether one of the texts holds the search key; without a key all do. */
export const holds = (key: string | undefined, ...texts: (string | undefined)[]) =>
  !key || texts.some((text) => text?.includes(key));
