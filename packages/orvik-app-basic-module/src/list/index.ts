export {
  CommonList,
  type CommonListHandle,
  type CommonListProps,
  type FetchRequest,
  type ListItem,
} from './CommonList';
export { type DefaultConfig, DefaultEnum, DefaultView } from './DefaultView';
export { DateType, ListDateUtils, TimeViewType } from './ListDateUtils';
export { ListTimePicker } from './ListTimePicker';
export { PaginationStatus } from './PagedList';
export { type PageAsked, PagedQuery, PageSize } from './PagedQuery';
export { PullToRefresh } from './PullToRefresh';
export { SearchInput } from './SearchInput';
