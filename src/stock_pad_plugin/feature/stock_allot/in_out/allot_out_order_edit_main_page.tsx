/*
 * Puts together the page on which goods leave a store: its columns, its scan presenter and the
 * `sending` side. That side feeds both the page's kind and its effects, and the commit callback
 * submits with the same `convert`, so display and submission follow one set of definitions.
 * `allotOutRules` likewise serves typed and scanned amounts alike.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { AllotOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_out_goods';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { InOutCells } from '../../../common/in_out_edit/in_out_cells';
import { orderEditPage } from '../../../common/widget/stock_receipt/edit_main';
import { batchSubmit } from '../../../common/widget/stock_receipt/edit_main/batch_submit';
import { allotGoodsColumn, allotUnitColumn, orderedAmount, ownShop } from './allot_in_out_columns';
import { allotInOutEffects } from './allot_in_out_effects';
import type { AllotInOutOrder, AllotInOutSide } from './allot_in_out_order';
import { AllotInOutScanPresenter } from './allot_in_out_scan_presenter';
import { allotInoutOrderEditConvert, checkAllotGoods } from './allot_inout_order_edit_convert';
import { allotOutRules } from './allot_out_rules';
import { renewSenderStock } from './renew_sender_stock';
import { sendTransfer } from './send_transfer';

type Line = AllotOutGoods;
type Column = GoodsColumn<Line>;

const { decimalText } = StockNumberConvert;

/**
 * Hands the sending rules to the shared scan presenter, so a scan meets the same limits as an
 * amount typed into the cells of `columnsOf`.
 */
class AllotOutScanPresenter extends AllotInOutScanPresenter<Line> {
  protected readonly rules = allotOutRules;
}

const stock: Column = {
  title: '可用库存',
  width: 96,
  cell: ({ sellStockCount, unit }) => `${decimalText(sellStockCount)}${unit ?? ''}`,
};

const expected: Column = {
  title: '预计出库量',
  width: 96,
  cell: (line) => orderedAmount(line, line.applyNum),
};

const shortage: Column = {
  title: '缺货数量',
  width: 88,
  cell(line) {
    // An unknown stock counts as none, so the whole order is missing then; stock beyond the order
    // is cut to 0 instead of going negative. An `applyNum` of 5000 against a stock of 3000 leaves
    // 2000, against 8000 it leaves 0.
    const missing = Math.max(0, line.applyNum - (line.sellStockCount ?? 0));
    return missing > 0 ? orderedAmount(line, missing, decimalText) : `0.0${line.unit ?? ''}`;
  },
};

function columnsOf(order: AllotInOutOrder<Line>): Column[] {
  // The cells get the same rules as the scan presenter. The lot column below depends on the shop's
  // `lotSupport`, so the columns can only be built once the shop settings are loaded.
  const cells = new InOutCells(allotOutRules, ownShop(order), null, 96);
  return [
    allotGoodsColumn,
    ...(order.shop.lotSupport ? [{ title: '批号', width: 150, cell: cells.lotCodeCell }] : []),
    stock,
    { title: '实际出库数量', width: 240, cell: cells.goodsAmountCell },
    allotUnitColumn('调拨单位'),
    expected,
    shortage,
    { title: '操作', fixed: 'right', width: 60, cell: cells.removeCell },
  ];
}

const sending: AllotInOutSide<Line> = {
  way: '出库',
  action: 'out',
  trackedBizType: 'allotOut',
  modeKey: 'STOCK_ALLOT_OUT_MODE',
  permissions: { new: 'PERM_STOCK_ALLOT_OUT_OUT', old: 'PERM_STOCK_ALLOT_OUT' },
  timeField: 'sendingGoodsTime',
  // `initData` runs on each line before `requestOrder` keeps the result as `originalItems`; the
  // lines on the page are copies of these.
  requestOrderGoods: async (bizBillNo) =>
    (await AllotService.loopQueryInOutGoods(bizBillNo, (item) => AllotOutGoods.fromJson(item))).map((line) =>
      line.initData(),
    ),
  scanPresenter: AllotOutScanPresenter,
  initGoodsSegment: columnsOf,
  checkGoods: ({ goodsList }) => checkAllotGoods(goodsList),
  createCommitRequest: sendTransfer,
  onRefused: renewSenderStock,
};

const convert = allotInoutOrderEditConvert(sending);

/** Sends the goods of a transfer to the other store. */
export const AllotOutOrderEditMainPage = orderEditPage(
  convert,
  allotInOutEffects(sending, (context) => batchSubmit(convert, context, false)),
);
