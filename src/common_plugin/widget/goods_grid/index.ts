export type { GoodsColumn, GoodsRow } from './goods_column';
export { GoodsComponent } from './goods_component';
export { GoodsGrid } from './goods_grid';
export { GoodsAction, type GoodsLine, GoodsState } from './goods_state';
