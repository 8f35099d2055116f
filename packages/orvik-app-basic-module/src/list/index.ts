export { BottomInsetContext, CommonList, type CommonListProps, type ListItem, ListsDrawnContext } from './CommonList';
export { HEAD_LINE_HEIGHT } from './ListHead';
export { PILL_HEIGHT } from './ListTimePicker';
export { PagedQuery, type PagedQueryOptions, type PagedRequest, PageSize } from './PagedQuery';
export { PullToRefresh } from './PullToRefresh';
export { periods } from './periods';
export { SearchInput } from './SearchInput';
