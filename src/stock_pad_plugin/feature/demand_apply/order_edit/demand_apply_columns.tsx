import { GoodsAction, type GoodsColumn, type GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { showUnitPopover } from '@/stock_common_plugin/common/widget/goods_unit_list/show_unit_popover';
import type { DemandApplyOrderGoods } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_goods';
import {
  DemandApplyTemplateConfig,
  DemandApplyTemplateKey as Key,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_template_config_key';
import { MultiUnit } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { RemarkDialog } from '../../../common/widget/remark_dialog';
import {
  GoodsBasicItem,
  ItemActionInputMoreCell,
  ItemActionStepperCell,
  ItemMoreAction,
} from '../../../common/widget/stock_receipt/edit/cells';
import type { DemandApplyOrder } from './demand_apply_shop';
import { deliveryAmountOf, hasDeliveryPrices } from './demand_apply_sums';

type Line = DemandApplyOrderGoods;
type Column = GoodsColumn<Line>;
type Row = GoodsRow<Line>;

const { toAmountStr, toPriceStr, toStockAmount, totalPriceStrForShow } = StockNumberConvert;

const unitOf = ({ isMultiUnit, appCurrentOrderUnit, unit }: Line) =>
  (isMultiUnit ? appCurrentOrderUnit?.name : null) ?? unit ?? '';

/** "2箱=48瓶" */
const hintOf = (line: Line) =>
  unitOf(line) === (line.unit ?? '')
    ? null
    : `${line.appDemandApplyAmountStr}${unitOf(line)}=${toAmountStr(line.transformToMainUnitAmount)}${line.unit}`;

export const salePriceText = (line: Line) =>
  `零售价：${toPriceStr(line.orderUnitSalePrice, { fractionDigits: 4 })}元`;

const goodsColumn: Column = {
  title: '商品',
  fixed: 'left',
  width: 168,
  cell: (line) => (
    <GoodsBasicItem
      title={line.productName ?? line.name}
      texts={[line.specifications, line.skuNo, `库存单位：${line.unit ?? ''}`, salePriceText(line)]}
    />
  ),
};

const amountColumn: Column = {
  title: '要货数量',
  width: 160,
  cell: (line, row) => (
    <ItemActionStepperCell
      value={line.appDemandApplyAmountStr}
      hintText={hintOf(line)}
      errorText={row.showError && !(line.appAmount > 0) ? '请输入数量' : null}
      onChanged={(units) =>
        row.change((now) => Object.assign(now, { appDemandApplyAmount: toStockAmount(units) }))
      }
    />
  ),
};

/** Another unit keeps the number. */
async function chooseUnit(cell: Element, line: Line, row: Row) {
  const unit = await showUnitPopover(cell, line.appCurrentOrderUnit, MultiUnit.appUnits(line));
  if (unit) row.change((now) => Object.assign(now, { appCurrentOrderUnit: unit }));
}

const unitColumn: Column = {
  title: '要货单位',
  width: 112,
  cell: (line, row) =>
    line.isMultiUnit ? (
      <ItemActionInputMoreCell text={unitOf(line)} onPressed={(cell) => chooseUnit(cell, line, row)} />
    ) : (
      unitOf(line)
    ),
};

const stockColumn = (title: string, field: keyof StockInfo): Column => ({
  title,
  width: 120,
  cell: ({ stockInfo }) => String(stockInfo?.[field] ?? '-'),
});

const retailPriceOfOrder = (line: Line) => toPriceStr(line.orderUnitSalePrice);
const retailPriceOfPanel = ({ stockInfo }: Line) => stockInfo?.retailPriceStr;

/** The columns that the shop can hide, as far as it hasn't. */
function chosenColumns(
  order: DemandApplyOrder,
  retailPriceOf: (line: Line) => string | null | undefined,
): Column[] {
  const ofPrice = (title: string, textOf: (line: Line) => string): Column => ({
    title,
    width: 120,
    cell: hasDeliveryPrices(order) ? textOf : () => '-',
  });
  const retailAmount = (line: Line) =>
    totalPriceStrForShow(retailPriceOf(line), line.appDemandApplyAmountStr, {
      fractionDigits: 2,
      showPirceUnit: true,
    });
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
      ofPrice('配销价', (line) => `${line.orderUnitDeliveryPriceStr ?? '-'}元/${unitOf(line)}`),
    ],
    [Key.deliveryAmount, ofPrice('配销小计', (line) => deliveryAmountOf(line, { showPirceUnit: true }))],
    [Key.grossProfitRate, ofPrice('毛利率', ({ grossProfitRateStr }) => grossProfitRateStr)],
  ];
  const isShown = ([key]: [Key, Column]) => DemandApplyTemplateConfig.isEditTempOpen(order.shop.columns, key);
  return columns.filter(isShown).map(([, column]) => column);
}

async function editRemark(link: Element, { skuRemark, productName, name }: Line, row: Row) {
  const placeholder = `正在给${productName ?? name ?? ''}备注，最多可备注100字`;
  const remark = await RemarkDialog.show(link, { remark: skuRemark, placeholder });
  if (remark !== null) row.change((now) => Object.assign(now, { skuRemark: remark }));
}

const actionsColumn = (canChooseColumns: boolean): Column => ({
  title: '操作',
  titleAction: canChooseColumns ? { label: '自定义列设置', action: GoodsAction.customForm() } : undefined,
  fixed: 'right',
  width: 88,
  cell: (line, row) => (
    <>
      <ItemMoreAction title="备注" onPressed={(link) => editRemark(link, line, row)} />
      <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />
    </>
  ),
});

const remainingStock = stockColumn('实物库存', 'inRemainStockStr');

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
  { title: '要货单位', width: 90, cell: unitOf },
  remainingStock,
  ...chosenColumns(order, retailPriceOfPanel),
];
