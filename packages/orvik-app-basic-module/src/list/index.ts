export { CommonList, type CommonListProps, type ListItem } from './CommonList';
export { type PageAsked, PagedQuery, type PagedQueryOptions, PageSize } from './PagedQuery';
export { PullToRefresh } from './PullToRefresh';
export { periods } from './periods';
export { SearchInput } from './SearchInput';
