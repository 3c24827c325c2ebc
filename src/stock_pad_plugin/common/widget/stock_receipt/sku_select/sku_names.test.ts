/*
 * Checks how tagsOf groups kinds whose specification values carry only texts.
 */
import { expect, it } from 'vitest';
import { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { tagsOf } from './sku_names';

it('tells the values of a specification apart by their texts, where they have no ids', () => {
  const kind = (skuId: number, color: string, size: string) => ({
    skuId,
    specs: [
      { k: '颜色', v: color },
      { k: '尺码', v: size },
    ],
  });
  // Kinds 1 and 3 share 红, so three kinds give two tags; the sizes matter, as one specification
  // alone gives no tags.
  const skus = [kind(1, '红', 'S'), kind(2, '蓝', 'S'), kind(3, '红', 'M')];
  const { tags } = tagsOf(GoodsSpuModel.fromJson({ skus }));
  expect(tags.map(({ name, skuIds }) => [name, [...skuIds]])).toEqual([
    ['红', [1, 3]],
    ['蓝', [2]],
  ]);
});
