/*
 * Gives the pages that edit stock orders one common shape, so that a test can open a saved order
 * or enter an amount without knowing the kind. The helper fills in how an order is opened and
 * counted, and an entry hands over only what differs. Tests pick an entry by its name and start
 * its page with what argsOf returns; enterUnits wraps the same counting in the action that edits a
 * line of the grid.
 */
import { GoodsAction } from '@/common_plugin/widget/goods_grid';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { SaleReturnInOrderGoods } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import { CheckOrder } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import type { PageArguments } from '@/toolkit/page_container';
import type { Page } from '@/toolkit/page_store';
import type { AnyOrder } from './common/widget/stock_receipt/edit_main';
import { DemandApplyOrderEditMainPage } from './feature/demand_apply/order_edit/demand_apply_order_edit_main_page';
import { StockLossEditMainPage } from './feature/loss_out_edit/stock_loss_edit_main_page';
import { ManufactureOrderEditMainPage } from './feature/manufacture/order_edit/manufacture_order_edit_main_page';
import { StockOtherInEditMainPage } from './feature/other_in_edit/stock_other_in_edit_main_page';
import { StockotherOutEditMainPage } from './feature/other_out_edit/stockother_out_edit_main_page';
import { PurchaseInEditMainPage } from './feature/purchase_in/purchase_in_edit_main_page';
import { updateGoodInAmount } from './feature/sale_return_in/return_amounts';
import { basicInfoOf } from './feature/sale_return_in/sale_return_in_order';
import { SaleReturnInOrderEditPage } from './feature/sale_return_in/sale_return_in_order_edit_page';
import { StockAllotOrderEditMainPage } from './feature/stock_allot/apply/stock_allot_order_edit_convert';
import { AllotInOrderEditMainPage } from './feature/stock_allot/in_out/allot_in_order_edit_main_page';
import { AllotOutOrderEditMainPage } from './feature/stock_allot/in_out/allot_out_order_edit_main_page';
import { StockCheckOrderEditMainPage } from './feature/stock_check_edit/stock_check_order_edit_main_page';

interface OrderEditor {
  page: Page<AnyOrder>;
  /** What opens a saved order. */
  argsOf(billNo: string): PageArguments;
  /** Enters how much there is of a line. */
  count(line: OrderGoods, units: number): void;
}

/**
 * Each page has its own type of order, so it comes in as unknown and is cast: the compiler won't
 * notice if something else is passed. The entry's own members are spread last and so replace the
 * defaults.
 */
const editor = (page: unknown, own: Partial<OrderEditor> = {}): OrderEditor => ({
  page: page as Page<AnyOrder>,
  argsOf: (bizBillNo) => ({ bizBillNo }),
  count(line, units) {
    // Amounts are in thousandths: 3 units become 3000.
    line.appAmount = units * 1000;
  },
  ...own,
});

/** Only for unit tests: all pages that edit stock orders, to try on each what they have in common. */
export const orderEditors = {
  报损: editor(StockLossEditMainPage),
  其他出库: editor(StockotherOutEditMainPage),
  其他入库: editor(StockOtherInEditMainPage),
  采购入库: editor(PurchaseInEditMainPage),
  退货入库: editor(SaleReturnInOrderEditPage, {
    // A return is not opened by a bare bizBillNo: its number goes into the basic info, together
    // with the warehouse and the mark that it is a receiving order.
    argsOf: (returnOrderNo) => ({
      basicInfo: basicInfoOf({ returnOrderNo, warehouseId: '41001', isReceivingOrder: true }),
    }),
    // Takes the units as text, without the factor: 1 goes in as '1', not as 1000.
    count: (line, units) => updateGoodInAmount(line as SaleReturnInOrderGoods, String(units)),
  }),
  盘点: editor(StockCheckOrderEditMainPage, {
    // The check page expects an order, so the number is wrapped in one that holds nothing else.
    argsOf: (bizBillNo) => ({ orderDetail: new CheckOrder({ bizBillNo }) }),
  }),
  要货: editor(DemandApplyOrderEditMainPage),
  调拨: editor(StockAllotOrderEditMainPage),
  调拨出库: editor(AllotOutOrderEditMainPage),
  调拨入库: editor(AllotInOrderEditMainPage),
  加工: editor(ManufactureOrderEditMainPage),
};

/**
 * Taken from the keys above, so a Record over these names no longer compiles until a new editor
 * has its entry there, too.
 */
export type EditorName = keyof typeof orderEditors;

/** Enters how much there is of a line, as its cell does. */
export const enterUnits = (name: EditorName, { uniqueId }: OrderGoods, units: number) =>
  GoodsAction.updateItem({
    uniqueId,
    // The line is changed in place, and the same object is given back.
    edit(line) {
      orderEditors[name].count(line as OrderGoods, units);
      return line;
    },
  });
