import type { PagedResult } from '@/model/api';
import { given } from './needs';

/** What every paged list needs. */
export const paging = { SkipCount: given, MaxResultCount: given } as const;

const USUAL_SIZE = 10;

/** The part of a list that the client asked for, with the length of the whole. */
export function page<Item>(items: Item[], query: Record<keyof typeof paging, string>): Required<PagedResult<Item>> {
  const start = Number(query.SkipCount) || 0;
  const size = Number(query.MaxResultCount) || USUAL_SIZE;
  return { totalCount: items.length, items: items.slice(start, start + size) };
}

/** Whether one of the texts holds the search key; without a key all do. */
export const holds = (key: string, ...texts: (string | undefined)[]) =>
  !key || texts.some((text) => text?.includes(key));
