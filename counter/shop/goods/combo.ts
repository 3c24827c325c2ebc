import { currentStore } from '../organisation/stores';
import { photoText } from '../stock/goods_json';
import { spus } from '../stock/spus';
import { stockOf } from '../stock/stock_of';
import { goodsFormJson } from './goods_form_json';
import { kindsOf } from './kinds';

const GOODS = '纯棉T恤';
/** What the largest size costs more, in fen. */
const LARGE = { XL: 500 } as Record<string, number>;

/**
 * What the host says of a goods that a combo is made of: the kind that it would choose is sold out, and the last one
 * isn't there.
 */
export function comboSubItem() {
  const spu = spus.rows.find(({ name }) => name === GOODS);
  if (!spu) return {};
  const [first, ...others] = kindsOf(spu);
  const kinds = first ? [first, ...others.slice(0, -1)] : [];
  const { spec_params } = goodsFormJson(spu).offline_channel.item_stock_v2_param;
  return {
    goodsId: spu.id,
    goodsName: spu.name,
    goodsPicture: photoText(spu) ?? '',
    propModels: spec_params.map(({ spec_item, spec_values }) => ({
      text: spec_item.text,
      subProperties: spec_values.map(({ id, text }) => ({ dictId: id, text })),
    })),
    availableSkus: kinds.map((good) => ({
      skuId: good.id,
      s1: good.specs[0]?.vId ?? 0,
      s2: good.specs[1]?.vId ?? 0,
      s3: 0,
      appendPrice: LARGE[good.specs[1]?.v ?? ''] ?? 0,
      defaultChoose: good === first ? 1 : 0,
      stockNum: good === first ? 0 : stockOf(currentStore().id, good.id),
    })),
    showStock: true,
    showStepper: true,
  };
}
