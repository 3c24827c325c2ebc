import { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { StockSkuOrderInfo } from '@/stock_common_plugin/feature/stock/model/stock_sku_order_info';
import type { Anchor } from '@/toolkit/page_container';
import type { EffectContext } from '@/toolkit/page_store';
import { type AnyOrder, OrderEditAction } from '../edit_main/order_edit_state';
import { StockSelectDialogPage } from '../select_dialog/stock_select_dialog_page';

const meaning = { title: '选择商品', message: '该码对应多种结果，请选择其中1个使用' };

/** Whether all are known to be kinds of one goods. Else they may only share a barcode. */
export const isOneGoods = ([first, ...others]: readonly StockSkuOrderInfo[]) =>
  others.every(({ skuInfo: { spuId } }) => spuId && spuId === first?.skuInfo.spuId);

/** Asks whether a code is meant as a barcode or as the serial number of one thing. */
export async function chooseCodeMeaning(
  anchor: Anchor,
  goods: StockSkuOrderInfo | undefined,
  thing: StockSkuOrderInfo,
  code: string,
) {
  const items = [
    ...(goods ? [{ value: goods, title: goods.skuInfo.name, subtitle: `商品条码：${code}` }] : []),
    { value: thing, title: thing.skuInfo.name, subtitle: `唯一码：${code}` },
  ];
  return (await StockSelectDialogPage.showModalPopup(anchor, items, meaning))?.value ?? null;
}

/** Asks which of the goods with one barcode is meant. */
export async function chooseGoods(anchor: Anchor, goods: readonly StockSkuOrderInfo[]) {
  const items = goods.map((value) => {
    const { name, specifications, skuNo } = value.skuInfo;
    return { value, title: name, subtitle: [specifications, skuNo].filter(Boolean).join(' ') };
  });
  return (await StockSelectDialogPage.showModalPopup(anchor, items, meaning))?.value ?? null;
}

/** Asks which kind of a goods is meant. */
export async function chooseSku(anchor: Anchor, kinds: readonly StockSkuOrderInfo[], code: string) {
  const items = kinds.map((value) => ({ value, title: value.skuInfo.specifications }));
  const chosen = await StockSelectDialogPage.showModalPopup(anchor, items, {
    title: '选择商品规格',
    message: '该商品为多规格商品，请先选择商品规格',
    goods: kinds[0]?.skuInfo,
    scanNo: code,
  });
  return chosen?.value ?? null;
}

/**
 * Opens the panel in which all kinds of a goods are counted, as a tap on the goods does. The scan is done with that:
 * if it waited for the panel, both would wait for each other.
 */
export function openKinds(context: EffectContext<AnyOrder>, kinds: readonly StockSkuOrderInfo[]) {
  const { name, photoUrl, spuId, lpnId, unit } = kinds[0]?.skuInfo ?? new Goods();
  const spu = new GoodsSpuModel({ name, photoUrl, spuId, lpnId, unit, isNonSpec: false });
  void context.dispatch(OrderEditAction.onSpuScan(spu));
}
