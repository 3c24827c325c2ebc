import { RetailScannerChannel } from '@/common_plugin/service/channel/retail_scanner_channel';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading } from '@/qelkitplugins_ui';
import type { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockGoodsAttribute } from '@/stock_common_plugin/common/definition/stock_goods_attribute';
import type { StockScanGlobalType } from '@/stock_common_plugin/common/model/stock_scan_global_type';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import type { StockSkuOrderInfo } from '@/stock_common_plugin/feature/stock/model/stock_sku_order_info';
import {
  type UniqueCodeInfo,
  UniqueCodeState,
} from '@/stock_common_plugin/feature/unique_code/model/unique_code_info';
import { UniqueCodeService } from '@/stock_common_plugin/feature/unique_code/service/unique_code_service';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';
import type { EffectContext } from '@/toolkit/page_store';
import { type AnyOrder, type LineOf, OrderEditAction } from '../edit_main/order_edit_state';
import { warehousesOf } from '../line_stock';
import { isSending } from '../sending';
import { chooseCodeMeaning, chooseGoods, chooseSku, isOneGoods } from './choose_scanned';

const NOT_FOUND = '无法找到商品';
const ONLY_BY_SERIAL_NO = '该商品是唯一码商品，请扫描唯一码';

const { baseInfo, stock, stockLock, shelfLifeWarning } = StockGoodsAttribute;

/** A question to the server, by what it asks. */
interface Search {
  key: string;
  hits: Promise<StockSkuOrderInfo[]>;
}

/** Who leaves the loading box has not taken the scan back. */
async function underBox(anchor: Anchor, taken: Promise<void>) {
  await KQLoading.reading(anchor, () => taken);
  return taken;
}

/**
 * Turns the codes that are scanned on an order page into goods of the order. Each kind of order has one of its own,
 * which says what to look for and how a scan is counted; a page keeps it for all its scans.
 */
export abstract class InoutScanPresenter<Order extends AnyOrder> {
  protected abstract readonly abilityCode: StockAbilityCode;
  protected abstract readonly scanType: StockScanGlobalType;
  protected readonly attributes = [baseInfo, stock, stockLock, shelfLifeWarning];
  /** Whether a goods comes onto the order even if its first scan wasn't counted, as when its lot must be chosen. */
  protected readonly keepsUncounted: boolean = true;
  /** What codes mean: those that were accepted before, and those that the server is asked for now. */
  private readonly _found = new Map<string, Search>();

  /** The warehouse that the order is booked in. */
  protected abstract getLpnId(order: Order): Id | null;
  /** A line for a goods that is not on the order, with all that the server has to say of it. */
  protected abstract createLine(sku: Goods, order: Order): Promise<LineOf<Order>>;
  /**
   * Counts a scan in the line, a copy, and tells the clerk. `code` is a serial number, or null; `sku` is what the server
   * says of the goods now. False when it was not counted. Never waits: the next scan could get the same line, and one of
   * the two would be lost.
   */
  protected abstract onResult(
    line: LineOf<Order>,
    code: string | null,
    context: EffectContext<Order>,
    sku: Goods,
  ): boolean;

  /** What a code can mean on the order, before the clerk is asked which of it; an error says why that is nothing. */
  protected takeHits(found: StockSkuOrderInfo[], _order: Order): StockSkuOrderInfo[] {
    return found;
  }

  /** Those of the kinds found that the order takes. */
  protected filterSkuList(found: StockSkuOrderInfo[], _order: Order): StockSkuOrderInfo[] {
    return found;
  }

  /** The order whose goods are looked for. */
  protected getBizBillNo(order: Order): string | null {
    return order.bizBillNo;
  }

  /**
   * Asks server and clerk what a code means, and puts that into the order. Codes come in as they were scanned. Once the
   * page has closed, nothing more is shown or heard of them: the clerk is at the next order.
   */
  search(scanned: string, context: EffectContext<Order>): Promise<void> {
    const code = scanned.trim();
    const early = this._lookUp(code, context.state);
    return context.state.scans.next(async () => {
      if (!context.mounted) return;
      // It may have waited behind the popup with the header, which has changed where to look.
      return underBox(context.anchor, this._take(code, this._lookUp(code, context.state, early), context));
    });
  }

  /** What a code means in one order and its stores may be none of the goods of another. */
  private _lookUp(code: string, order: Order, before?: Search): Search {
    const warehouses = (warehousesOf(order) ?? [this.getLpnId(order)]).filter((id) => !!id) as Id[];
    const bizBillNo = this.getBizBillNo(order) ?? undefined;
    const key = [bizBillNo, warehouses, code].join('/');
    const known = before?.key === key ? before : this._found.get(key);
    if (known) return known;
    const hits = StockServiceImpl.searchSkuOrSpuInfo(
      this.abilityCode,
      this.attributes,
      this.scanType,
      code,
      warehouses,
      { bizBillNo },
    );
    // It may fail before its turn has come, which is when it is told.
    hits.catch(() => {});
    const search = { key, hits };
    this._found.set(key, search);
    return search;
  }

  private async _take(code: string, { key, hits }: Search, context: EffectContext<Order>) {
    let isKnown = false;
    try {
      const found = this.takeHits(await hits, context.state);
      if (!context.mounted) return;
      const [only] = found;
      if (!only) throw new ServiceError({ message: NOT_FOUND });
      if (found.length > 1) return await this._choose(found, code, context);
      if (only.scanResultInfo.state === 0) throw new ServiceError({ message: only.scanResultInfo.message });
      await this.preCheckItemValid(only, code, context);
      // What is not in use now can be soon.
      isKnown = !only.skuInfo.unavailableTag;
    } catch (error) {
      if (!context.mounted) return;
      void RetailScannerChannel.playVoiceError();
      throw error;
    } finally {
      if (!isKnown) this._found.delete(key);
    }
  }

  private async _choose(found: StockSkuOrderInfo[], code: string, context: EffectContext<Order>) {
    const things = found.filter(({ stockLotInfo }) => stockLotInfo);
    const goods = found.filter(({ stockLotInfo }) => !stockLotInfo);
    const [thing] = things;
    if (thing && goods.length === 0) throw new ServiceError({ message: ONLY_BY_SERIAL_NO });
    const chosen = thing && (await chooseCodeMeaning(context.anchor, goods[0], thing, code));
    if (thing && !chosen) return;
    const isKindOpen = !thing || (chosen === goods[0] && goods.length > 1);
    const meaning = isKindOpen ? await this.chooseSku(goods, code, context) : chosen;
    if (meaning) await underBox(context.anchor, this.preCheckItemValid(meaning, code, context));
  }

  /**
   * Asks which kind of a goods is meant, or which goods. Null when the clerk says none, or when the goods have come in
   * another way, as from the panel of kinds: `openKinds`.
   */
  protected async chooseSku(
    found: StockSkuOrderInfo[],
    code: string,
    { anchor, state }: EffectContext<Order>,
  ): Promise<StockSkuOrderInfo | null> {
    const offered = this.filterSkuList(found, state);
    if (offered.length === 0) throw new ServiceError({ message: '该商品在单据中不存在' });
    return isOneGoods(found) ? chooseSku(anchor, offered, code) : chooseGoods(anchor, offered);
  }

  protected preCheckItemValid(
    { skuInfo, stockLotInfo }: StockSkuOrderInfo,
    code: string,
    context: EffectContext<Order>,
  ): Promise<void> {
    if (!skuInfo.isSerialItem) return this.checkItemInOrder(skuInfo, null, context);
    if (stockLotInfo?.serialNo !== code) throw new ServiceError({ message: ONLY_BY_SERIAL_NO });
    return this.onRequireCheckUC(skuInfo, code, context);
  }

  /** Asks the server for the one thing that bears the number. */
  protected async onRequireCheckUC(sku: Goods, code: string, context: EffectContext<Order>) {
    const { items } = await UniqueCodeService.queryUniqueCode({ serialNo: code });
    // It also finds numbers that only contain this one.
    const thing = items?.find(({ serialNo }) => serialNo === code);
    const problem = thing ? this.handleUniqueCode(thing, sku, context.state) : NOT_FOUND;
    if (problem) throw new ServiceError({ message: problem });
    return this.checkItemInOrder(sku, code, context);
  }

  /** Why a thing cannot be used on the order; null when it can. */
  protected handleUniqueCode(
    { lpnId, state, skuId }: UniqueCodeInfo,
    sku: Goods,
    order: Order,
  ): string | null {
    if (lpnId !== this.getLpnId(order)) return '该唯一码所在仓库不是发货仓库';
    if (state !== UniqueCodeState.allInWarehouse) return '该唯一码不是在库唯一码，无法出库';
    return skuId === sku.skuId ? null : '该唯一码不属于单据中的商品';
  }

  protected findGoodsBySku({ skuId }: Goods, order: Order): LineOf<Order> | undefined {
    return order.goodsList.find((line) => line.skuId === skuId);
  }

  /** The last step. A kind of order that asks more of the clerk replaces it, and puts in what he answers. */
  protected async checkItemInOrder(sku: Goods, code: string | null, context: EffectContext<Order>) {
    // All goods without an id would be one line.
    if (!sku.skuId) throw new ServiceError({ message: NOT_FOUND });
    const isNew = !this.findGoodsBySku(sku, context.state);
    const fresh = isNew ? await this.createLine(sku, context.state) : null;
    if (!context.mounted) return;
    if (isSending(context)) return RetailScannerChannel.playVoiceError();
    // From here on nothing may wait: the line is that of the order as it stands now.
    const line = this.findGoodsBySku(sku, context.state)?.copy() ?? (fresh as LineOf<Order>);
    const isCounted = this.onResult(line, code, context, sku);
    if (isCounted || !fresh || this.keepsUncounted)
      context.dispatch(
        OrderEditAction.insertOrUpdateList({ goodsList: [line], isNonSpec: true, isScanned: true }),
      );
    void (isCounted ? RetailScannerChannel.playVoiceSuccess() : RetailScannerChannel.playVoiceError());
  }
}
