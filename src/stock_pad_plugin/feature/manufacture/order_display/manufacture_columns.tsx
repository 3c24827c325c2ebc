/*
 * Builds the grid columns for an order's products and for its materials. The two amount columns
 * read through the shared ManufacturedAmounts and write what is typed back into it, while the
 * other cells show fields of the line. The buttons in the last column dispatch a finish or renew
 * action with their line, which the effects turn into a booking.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import {
  ManufactureOrderStatus,
  ManufactureOrderStatusText,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import type { Dispatch } from '@/toolkit/page_store';
import { useRedraw } from '@/toolkit/use_redraw';
import { ButtonCell, GoodsCell, StepperCell } from '../../../common/widget/stock_receipt/detail/goods_cells';
import { ManufactureDisplayAction, type ManufactureDisplayShop } from './manufacture_display_effect';
import { isEditable } from './manufactured_amounts';

type Line = ManufactureOrderGoods;
type Column = GoodsColumn<Line>;

const { exception, partFinished, processing } = ManufactureOrderStatus;

/** An amount that is kept outside the line: each drawing shows what would be booked. */
function TypedAmount({ read, type }: { read: () => string; type: (amount: string) => void }) {
  // Typed amounts go into a plain Map, whose changes draw nothing by themselves. So the cell
  // redraws itself, after `type` has stored the amount, and `read` then returns the new one.
  const redraw = useRedraw();
  return (
    <StepperCell
      value={read()}
      onChanged={(amount) => {
        type(amount);
        redraw();
      }}
    />
  );
}

/**
 * The column fixed at the left in both grids. `linesOf` adds what only one of them shows, such as
 * the retail price of products.
 */
const goodsColumn = (linesOf: (line: Line) => string[]): Column => ({
  title: '商品',
  fixed: 'left',
  width: 180,
  cell: (line) => (
    <GoodsCell
      name={line.productName}
      lines={[line.specifications || '-', line.skuNo, `库存单位：${line.unit ?? '-'}`, ...linesOf(line)]}
      hint={line.errorMsg}
    />
  ),
});

/**
 * An empty cost counts as none, like null: '3.5' with the unit '瓶' gives '3.5元/瓶', while '' gives
 * '-'.
 */
const withUnit = (cost: string | null, unit: string | null) => (cost ? `${cost}元/${unit ?? ''}` : '-');

interface Options {
  order: ManufactureOrderDetail;
  shop: ManufactureDisplayShop;
  dispatch: Dispatch;
}

/** Products; while the order goes on, with how much of each has been made, and what can be done with it. */
export function productColumns({ order, shop: { amounts, canEdit }, dispatch }: Options): Column[] {
  // Decides both the wider amount columns, which have to hold a stepper, and whether the operating
  // column is added at the end. Within an open order a single line can still be closed to typing;
  // `isEditable` decides that by the status of the line.
  const isOpen = order.status === processing || order.status === partFinished || order.status === exception;
  const amount = (title: string, field: 'amountStr' | 'lossAmountStr'): Column => ({
    title,
    width: isOpen ? 168 : 120,
    cell(line) {
      // Looked up at each drawing and not once for the column, because the columns are kept while
      // amounts are being typed.
      const read = () => amounts.of(order, line)[field];
      if (!isEditable(line)) return read();
      // Only the field of this column is handed over, and `type` merges it, so typing a loss
      // leaves a good amount typed before in place.
      const type = (amount: string) => amounts.type(order, line, { [field]: amount });
      // It stays when the order is loaded anew: its keypad may be open.
      return <TypedAmount key={line.skuId} read={read} type={type} />;
    },
  });
  const operating: Column = {
    title: '操作',
    fixed: 'right',
    width: 100,
    cell(line) {
      // Only lines that are processing or in exception can be booked; the others, partFinished
      // included, get a dash instead of a button.
      if (!isEditable(line)) return '-';
      const [title, action] =
        line.status === exception
          ? (['重新加工', ManufactureDisplayAction.onOrderRenew] as const)
          : (['加工完成', ManufactureDisplayAction.onOrderFinish] as const);
      return (
        <ButtonCell
          // Another button once something is booked: who taps on and on would book as much again.
          key={`${line.goodAmountStr}/${line.lossAmountStr}`}
          title={title}
          enabled={canEdit}
          onPressed={() => dispatch(action(line))}
        />
      );
    },
  };
  return [
    goodsColumn(({ customFieldMap }) => [`零售价：${customFieldMap?.salePriceStr ?? '-'}元`]),
    { title: '计划加工数量', width: 108, cell: ({ planInStockStr }) => planInStockStr },
    {
      title: '生产日期',
      width: 108,
      // The date shows only where the flag is exactly 1; a missing or empty date also ends as '-'.
      cell: ({ isShelfLifeWarning, appProduceDateStr }) =>
        (isShelfLifeWarning === 1 && appProduceDateStr) || '-',
    },
    amount('良品数量', 'amountStr'),
    amount('不良品数量', 'lossAmountStr'),
    {
      title: '加工状态',
      width: 120,
      cell: ({ status }) => (status === null ? '-' : ManufactureOrderStatusText[status]),
    },
    { title: '入库成本单价', width: 120, cell: ({ withTaxCostStr, unit }) => withUnit(withTaxCostStr, unit) },
    { title: '入库成本金额(元)', width: 140, cell: ({ withTaxAmountStr }) => withTaxAmountStr || '-' },
    {
      title: '加工完成时间',
      width: 140,
      cell: ({ finishTime }) => DateFormatUtils.toDateAndTime(finishTime) ?? '-',
    },
    {
      title: '零售金额小计',
      width: 140,
      cell: ({ customFieldMap }) => `${customFieldMap?.salePriceAmountStr ?? '-'}元`,
    },
    ...(isOpen ? [operating] : []),
  ];
}

/**
 * Nothing is typed or booked for materials, so one constant array serves all orders and needs
 * neither shop nor dispatch.
 */
export const materialColumns: Column[] = [
  goodsColumn(() => []),
  { title: '理论发料量', width: 120, cell: ({ standOutStockStr }) => standOutStockStr },
  { title: '实际数量', width: 120, cell: ({ actualOutStockStr }) => actualOutStockStr },
  { title: '实际发料金额(元)', width: 140, cell: ({ withTaxAmountStr }) => withTaxAmountStr || '-' },
];
