/*
 * Tells the shared order edit page how a stock-out order starts, looks and is sent. The page's
 * arguments become the detail, `init` supplies the warehouse, and `requestOrderDetail` fills in as
 * many lines as the detail asks for. Columns, receipt form and scanning are plugged in from the
 * neighbouring modules. Amounts are counted in thousandths, so 1000 is one unit.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { callServer } from '@/qel_net_plugin';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { StockOtherOutService } from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import {
  commitButton,
  draftButton,
} from '@/stock_pad_plugin/common/widget/stock_receipt/edit/bottom_bar_state';
import type { OrderEditKind, OrderEditState } from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main';
import { eitherKeys, int, list, listOf, model, text } from '@/toolkit/model';
import { stockOrderColumns, stockOrderSkuColumns } from './stock_order_columns';
import { stockOrderReceipt } from './stock_order_receipt';
import { StockOrderScanPresenter } from './stock_order_scan';

/** What the order is about. */
export class StockOrderDetail extends model('StockOrderDetail', {
  reason: text.or('样品'),
  businessTime: int,
  attachmentPhotos: list(text.required).or([]),
  remark: text.or(''),
  /** Begins with so many lines. */
  lines: int.or(0),
}) {}

interface Shop {
  warehouseId: number | bigint | null;
}

export type StockOrder = OrderEditState<StockOrderDetail, StockOutOrderGoods, Shop>;

/**
 * A missing `skus` list reads as empty, which lets `skus[0]` be tried without a check.
 */
class FoundGoods extends model('FoundGoods', eitherKeys({ skus: listOf(() => Goods).or([]) }), Goods) {}

const someGoods = () =>
  callServer('korvex.retail.product.spus/1.0.0/search', { page_no: 1, page_size: 100 }, (result) => {
    const found = listOf(() => FoundGoods).or([]);
    return found.read((result as Record<string, unknown>).items, 'items').map((goods) => {
      // Id and number come from the first sku, or from the goods itself when it lists none.
      const { skuId, skuNo } = goods.skus[0] ?? goods;
      // Works on a copy and clears both flags, so that these lines take a plain amount and need
      // neither lots nor serial numbers.
      return Object.assign(goods.copy(), { skuId, skuNo, isSerialItem: false, isLotCodeItem: false });
    });
  });

/**
 * A count of 0 asks the server for nothing.
 */
async function firstLines(count: number) {
  const goods = count > 0 ? await someGoods() : [];
  // Goods repeat when there are fewer than asked for: two goods and a count of 3 give the first,
  // the second and the first again. When none are found the length is 0, so the remainder by zero
  // is never used as an index.
  return Array.from({ length: goods.length && count }, (_, at) => {
    const line = StockOutOrderGoods.fromSkuInfo(goods[at % goods.length] as Goods);
    line.appStockOutAmount = 1000;
    return line;
  });
}

export const StockOrderKind: OrderEditKind<StockOrderDetail, StockOutOrderGoods, Shop> = {
  abilityCode: StockAbilityCode.stockOut,
  lineModel: StockOutOrderGoods,
  // The arguments are spread last, so a `businessTime` among them wins over the current time.
  initState: (args) => ({ detail: StockOrderDetail.fromJson({ businessTime: Date.now(), ...args }) }),
  init: async () => ({ warehouseId: await RetailAccount.getLpnId() }),
  requestOrderDetail: async ({ detail }) => ({ goodsList: await firstLines(detail.lines) }),

  title: () => '出库单',
  buildBasicInfo: ({ detail }) => [
    { label: '出库原因', value: detail.reason },
    { label: '出库日期', value: DateFormatUtils.toDate(detail.businessTime) ?? '-' },
    { label: '出库凭证', value: `${detail.attachmentPhotos.length} 张` },
    { label: '备注', value: detail.remark || '-' },
  ],
  initReceiptView: stockOrderReceipt,
  scanPresenter: StockOrderScanPresenter,
  convertSkuHeaderItem: () => stockOrderSkuColumns,
  skuSubText: ({ salePriceStr }) => `零售价：${salePriceStr ?? '-'}元`,
  // An unknown stock counts as 0 and gets the text as well.
  unavailableText: (_, { stockNum }) => ((stockNum ?? 0) > 0 ? null : '库存不足，无法出库'),
  getMaxValue: (_, { appCanOutAmount }) => appCanOutAmount,
  initGoodsSegment: () => stockOrderColumns,
  bottomBar: ({ goodsList }) => ({
    desc: `共 ${goodsList.length} 种，总数 ${StockNumberConvert.toAmountStr(totalOf(goodsList))}`,
    buttons: [commitButton(), draftButton],
  }),

  // A line needs an amount above zero; one made by a scan begins at 0 until the scan is counted.
  orderItemIsMatchCheck: (_, { appAmount }) => appAmount > 0,
  // Draft and commit send the same order and differ only in `commitStatus`, 0 or 1. The success
  // text is returned after the await, so a rejected request yields no such text.
  async createCommitRequest({ goodsList, detail, shop }, isDraft) {
    await StockOtherOutService.createOrder({
      warehouseId: shop.warehouseId,
      remark: detail.remark,
      attachmentPhotos: detail.attachmentPhotos,
      commitStatus: isDraft ? 0 : 1,
      items: goodsList,
    });
    return isDraft ? '保存成功' : '提交成功';
  },
};

/**
 * Declared below its use in `bottomBar`, which works because the bar is built only after the
 * module has loaded. Lines of 1000, 5000 and 1000 add up to 7000, that is seven units.
 */
const totalOf = (lines: readonly StockOutOrderGoods[]) =>
  lines.reduce((sum, { appAmount }) => sum + appAmount, 0);
