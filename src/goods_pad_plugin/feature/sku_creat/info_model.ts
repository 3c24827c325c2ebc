/** How goods are counted, and priced: by the piece or by weight. */
export type Valuation = '件' | 'kg';

/** What a row of the form asks for: the row, its keypad and the checks before saving go by it. */
export interface InfoModel {
  itemTitle: string;
  placeholder: string;
  /** Nothing is saved without it. */
  isForceInput?: boolean;
  /** Of a text its characters, of a number its greatest value. */
  maxLimit?: number;
  minLimit?: number;
  /** Of a number. */
  maxDecimal?: number;
  /** What nobody can type. */
  notAllowedRegex?: RegExp;
}

const chinese = /[一-龥]/g;
const required = { placeholder: '请输入（必填）', isForceInput: true };

export const infoModels = {
  barcode: {
    itemTitle: '商品条码',
    placeholder: '请输入或扫码（扫码可快速填充）',
    maxLimit: 32,
    notAllowedRegex: chinese,
  },
  name: { itemTitle: '商品名称', ...required, maxLimit: 100 },
  price: { itemTitle: '价格（元）', ...required, minLimit: 0.01, maxLimit: 9_999_999, maxDecimal: 2 },
  specificationName: { itemTitle: '规格名称', ...required, maxLimit: 100 },
  specificationBarcode: { itemTitle: '规格条码', placeholder: '请输入', notAllowedRegex: chinese },
} satisfies Record<string, InfoModel>;

export const stockInfo = (valuation: Valuation): InfoModel => ({
  itemTitle: `库存 (${valuation})`,
  placeholder: '请输入',
  maxLimit: 99_999,
  maxDecimal: valuation === 'kg' ? 3 : 0,
});
