import type {
  SellableStockHeaderConfig,
  SellableStockType,
} from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';

/** What the server says about a goods or a SKU. */
interface StockRights {
  readonly canEditStock: boolean | null;
  readonly canEditPlanStock: boolean | null;
}

export interface StockColumn {
  /** "outer" is what others supply. */
  readonly type: SellableStockType | 'outer';
  readonly title: string;
  readonly isFixed: boolean;
}

/** The columns of stock that a shop shows, in the list of its goods and where many SKUs are changed at once. */
export function stockColumns({
  spotStock,
  planStock,
  outerStock,
}: SellableStockHeaderConfig): readonly StockColumn[] {
  const inside = outerStock ? '店内' : '';
  const columns: (StockColumn | false | null)[] = [
    { type: 'total', title: '店铺可售库存', isFixed: spotStock === true },
    outerStock && { type: 'outer', title: '店外供货库存', isFixed: true },
    planStock && { type: 'plan', title: `${inside}计划库存`, isFixed: false },
    spotStock && { type: 'spot', title: `${inside}现货库存`, isFixed: false },
  ];
  return columns.filter((column) => !!column);
}

export const canEdit = (type: SellableStockType, { canEditStock, canEditPlanStock }: StockRights) =>
  (type === 'plan' ? canEditPlanStock : canEditStock) === true;

/** The type that a clerk changes in this column, or null where he can't. */
export const editedIn = ({ type, isFixed }: StockColumn, of: StockRights): SellableStockType | null =>
  type !== 'outer' && !isFixed && canEdit(type, of) ? type : null;
