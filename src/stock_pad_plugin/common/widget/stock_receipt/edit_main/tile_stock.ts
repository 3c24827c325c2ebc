import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import type { Id } from '@/toolkit/model';
import { queryLineStock, requireStock } from '../line_stock';

/** Stock and prices of the goods in the picker, asked for before they are tapped: a tap then counts at once. */
export class TileStock {
  private readonly _answers = new Map<Id, ReturnType<typeof queryLineStock>>();
  private readonly _known = new Map<Id, StockInfo>();

  /** Goods with several kinds ask when their panel opens. */
  prepare(found: readonly GoodsSpuModel[]) {
    const plain = found.flatMap(({ isNonSpec, skus }) => (isNonSpec && skus?.[0] ? [skus[0].skuId] : []));
    const skuIds = plain.filter((skuId) => !this._answers.has(skuId));
    if (skuIds.length === 0) return;
    const answer = queryLineStock(skuIds);
    for (const skuId of skuIds) this._answers.set(skuId, answer);
    answer.then(
      (infos) => {
        for (const [skuId, info] of infos) this._known.set(skuId, info);
      },
      () => {
        for (const skuId of skuIds) this._answers.delete(skuId);
      },
    );
  }

  /** What is there at once. */
  known(skuId: Id): StockInfo | undefined {
    return this._known.get(skuId);
  }

  async of(skuId: Id): Promise<StockInfo> {
    const found = await this._answers.get(skuId)?.catch(() => null);
    return requireStock(found?.get(skuId) ?? (await queryLineStock([skuId]).catch(() => null))?.get(skuId));
  }
}
