import { GoodsAction, type GoodsRow } from '@/common_plugin/widget/goods_grid';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading, KQNumberInputOverlay } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import type { Id } from '@/toolkit/model';
import { copyWith, type EffectContext, effectTable } from '@/toolkit/page_store';
import { querySkuLines } from '../sku_select/sku_lines';
import { StockReceiptSkuSelect } from '../sku_select/stock_receipt_sku_select';
import type { AnyKind, GoodsPicking } from './order_edit_kind';
import { type AnyOrder, OrderEditAction, withCopies } from './order_edit_state';
import { putIntoOrder } from './put_into_order';

type Context = EffectContext<AnyOrder>;

/** What a tap on a goods in the picker does: one more of it comes in, or the panel with its kinds opens. */
export function selectGoodsEffects(kind: AnyKind & GoodsPicking<AnyOrder>) {
  const stockOf = async ({ anchor, state }: Context, skuId: Id) =>
    state.tileStock.known(state, skuId) ??
    (await KQLoading.reading(anchor, () => state.tileStock.of(state, skuId)));

  async function newLine(context: Context, spu: GoodsSpuModel): Promise<OrderGoods | null> {
    const { anchor, state } = context;
    const sku = spu.skus?.[0];
    if (!sku) throw new ServiceError({ message: '无法找到商品' });
    const lineOf = (stock: StockInfo) => kind.lineModel.convertFromSpuModel(spu, sku, stock);
    const known = state.tileStock.known(state, sku.skuId);
    let line = known ? lineOf(known) : null;
    // Where there was none, the tile may show some by now: only then a tap waits for that.
    if (!line || kind.getMaxValue(state, line) === 0) {
      const stock = await KQLoading.reading(anchor, () => state.tileStock.of(state, sku.skuId));
      line = stock && lineOf(stock);
    }
    if (!line || !kind.completeLines) return line;
    return KQLoading.reading(anchor, async () => {
      await kind.completeLines?.(state, [line]);
      return line;
    });
  }

  /** The line with the stock that its tile shows by now, where more or fewer can be taken than when it came in. */
  function withTileStock(order: Context['state'], line: OrderGoods) {
    const appStockInfo = order.tileStock.known(order, line.skuId);
    const now = appStockInfo && Object.assign(line.copy(), { appStockInfo });
    return now && kind.getMaxValue(order, now) !== kind.getMaxValue(order, line) ? now : line;
  }

  async function queryLines({ state }: Context, spu: GoodsSpuModel) {
    const found = await querySkuLines(state, kind.lineModel, spu);
    await kind.describeLines?.(state, found.lines);
    return found;
  }

  async function addOne(context: Context, spu: GoodsSpuModel) {
    const tappedAt = performance.now();
    const find = () => context.state.goodsList.find(({ skuId }) => skuId === spu.skus?.[0]?.skuId);
    const saved = find();
    // Without its stock a saved line can have nothing more: a tap would count nothing.
    const lacksStock = saved && !saved.appStockInfo && kind.getMaxValue(context.state, saved) === 0;
    const stock = lacksStock ? await stockOf(context, saved.skuId) : undefined;
    const fresh = find() ? null : await newLine(context, spu);
    // Another tap may have put the goods in meanwhile.
    const own = find()?.copy() ?? fresh;
    if (!own || stock === null) return;
    if (stock) own.appStockInfo ??= stock;
    const { anchor, state, dispatch } = context;
    const line = withTileStock(state, own);
    const isNew = !find();
    const max = kind.getMaxValue(state, line);
    const isFull = line.appAmount >= max;
    if (kind.countTap) kind.countTap(state, line);
    // A draft can have more than there is today: a tap takes nothing away.
    else if (line.appAmount < max) line.appAmount = Math.min(line.appAmount + 1000, max);
    // A wait that the clerk notices.
    const isLate = performance.now() - tappedAt > 100;
    dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line], isNonSpec: true, isLate }));
    const { uniqueId } = line;
    const change: GoodsRow<OrderGoods>['change'] = (edit) =>
      dispatch(GoodsAction.updateItem({ uniqueId, edit }));
    await kind.onSpuSelect?.(context.state, anchor, line, { change, showError: false }, isNew);
    // There may be more by now: the next tap goes by that.
    if (isFull) await state.tileStock.ask(state, [line.skuId]).catch(() => {});
  }

  function skuDesc(order: Context['state'], lines: OrderGoods[]) {
    if (!kind.skuDesc) return kind.bottomBar(copyWith(order, { goodsList: lines })).desc;
    const goodsList = putIntoOrder([...order.goodsList], lines);
    return kind.skuDesc(copyWith(order, { goodsList }), lines);
  }

  async function chooseKinds(context: Context, spuModel: GoodsSpuModel, isScanned = false) {
    // After a scan the clerk may be typing by now; after a tap on the goods he is not.
    if (KQNumberInputOverlay.isOpen) await KQNumberInputOverlay.whenLeft();
    KQLoading.makeWay();
    const { anchor, state, dispatch } = context;
    const goodsList = await StockReceiptSkuSelect.show(anchor, {
      spuModel,
      goodsList: state.goodsList,
      load: () => queryLines(context, spuModel),
      convertSkuHeaderItem: (spu, lines) => {
        const amongOthers = () => withCopies(state.goodsList, lines());
        return kind.convertSkuHeaderItem(copyWith(state, { amongOthers }), spu);
      },
      subOf: kind.skuSubText,
      desc: (lines) => skuDesc(state, lines),
      isChosen: kind.isChosen,
      checkGoods: kind.checkSkus,
      completeLines: kind.completeLines?.bind(kind, state),
    });
    const isNonSpec = isScanned || kind.marksCounted;
    if (goodsList) dispatch(OrderEditAction.insertOrUpdateList({ goodsList, isNonSpec, isScanned }));
  }

  return effectTable<AnyOrder>()
    .on(OrderEditAction.onSpuSelect, (context, spu) =>
      spu.isNonSpec ? addOne(context, spu) : context.state.scans.next(() => chooseKinds(context, spu)),
    )
    .on(OrderEditAction.onSpuScan, (context, spu) =>
      context.state.scans.next(() => chooseKinds(context, spu, true)),
    );
}
