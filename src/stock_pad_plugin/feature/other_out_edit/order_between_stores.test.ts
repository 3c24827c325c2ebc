/*
 * Tries the options of an order kind that the plain stock-out order leaves unset, above all the
 * one that names two warehouses. A page is built once from the real kind with a few members
 * replaced, and open() starts it on a fresh demo host. The tests then tap and scan through
 * dispatched actions, and check both the lines and the requests that reached the host.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import type { StockSkuOrderInfo } from '@/stock_common_plugin/feature/stock/model/stock_sku_order_info';
import { startPage } from '@/toolkit/page_store';
import { OrderEditAction, orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { StockReceiptEditAction } from '../../common/widget/stock_receipt/scan/scan_effects';
import { querySkuLines } from '../../common/widget/stock_receipt/sku_select/sku_lines';
import { OtherOutConvert } from './other_out_convert';
import { StockScanPresenter } from './stock_scan_presenter';

// What a kind of order can say of its goods besides, tried with one that goes from another store to this one.

const [HERE, THERE] = [41001, 41002];
const [APPLES, MILK, WATER, CRACKERS] = [800001, 800012, 800015, 800016];
const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';

/**
 * Drops hits that carry lot information, so a code that matches only a lot finds nothing here.
 */
class BarcodesOnly extends StockScanPresenter {
  protected override readonly keepsUncounted = false;
  protected override takeHits = (found: StockSkuOrderInfo[]) =>
    found.filter(({ stockLotInfo }) => !stockLotInfo);
}

// expect.fail never returns, so below this line the kind is known to have an abilityCode.
if (!OtherOutConvert.abilityCode) expect.fail('Its goods are picked beside the order');
const Page = orderEditPage({
  ...OtherOutConvert,
  scanPresenter: BarcodesOnly,
  newLinesOnTop: 'scanned',
  // The order of the two matters: the requests below are expected to carry the sender first, as
  // [41002, 41001].
  warehouseIds: () => [THERE, HERE] as const,
});

async function open() {
  const counter = demoHost();
  const page = startPage(Page, {});
  await page.state.ready;
  const scan = (code: string) => page.dispatch(StockReceiptEditAction.onScanGunResult(code));
  const skuIds = () => page.state.goodsList.map(({ skuId }) => skuId);
  return { counter, page, scan, skuIds };
}

it('counts with what the sender has, in tiles, taps and scans', async () => {
  const { counter, page, scan } = await open();
  const found = await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, { pageNo: 1, nameOrCode: '水' });
  const water = found.items?.find(({ skus }) => skus?.[0]?.skuId === WATER);
  if (!water) expect.fail('The shop has no water');
  // The tile has to know the sender's stock before the tap, which is then counted against that
  // figure.
  await page.state.tileStock.prepareForSender(page.state, [water]);
  expect(water.stockNum).toBe(47_000);
  await page.dispatch(OrderEditAction.onSpuSelect(water));
  await scan(goods.get(CRACKERS).barcode);
  const stocks = page.state.goodsList.map(({ appStockInfo }) => appStockInfo?.outSaleStock);
  expect(stocks).toHaveLength(2);
  expect(stocks).toContain(47_000);
  // The match also fixes the length: one search in all, sent by the scan, while the tap needs
  // none.
  expect(await counter.sent(SEARCH)).toMatchObject([{ warehouse_ids: `[${THERE}, ${HERE}]` }]);
});

it('asks for the kinds of a goods in both stores', async () => {
  const { counter, page } = await open();
  await querySkuLines(page.state, StockOutOrderGoods, new GoodsSpuModel({ spuId: goods.get(WATER).spuId }));
  expect(await counter.sent('korvex.retail.product.spu/1.0.0/queryone')).toMatchObject([
    { warehouse_ids: `[${THERE}, ${HERE}]`, attributes: '[1, 3, 4, 9]' },
  ]);
});

it('puts scanned goods on top, but none that was refused, and asks nothing that has one answer', async () => {
  const { scan, skuIds } = await open();
  await scan(goods.get(APPLES).barcode);
  await scan(goods.get(WATER).barcode);
  await scan(goods.get(MILK).barcode);
  // WATER was scanned after APPLES and stands above it; MILK was refused and leaves no line.
  expect(skuIds()).toEqual([WATER, APPLES]);
  // Also the serial number of a pair of headphones.
  await scan('6907120000207');
  expect(skuIds()).toHaveLength(3);
  await scan(goods.get(APPLES).barcode);
  // APPLES is at the bottom as the first goods scanned. Scanning it again must not move its line
  // to the top.
  expect(skuIds().at(-1)).toBe(APPLES);
});
