/*
 * Draws the cells in which a clerk sets the quantity, production date and recipe of a product.
 * Each edit goes through row.change, as a function that alters the line it is handed and returns
 * it. Both recipe cells come from recipeCell and differ in what follows the choice: one just sets
 * the recipe, the other first fetches its materials.
 */
import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading } from '@/qelkitplugins_ui';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import {
  NO_BOM,
  type StockProductBom,
} from '@/stock_common_plugin/feature/manufacture/model/stock_product_bom';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import {
  ItemActionDisplayCell,
  ItemActionInputMoreCell,
  ItemActionStepperCell,
} from '../../../common/widget/stock_receipt/edit/cells';
import { showBomPopover } from '../product_bom/show_bom_popover';

type Line = ManufactureOrderGoods;
type Row = GoodsRow<Line>;

const { toStockAmount } = StockNumberConvert;

/** What nobody knows how to make takes no quantity. */
export const amountCell = (line: Line, row: Row) => (
  <ItemActionStepperCell
    value={line.appManufactureAmountStr}
    enable={line.stockBomsList.length > 0 || !!line.appProductBom}
    onChanged={(units) =>
      row.change((now) => Object.assign(now, { appManufactureAmount: toStockAmount(units) }))
    }
  />
);

/** Only goods whose shelf life is watched have one. */
export const productionDateCell = (line: Line, row: Row) =>
  line.isShelfLifeWarning === 1 ? (
    <ItemActionInputMoreCell
      text={line.appProduceDateStr}
      placeHolder="请选择日期"
      onPressed={(cell) =>
        showDateTimePopover(
          cell,
          line.appProduceDateTime ?? new Date(),
          (date) =>
            row.change((now) => {
              // updateProduceDate works in place, so the line itself has to be returned for
              // row.change.
              now.updateProduceDate(date);
              return now;
            }),
          { showConfirmButton: true, title: '选择生产日期' },
        )
      }
    />
  ) : (
    '-'
  );

type Choose = (line: Line, row: Row, bom: StockProductBom, cell: Element) => unknown;

/**
 * An amount already typed stays, even 0; null becomes 0. As isChosen in ManufactureConvert tests
 * for null, picking a recipe is enough to mark the line as chosen.
 */
const setRecipe = (row: Row, appProductBom: StockProductBom | null) =>
  row.change((now) =>
    Object.assign(now, { appProductBom, appManufactureAmount: now.appManufactureAmount ?? 0 }),
  );

const recipeCell = (choose: Choose) => (line: Line, row: Row) => {
  const { appProductBom, stockBomsList } = line;
  // With B1 as the only recipe and already taken, this is false and the cell is plain text. If B1
  // is not taken yet, undefined differs from it and the clerk can choose. An empty list gives
  // false.
  const hasOthers = stockBomsList.some(({ bomNo }) => bomNo !== appProductBom?.bomNo);
  if (!hasOthers) return <ItemActionDisplayCell text={appProductBom?.bomNo ?? NO_BOM} />;
  return (
    <ItemActionInputMoreCell
      text={appProductBom?.bomNo ?? null}
      placeHolder="请选择配方"
      onPressed={async (cell) => {
        // Without a recipe from the popover the line stays as it was.
        const bom = await showBomPopover(cell, appProductBom, stockBomsList);
        if (bom) await choose(line, row, bom, cell);
      }}
    />
  );
};

/** In the panel of kinds a recipe is only chosen: its materials come when the line comes in. */
export const offeredRecipeCell = recipeCell((_, row, bom) => setRecipe(row, bom));

export const chosenRecipeCell = recipeCell(async (line, row, bom, cell) => {
  // The new recipe goes on a copy, so the order's line keeps its old one until the materials have
  // come. If fetching them fails, the line is unchanged.
  const product = Object.assign(line.copy(), { appProductBom: bom });
  const complete = async () => {
    await ManufactureService.addMaterials([product]).catch(() => {
      throw new ServiceError({ message: '获取配方详情失败，请重试' });
    });
    return product.appProductBom;
  };
  const chosen = await KQLoading.reading(cell, complete);
  // The recipe set here is the one read back from the copy after addMaterials.
  if (chosen) setRecipe(row, chosen);
});
