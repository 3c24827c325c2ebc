export { Loaded, LoadedPages } from './loaded';
export { orNotRefreshed } from './loaded_field';
export { LoadedView } from './loaded_view';
export { loads } from './loads';
export { loadsPages } from './loads_pages';
export { offered } from './offered';
export { opensRow } from './opens_row';
export { useMorePages } from './use_more_pages';
