export { KQSearchBar, type KQSearchBarProps, type SearchBarSize } from './kq_search_bar';
