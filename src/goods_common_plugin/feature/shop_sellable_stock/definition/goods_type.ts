/** What the server is asked for; a list that is left out lets all through. */
interface GoodsTypeSpec {
  readonly item_types: readonly number[];
  readonly is_virtuals: readonly number[];
  readonly biz_codes?: readonly string[];
  readonly exclude_ability_marks?: readonly number[];
}

interface GoodsTypeEntry extends GoodsTypeSpec {
  readonly label: string;
}

const types = {
  all: { label: '全部', item_types: [], is_virtuals: [] },
  physical: { label: '实物商品', item_types: [0], is_virtuals: [0] },
  bakery: { label: '茶饮烘焙', item_types: [0], is_virtuals: [0], biz_codes: ['010000000001'] },
  virtualType: { label: '虚拟商品', item_types: [0], is_virtuals: [2], exclude_ability_marks: [40011] },
  ecard: { label: '电子卡券', item_types: [0], is_virtuals: [3] },
  paidCoupon: { label: '付费优惠券', item_types: [0], is_virtuals: [2], biz_codes: ['010000000051'] },
} satisfies Record<string, GoodsTypeEntry>;

/** The kinds of goods that the sellable stock can be filtered by, in the order in which they are offered. */
export type GoodsType = keyof typeof types;
export const goodsTypes = Object.keys(types) as GoodsType[];

export const goodsTypeLabel = (type: GoodsType) => types[type].label;

/** The filters of the server that a kind of goods stands for. */
export function toSpec(type: GoodsType): GoodsTypeSpec {
  const { label: _, ...spec } = types[type];
  return spec;
}
