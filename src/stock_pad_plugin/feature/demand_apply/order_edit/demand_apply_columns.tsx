/*
 * Puts together the columns for the lines of an order and for the kinds of one goods. Both lists
 * end in the columns that the shop's template leaves open, and differ in the unit cell, the
 * actions and the source of the retail price. What is shown depends on the order, so the columns
 * have to be built again when its shop settings change.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { DemandApplyOrderGoods } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_goods';
import {
  DemandApplyTemplateConfig,
  DemandApplyTemplateKey as Key,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_template_config_key';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { actionsColumn, amountColumn, goodsColumn, unitColumn } from './demand_apply_cells';
import type { DemandApplyOrder } from './demand_apply_shop';
import { deliveryAmountOf, hasDeliveryPrices } from './demand_apply_sums';

type Line = DemandApplyOrderGoods;
type Column = GoodsColumn<Line>;

/**
 * Both are called without their object, so neither may rely on this.
 */
const { toPriceStr, totalPriceStrForShow } = StockNumberConvert;

/**
 * A stock of 0 is shown as 0. The dash stands for a missing field, or for a line whose stock
 * hasn't been read.
 */
const stockColumn = (title: string, field: keyof StockInfo, width = 120): Column => ({
  title,
  width,
  cell: ({ appStockInfo }) => String(appStockInfo?.[field] ?? '-'),
});

/**
 * A line of an order is priced in its chosen order unit. The kinds of one goods take the price
 * from the stock info, which is undefined until that is there.
 */
const retailPriceOfOrder = (line: Line) => toPriceStr(line.orderUnitSalePrice);
const retailPriceOfPanel = ({ appStockInfo }: Line) => appStockInfo?.retailPriceStr;

/** The columns that the shop can hide, as far as it hasn't. */
function chosenColumns(
  order: DemandApplyOrder,
  retailPriceOf: (line: Line) => string | null | undefined,
): Column[] {
  // Whether delivery prices may be seen is settled once for the whole column, not for each line.
  // Without them the column stays in place and shows dashes.
  const ofPrice = (title: string, textOf: (line: Line) => string): Column => ({
    title,
    width: 120,
    cell: hasDeliveryPrices(order) ? textOf : () => '-',
  });
  // The amount goes from thousandths to units before it meets the price: 2500 is passed on as
  // "2.5".
  const retailAmount = (line: Line) =>
    totalPriceStrForShow(retailPriceOf(line), String(line.appAmount / 1000), {
      fractionDigits: 2,
      showPirceUnit: true,
    });
  // The order of this list is the order on the screen, since the filter below only leaves entries
  // out.
  const columns: [Key, Column][] = [
    [Key.saleStock, stockColumn('门店可用库存', 'inSaleStockStr')],
    [Key.salePriceAmount, { title: '零售小计', width: 120, cell: retailAmount }],
    [Key.allocatableStock, stockColumn('总部可配库存', 'allocatableStockNumStr')],
    [Key.avgAmountSeven, stockColumn('7日日均销量', 'inAvgAmountSevenStr')],
    [Key.avgAmountFifteen, stockColumn('15日日均销量', 'inAvgAmountFifteenStr')],
    [Key.avgAmountThirty, stockColumn('近30天日均销量', 'inAvgAmountThirtyStr')],
    [Key.sevenSum, stockColumn('近7日总销量', 'inSevenSumStr')],
    [Key.fifteenSum, stockColumn('近15日总销量', 'inFifteenSumStr')],
    [
      Key.deliveryPrice,
      ofPrice('配销价', (line) => `${line.orderUnitDeliveryPriceStr ?? '-'}元/${line.unitName ?? ''}`),
    ],
    [Key.deliveryAmount, ofPrice('配销小计', (line) => deliveryAmountOf(line, { showPirceUnit: true }))],
    [Key.grossProfitRate, ofPrice('毛利率', ({ grossProfitRateStr }) => grossProfitRateStr)],
  ];
  const isShown = ([key]: [Key, Column]) => DemandApplyTemplateConfig.isEditTempOpen(order.shop.columns, key);
  return columns.filter(isShown).map(([, column]) => column);
}

/**
 * Stands outside the chosen columns, so the template can't hide it.
 */
const remainingStock = stockColumn('实物库存', 'inRemainStockStr', 104);

/** The lines of an order, also where they are mended: there nobody chooses columns. */
export const demandApplyColumns = (order: DemandApplyOrder): Column[] => [
  goodsColumn,
  amountColumn,
  unitColumn,
  remainingStock,
  ...chosenColumns(order, retailPriceOfOrder),
  actionsColumn(!order.amongOthers),
];

/** The kinds of one goods. They are asked for in no other unit than that of the stock. */
export const skuColumns = (order: DemandApplyOrder): Column[] => [
  amountColumn,
  { title: '要货单位', width: 90, cell: ({ unitName }) => unitName },
  remainingStock,
  ...chosenColumns(order, retailPriceOfPanel),
];
