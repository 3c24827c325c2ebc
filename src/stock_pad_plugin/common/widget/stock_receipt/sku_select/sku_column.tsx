import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { KQPopover, usePress } from '@/qelkitplugins_ui';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { specName, specTitle } from './sku_names';
import style from './sku_select.module.css';
import type { SkuLine } from './sku_select_state';

/** The names of the kinds, beside what is entered for each. */
export function skuColumn(spuModel: GoodsSpuModel, subOf?: (line: SkuLine) => string): GoodsColumn<SkuLine> {
  const names = new Map(spuModel.skus?.map((sku) => [sku.skuId, specName(sku)]));
  return {
    title: <Name text={specTitle(spuModel)} />,
    fixed: 'left',
    width: 140,
    cell: (line) => (
      <>
        <Name text={names.get(line.skuId) ?? ''} />
        {subOf && <small className={style.sub}>{subOf(line)}</small>}
      </>
    ),
  };
}

/** As much of a name as there is room for. A tap shows all of it. */
const Name = ({ text }: { text: string }) => (
  <button
    type="button"
    className={style.name}
    {...usePress(({ currentTarget }) =>
      KQPopover.showTipPopover(currentTarget, text, Math.min(innerWidth / 2, text.length * 14 + 32)),
    )}
  >
    {text}
  </button>
);
