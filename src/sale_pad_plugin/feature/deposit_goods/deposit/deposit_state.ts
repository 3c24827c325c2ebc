import { loads, loadsPages, opensRow } from '@/common_plugin/load';
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { actionTypes, type EffectContext, payload } from '@/toolkit/page_store';
import { FocusNode, TextEditingController } from '@/toolkit/text';
import { StockDepositService } from '../service/stock_deposit_service';

type TotalKept = { goods: { reply: { total: number | null } | null } };

export const goods = loadsPages('goods', {
  async ask({ state }: EffectContext<TotalKept>, searchKey: string | null, pageNo) {
    const { items, extraData } = await StockDepositService.getStockDepositPageList(pageNo, searchKey);
    // Only the first page is sure to tell the total.
    const total = pageNo === 1 ? (extraData?.totalBalance ?? null) : (state.goods.reply?.total ?? null);
    return { items, total };
  },
  keyOf: ({ goodsId, skuId }) => `${goodsId}/${skuId}`,
});

/** The good whose customers stand beside the list. */
export const chosen = opensRow('chosen', goods);

export const hasBackCamera = loads('hasBackCamera', () => RetailPrinterSettingChannel.isHasBackCamera());

export class DepositState {
  goods = goods.initial(null);
  chosen = chosen.initial();
  hasBackCamera = hasBackCamera.initial();
  /** What stands in the search box, and whether somebody types there. */
  search = new TextEditingController();
  focusNode = new FocusNode();
}

export const DepositListAction = actionTypes('DepositListAction', {
  /** Typed, or taken from the history. */
  submitSearch: payload<string>(),
  submitCancel: payload(),
  /** Reads a code with the camera. */
  scanClick: payload(),
});
