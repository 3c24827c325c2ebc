/*
 * Holds the SKUs of the chosen goods twice: `skus` as the server gave them, and the grid's lines
 * with what the clerk has entered. A finished load builds the lines anew, edits go into the lines
 * alone, and changedSkus picks from them what is sent. The kind is fixed when the page starts and
 * decides how a value is written.
 */
import { loads } from '@/common_plugin/load';
import { type GoodsLine, GoodsState } from '@/common_plugin/widget/goods_grid';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import { id, list } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';
import { changeColumns } from './change_columns';
import type { ChangeKind } from './change_kind';

export interface SkuLine extends GoodsLine {
  readonly sku: GoodsSkuModel;
  /** The clerk has given it a value, and it is sent. */
  readonly isChanged: boolean;
}

export const skus = loads('skus', ({ state }: { state: ChangeState }) =>
  GoodsManageService.querySkuModelWithItemIds(state.itemIdList),
);

export class ChangeState extends pageState('ChangePage', { itemIdList: list(id.required).or([]) }) {
  skus = skus.initial();
  goods: GoodsState<SkuLine>;
  /** Nobody knows what has been saved. */
  isUnanswered = false;

  constructor(
    readonly kind: ChangeKind,
    args: object,
  ) {
    // Reads itemIdList from the arguments; without one the list is empty.
    super(args);
    this.goods = new GoodsState(changeColumns(kind));
  }

  get changedSkus() {
    return this.goods.items.filter(({ isChanged }) => isChanged).map(({ sku }) => sku);
  }
}

export const ChangeAction = actionTypes('ChangeAction', {
  saveData: payload(),
  fullAllStock: payload(),
  unanswered: payload(),
  close: payload(),
  /** Gives all SKUs one value. */
  fill: payload<number>(),
});

/**
 * Kinds of one goods share its itemId, so the key needs both: item 100001 with SKU 7 gives
 * "100001_7".
 */
const lineOf = (sku: GoodsSkuModel): SkuLine => ({
  uniqueId: `${sku.itemId}_${sku.skuId}`,
  sku,
  isChanged: false,
});

const withLines = (state: ChangeState, items: SkuLine[]) =>
  copyWith(state, { goods: copyWith(state.goods, { items }) });

/**
 * A load replaces the lines, and with them any values entered before. `fill` marks each line even
 * where `write` gives back the same SKU, unlike typing into a cell, so a filled price is sent for
 * all.
 */
export const changeReducers = reducerTable<ChangeState>()
  .on(skus.loaded, (state, loaded) => withLines(state, loaded.map(lineOf)))
  .on(ChangeAction.unanswered, (state) => copyWith(state, { isUnanswered: true }))
  .on(ChangeAction.fill, (state, value) =>
    withLines(
      state,
      state.goods.items.map((line) => ({
        ...line,
        sku: state.kind.write(line.sku, value),
        isChanged: true,
      })),
    ),
  );
