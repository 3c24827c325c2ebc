/*
 * Holds what the batch dialog knows: the SKUs as they came and, apart from them, the figures
 * entered for each row. What is unsaved is not stored but worked out by comparing the two, so
 * replacing the SKUs after a save is enough to drop the saved figures from `changes`. The
 * `entered` and `renewed` actions have reducers here, while the other three are handled by the
 * effects.
 */
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import {
  type EnteredStock,
  GoodsStockUpdateItem,
  type SellableStockHeaderConfig,
  type SellableStockType,
} from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { canEdit, type StockColumn, stockColumns } from '../definition/stock_columns';
import { changesOf, enter } from './entered_stock';

export interface StockBatchEditArguments {
  readonly items: readonly GoodsSkuModel[];
  readonly headerConfig: SellableStockHeaderConfig;
  /** Told of goods that may have other stock now, while the dialog stays open with what was not saved. */
  readonly onPartlySaved: (itemIds: Id[]) => void;
}

/** The id of a SKU alone can be 0 for several goods. */
export const rowIdOf = ({ itemId, skuId }: GoodsSkuModel) => `${itemId}_${skuId}`;

export class StockBatchEditDialogState {
  /**
   * Starts as args.items and is replaced by `renewed`, while args.items stays as it was when the
   * dialog opened.
   */
  items: readonly GoodsSkuModel[];
  /** By row. All else is as it came, and isn't sent. */
  entered: ReadonlyMap<string, EnteredStock> = new Map();
  readonly columns: readonly StockColumn[];

  constructor(readonly args: StockBatchEditArguments) {
    this.items = args.items;
    this.columns = stockColumns(args.headerConfig);
  }

  enteredOf(sku: GoodsSkuModel): EnteredStock {
    return this.entered.get(rowIdOf(sku)) ?? {};
  }

  /**
   * One line per SKU with a real difference, built from the changed figures alone. An entry that
   * equals what came, such as 28.0 over 28, gives no line.
   */
  get changes() {
    return this.items.flatMap((sku) => {
      const changes = changesOf(sku, this.enteredOf(sku));
      return Object.keys(changes).length > 0 ? [GoodsStockUpdateItem.fromSkuModel(sku, changes)] : [];
    });
  }

  /** What can be given to all SKUs at once. */
  get batchTypes(): SellableStockType[] {
    const isSpotShown = this.args.headerConfig.spotStock === true;
    // hasStock decides on both the total and the spot stock. Where plan can be edited and spot is
    // shown, the two are offered; where plan can be edited but spot is hidden, just plan; the
    // total is left for when neither holds.
    const [hasStock, hasPlan] = (['total', 'plan'] as const).map((type) =>
      this.items.some((sku) => canEdit(type, sku)),
    );
    return [
      ...(hasStock && !isSpotShown && !hasPlan ? (['total'] as const) : []),
      ...(hasPlan ? (['plan'] as const) : []),
      ...(hasStock && isSpotShown ? (['spot'] as const) : []),
    ];
  }
}

interface Entry {
  skus: readonly GoodsSkuModel[];
  type: SellableStockType;
  value: string;
}

export const StockBatchEditDialogAction = actionTypes('StockBatchEditDialogAction', {
  updateItemStock: payload<{ sku: GoodsSkuModel; type: SellableStockType; value: string }>(),
  batchUpdateByField: payload<{ type: SellableStockType; value: string }>(),
  entered: payload<Entry>(),
  /** The SKUs as the server has them by now. */
  renewed: payload<readonly GoodsSkuModel[]>(),
  submit: payload(),
});

export const stockBatchEditReducers = reducerTable<StockBatchEditDialogState>()
  .on(StockBatchEditDialogAction.entered, (state, { skus, type, value }) => {
    // A copy, so that the map in the old state stays untouched.
    const entered = new Map(state.entered);
    for (const sku of skus) entered.set(rowIdOf(sku), enter(state.enteredOf(sku), type, value));
    return copyWith(state, { entered });
  })
  .on(StockBatchEditDialogAction.renewed, (state, skus) => {
    // A SKU that the server didn't return keeps its old figures, so an empty list changes nothing.
    // The entries aren't touched, and what failed to save is still there.
    const now = new Map(skus.map((sku) => [rowIdOf(sku), sku]));
    return copyWith(state, { items: state.items.map((sku) => now.get(rowIdOf(sku)) ?? sku) });
  });
