import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import { showUnitPopover } from '@/stock_common_plugin/common/widget/goods_unit_list/show_unit_popover';
import { MultiUnit } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { ErrorMarks } from '../../common/in_out_edit/error_marks';
import {
  GoodsBasicItem,
  ItemActionInputCell,
  ItemActionInputMoreCell,
  ItemMoreAction,
} from '../../common/widget/stock_receipt/edit/cells';
import { isProduceDateMissing } from './check_goods';
import { PriceCell, priceText, subtotalText } from './purchase_in_price';
import { GoodsAmountCell } from './widget/goods_amount_cell';

type Line = PurchaseInOrderGoods;
type Column = GoodsColumn<Line>;
type Row = GoodsRow<Line>;

async function chooseUnit(cell: Element, line: Line, row: Row) {
  const units = MultiUnit.appUnits(line);
  const unit = await showUnitPopover(cell, line.appCurrentOrderUnit, units, {
    arrowDxOffset: -56,
    excludeTitle: true,
  });
  if (!unit) return;
  row.change((now) => {
    const before = now.appCurrentOrderUnit;
    now.appCurrentOrderUnit = unit;
    now.applyPurchasePriceConversion(before?.conversionRule ?? null, unit.conversionRule);
    return now;
  });
}

function chooseProduceDate(cell: Element, { appProduceDate }: Line, row: Row) {
  const set = (time: number) => row.change((now) => Object.assign(now, { appProduceDate: time }));
  // Most of what comes in was made today: then there is nothing to turn.
  if (appProduceDate === null) set(Date.now());
  const date = new Date(appProduceDate ?? Date.now());
  return showDateTimePopover(cell, date, (day) => set(day.getTime()), { maximumDate: new Date() });
}

const dateError = (line: Line, { showError }: Row) =>
  showError && isProduceDateMissing(line) ? '生产日期不能为空' : null;

const goodsColumn: Column = {
  title: '商品',
  fixed: 'left',
  width: 168,
  cell: (line, row) => (
    <GoodsBasicItem
      title={line.productName ?? line.name}
      texts={[line.specifications, line.skuNo, `库存单位：${line.unit ?? ''}`]}
      // The column of the date is out of sight beside the goods to choose from, and where lines are mended.
      errorText={dateError(line, row)}
    />
  ),
};

const unitColumn: Column = {
  title: '入库单位',
  width: 116,
  cell: (line, row) =>
    line.isMultiUnit ? (
      <ItemActionInputMoreCell
        text={line.currentUnitName}
        onPressed={(cell) => chooseUnit(cell, line, row)}
      />
    ) : (
      line.currentUnitName
    ),
};

const amountColumn: Column = {
  title: '入库数量',
  width: 218,
  cell: (line, row) => <GoodsAmountCell line={line} row={row} />,
};

const priceColumn = (isRelated: boolean): Column =>
  isRelated
    ? { title: '采购单价', width: 120, cell: (line) => `${priceText(line)} 元` }
    : {
        title: '含税采购单价',
        width: 172,
        cell: (line, row) => <PriceCell line={line} row={row} suffix="元" />,
      };

const produceDateColumn: Column = {
  title: '生产日期',
  width: 160,
  cell: (line, row) =>
    line.isShelfLifeWarning === 1 ? (
      <ItemActionInputMoreCell
        text={line.appProduceDateStr}
        placeHolder="请选择日期"
        errorText={dateError(line, row)}
        onPressed={(cell) => chooseProduceDate(cell, line, row)}
      />
    ) : (
      '-'
    ),
};

const remarkColumn: Column = {
  title: '商品备注',
  cell: ({ remark }, row) => (
    <ItemActionInputCell
      text={remark}
      placeHolder="备注"
      onChanged={(text) => row.change((now) => Object.assign(now, { remark: text }))}
    />
  ),
};

const removeColumn: Column = {
  title: '操作',
  fixed: 'right',
  width: 60,
  cell: (_, row) => <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />,
};

/** Once a line has been changed, its cells say what is wrong with it. */
function saysErrorsOnceChanged(columns: Column[]): Column[] {
  const marks = new ErrorMarks(false);
  const marked = ({ uniqueId }: Line, row: Row): Row => ({
    showError: row.showError || marks.isShown(uniqueId),
    change(edit) {
      marks.set(uniqueId, true);
      row.change(edit);
    },
  });
  return columns.map((column) => ({ ...column, cell: (line, row) => column.cell(line, marked(line, row)) }));
}

/**
 * The lines of an order, also where they are mended. Those of a purchase order have its prices. On a tablet all stands
 * side by side, or all up to the price where there are goods to choose from.
 */
export const purchaseInColumns = (isRelated: boolean): Column[] =>
  saysErrorsOnceChanged([
    goodsColumn,
    unitColumn,
    amountColumn,
    priceColumn(isRelated),
    { title: '含税小计(元)', width: 128, cell: subtotalText },
    { title: '零售价', width: 112, cell: ({ salePriceStr }) => `${salePriceStr ?? '-'} 元` },
    produceDateColumn,
    remarkColumn,
    removeColumn,
  ]);

/** The kinds of one goods. They come in no other unit than that of the stock. */
export const skuColumns: Column[] = [
  { title: '入库单位', width: 90, cell: ({ currentUnitName }) => currentUnitName },
  {
    title: '入库数量',
    width: 154,
    cell: (line, row) => <GoodsAmountCell line={line} row={row} isNarrow />,
  },
  {
    title: '含税采购价',
    width: 154,
    cell: (line, row) => <PriceCell line={line} row={row} suffix={`元/${line.currentUnitName ?? ''}`} />,
  },
];
