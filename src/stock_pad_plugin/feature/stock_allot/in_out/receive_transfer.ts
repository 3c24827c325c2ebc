/*
 * Turns the lines of a receipt into the request that books them. `allGoodsForCommit` settles which
 * lines count, and `buildCommitGoodsList` makes one item per serial number, per lot or per line.
 * Amounts stay in thousandths of the stock unit until `itemOf` writes them as text.
 * `commitReceipt` checks the result of the same `allGoodsForCommit`, so checks and request agree
 * on the lines.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { StockSyncReceivingOrderType } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import type { AllotInOutOrder } from './allot_in_out_order';
import { orderUnitRule } from './send_transfer';

type Order = AllotInOutOrder<AllotInGoods>;

const { decimalText, toAmountStr } = StockNumberConvert;

/** All lines of the transfer: what was not scanned has not come, or has come as it was sent, as the shop wants it. */
export function allGoodsForCommit({
  originalItems,
  goodsList,
  shop,
}: Pick<Order, 'originalItems' | 'goodsList' | 'shop'>) {
  // Relies on one line per SKU; of two, the later would win. The result keeps the order of
  // `originalItems`, and a line on the page counts even when its amount is 0.
  const onPage = new Map(goodsList.map((line) => [line.skuId, line]));
  return originalItems.map((sent) => {
    const line = onPage.get(sent.skuId);
    if (line) return line;
    // The copy is needed because `receiveNone` would otherwise wipe the sent amounts in
    // `originalItems`. Without differences the original line itself is returned, so callers must
    // not change it.
    return shop.discrepancyConfig ? sent.copy().receiveNone() : sent;
  });
}

/** `stockAmount`: in thousandths of the stock unit. */
function itemOf(
  line: AllotInGoods,
  stockAmount: number,
  code: { serialNo?: string; lotCode?: string | null } = {},
): Record<string, unknown> {
  const { skuId, unit, orderUnit, isMultiUnit, discrepancyType } = line;
  // Without a rule for the order unit, one order unit equals one stock unit. With 24,000, a stock
  // amount of 29,000 gives about 1208 thousandths of an order unit.
  const transformTimes = orderUnitRule(line) ?? 1000;
  return MapExt.present(
    MapExt.camelToSnakeCase({
      ...{ skuId, unit, discrepancyType },
      stockNumStr: decimalText(stockAmount),
      ...(isMultiUnit && {
        orderUnit,
        orderUnitActualInNumStr: toAmountStr((stockAmount * 1000) / transformTimes),
        transformTimes: Math.trunc(transformTimes),
      }),
      ...code,
    }),
  );
}

/** Each lot that was sent is answered, also one that was taken off the receipt. */
function lotItems(line: AllotInGoods, sent: AllotInGoods | undefined) {
  const named = line.appLotCodes.filter(({ lotCode }) => lotCode);
  const codes = new Set(named.map(({ lotCode }) => lotCode));
  // If NN2401 and NN2402 were sent and only NN2401 is still on the line, NN2402 is added here and
  // goes out with 0. Lots without a code are left out on both sides.
  const others = (sent?.appLotCodes ?? []).filter(({ lotCode }) => lotCode && !codes.has(lotCode));
  return [
    ...named.map(({ lotCode, stockNumStr }) =>
      itemOf(line, line.stockAmountOf(thousandthsOf(stockNumStr)), { lotCode }),
    ),
    ...others.map(({ lotCode }) => itemOf(line, 0, { lotCode })),
  ];
}

export function buildCommitGoodsList(order: Pick<Order, 'originalItems' | 'goodsList' | 'shop'>) {
  return allGoodsForCommit(order).flatMap<Record<string, unknown>>((line) => {
    // Tested before lots, as a line can have both; each serial number then counts as exactly one
    // unit, 1000 thousandths.
    if (line.isSerialItem) return line.appSerialNos.map((serialNo) => itemOf(line, 1000, { serialNo }));
    if (!line.isLotCodeItem) return itemOf(line, line.stockAmount);
    return lotItems(
      line,
      order.originalItems.find(({ skuId }) => skuId === line.skuId),
    );
  });
}

/** Takes what has come into stock. */
export function receiveTransfer(order: Order) {
  // The same `discrepancyConfig` that decides whether unscanned goods count as none or as sent
  // also goes into the request beside the items. No checks are made here; `commitReceipt` has to
  // run them first.
  const { orderDetail, attachment: attachmentPhotos } = order.detail;
  const { bizBillNo, remark, receivingGoodsTime, toLpnId } = orderDetail;
  return StockInOutOrderService.syncCreateReceivingOrder(
    {
      orderType: StockSyncReceivingOrderType.allot,
      sourceOrderNo: bizBillNo,
      discrepancyConfig: order.shop.discrepancyConfig,
      businessTime: DateFormatUtils.toDateAndTime(receivingGoodsTime),
      warehouseId: toLpnId,
      commitStatus: 1,
      openRequests: order.openRequests,
      ...{ remark, attachmentPhotos },
    },
    buildCommitGoodsList(order),
  );
}
