export { CommonList, type CommonListProps, type ListItem, ListsDrawn, LowerEdge } from './CommonList';
export { HEAD_LINE_HEIGHT } from './ListHead';
export { PILL_HEIGHT } from './ListTimePicker';
export { type PageAsked, PagedQuery, type PagedQueryOptions, PageSize } from './PagedQuery';
export { PullToRefresh } from './PullToRefresh';
export { periods } from './periods';
export { SearchInput } from './SearchInput';
