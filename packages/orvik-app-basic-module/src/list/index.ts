export {
  CommonList,
  type CommonListHandle,
  type CommonListProps,
  type FetchRequest,
  type ListItem,
} from './CommonList';
export { type DefaultConfig, DefaultEnum, DefaultView } from './DefaultView';
export { DateType, ListDateUtils, TimeViewType, YearMonthDayType } from './ListDateUtils';
export { LoadingSpinner } from './ListFooter';
export { ListTimePicker } from './ListTimePicker';
export { PaginationStatus } from './PagedList';
export { type PageAsked, PagedQuery, PageSize } from './PagedQuery';
export { PullToRefresh } from './PullToRefresh';
export { SearchInput } from './SearchInput';
