import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import type { Id } from '@/toolkit/model';
import { type HasLineStock, queryLineStock, requireStock, warehousesOf } from '../line_stock';

/** Another sender or receiver has other stock. */
const keyOf = (order: HasLineStock, skuId: Id) => [skuId, ...(warehousesOf(order) ?? [])].join();

/** Goods with several kinds ask when their panel opens. */
const plainSkus = (found: readonly GoodsSpuModel[]) =>
  found.flatMap(({ isNonSpec, skus }) => (isNonSpec && skus?.[0] ? [skus[0].skuId] : []));

/** Stock and prices of the goods in the picker, asked for before they are tapped: a tap then counts at once. */
export class TileStock {
  private readonly _answers = new Map<string, ReturnType<typeof queryLineStock>>();
  private readonly _known = new Map<string, { readonly info: StockInfo; readonly askedAs: number }>();
  private _asked = 0;

  /** For tiles that are read anew: what is prepared for them is asked for once more. */
  renew() {
    this._answers.clear();
  }

  prepare(order: HasLineStock, found: readonly GoodsSpuModel[]) {
    const skuIds = plainSkus(found).filter((skuId) => !this._answers.has(keyOf(order, skuId)));
    if (skuIds.length > 0) this.ask(order, skuIds).catch(() => {});
  }

  /** The same, but the tiles wait for it: they show how much can be sold. */
  async prepareForSale(order: HasLineStock, found: readonly GoodsSpuModel[]) {
    await this.ask(order, plainSkus(found));
  }

  /** For tiles that show how much the sender has, also of goods with several kinds. */
  async prepareForSender(order: HasLineStock, found: readonly GoodsSpuModel[]) {
    const skuIds = found.flatMap(({ skus }) => skus?.map(({ skuId }) => skuId) ?? []);
    const infos = await this.ask(order, skuIds);
    for (const spu of found)
      spu.stockNum = (spu.skus ?? []).reduce(
        (sum, { skuId }) => sum + (infos.get(skuId)?.outSaleStock ?? 0),
        0,
      );
  }

  /** For those who wait for it. */
  ask(order: HasLineStock, skuIds: readonly Id[]) {
    const keys = new Map(skuIds.map((skuId) => [skuId, keyOf(order, skuId)]));
    const answer = queryLineStock(order, skuIds);
    const askedAs = ++this._asked;
    for (const key of keys.values()) this._answers.set(key, answer);
    answer.then(
      (infos) => {
        for (const [skuId, key] of keys) {
          const info = infos.get(skuId);
          const known = this._known.get(key);
          // An answer that was overtaken says how things were.
          if (info && !(known && known.askedAs > askedAs)) this._known.set(key, { info, askedAs });
        }
      },
      () => {
        for (const key of keys.values()) if (this._answers.get(key) === answer) this._answers.delete(key);
      },
    );
    return answer;
  }

  /** What is there at once. */
  known(order: HasLineStock, skuId: Id): StockInfo | undefined {
    return this._known.get(keyOf(order, skuId))?.info;
  }

  async of(order: HasLineStock, skuId: Id): Promise<StockInfo> {
    const found = await this._answers.get(keyOf(order, skuId))?.catch(() => null);
    return requireStock(found?.get(skuId) ?? (await this.ask(order, [skuId]).catch(() => null))?.get(skuId));
  }
}
