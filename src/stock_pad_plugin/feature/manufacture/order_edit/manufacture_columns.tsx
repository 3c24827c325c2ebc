/*
 * Lays out the grids of the order: its products, the materials below them, and the SKUs of one
 * product in the picking panel. The sections object ties the first two together: basisOf sums up
 * the products as a string, and convert works out the materials from them.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { updateMaterialsGoodsByProducts } from '@/stock_common_plugin/feature/manufacture/model/materials';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import {
  GoodsBasicItem,
  ItemActionStepperCell,
  removeColumn,
} from '../../../common/widget/stock_receipt/edit/cells';
import { amountCell, chosenRecipeCell, offeredRecipeCell, productionDateCell } from './manufacture_cells';

type Column = GoodsColumn<ManufactureOrderGoods>;

const { toAmountStr, toPriceStr, toStockAmount } = StockNumberConvert;

export const priceText = ({ salePrice }: ManufactureOrderGoods) =>
  `零售价：${toPriceStr(salePrice, { fractionDigits: 4 })}元`;

/**
 * The price is shown for products only; for materials its text is null.
 */
const goodsColumn = (showPrice: boolean): Column => ({
  title: '商品',
  fixed: 'left',
  width: 150,
  cell: (line) => (
    <GoodsBasicItem
      title={line.productName || '-'}
      texts={[
        line.specifications || '-',
        line.skuNo || '-',
        `库存单位：${line.unit || '-'}`,
        showPrice ? priceText(line) : null,
      ]}
    />
  ),
});

/**
 * The recipe cell here fetches materials at once, as the lines are already part of the order. The
 * panel's columns use offeredRecipeCell instead.
 */
export const productColumns: Column[] = [
  goodsColumn(true),
  { title: '加工数量', width: 178, cell: amountCell },
  { title: '生产日期', width: 160, cell: productionDateCell },
  { title: '加工配方', width: 128, cell: chosenRecipeCell },
  removeColumn,
];

const materialColumns: Column[] = [
  goodsColumn(false),
  { title: '理论发料量', width: 162, cell: ({ standOutStockStr }) => standOutStockStr },
  {
    title: '实际发料量',
    // Only the actual amount can be typed; the theoretical one is plain text. Typing here leaves
    // basisOf as it was, since that reads products alone.
    cell: ({ actualOutStockStr }, row) => (
      <ItemActionStepperCell
        value={actualOutStockStr}
        onChanged={(units) =>
          row.change((now) => Object.assign(now, { actualOutStock: toStockAmount(units) }))
        }
      />
    ),
  },
];

/** What is made, and below it the materials for that: those of a saved order hold until quantities or recipes change. */
export const sections = {
  primary: { title: '成品信息', tips: '请添加商品' },
  secondary: {
    title: '原材料',
    tips: '根据成品计算所需原材料',
    columns: materialColumns,
    // SKU 7 with amount 2000 and recipe B1 gives "7,2000,B1"; without a recipe it gives "7,2000,".
    // Lines are joined by semicolons. A new production date does not alter the string, but another
    // order of lines does. A field that affects the materials has to be in it.
    basisOf: (products: readonly ManufactureOrderGoods[]) =>
      products
        .map(({ skuId, appAmount, appProductBom }) => [skuId, appAmount, appProductBom?.bomNo].join())
        .join(';'),
    convert: updateMaterialsGoodsByProducts,
  },
};

/** For the sizes or colours of one product. */
export const skuColumns = ({ unit }: GoodsSpuModel): Column[] => [
  { title: '库存数量', width: 96, cell: ({ stockNum }) => `${toAmountStr(stockNum)} ${unit ?? ''}` },
  { title: '加工数量', width: 178, cell: amountCell },
  { title: '生产日期', width: 160, cell: productionDateCell },
  { title: '配方', width: 190, cell: offeredRecipeCell },
];
