import type { GoodsForm, ProductModel, SkuCreatItemState } from './goods_form';
import { type InfoModel, infoModels } from './info_model';

export const MOST_SPECIFICATIONS = 60;

type Row = [ProductModel, InfoModel];

function missingIn(rows: readonly Row[], titleOf: (title: string) => string) {
  const missing = rows.find(([{ value }, { isForceInput }]) => isForceInput && !value.trim());
  if (missing) return `请输入${titleOf(missing[1].itemTitle.replace('（元）', ''))}`;
  const low = rows.find(([{ value }, { minLimit }]) => minLimit !== undefined && Number(value) < minLimit);
  return low ? `价格最小${low[1].minLimit}` : null;
}

/** Whether another one before has the same. Texts that are not there are never the same. */
function isRepeated(seen: Set<string>, text: string) {
  if (!text) return false;
  const isKnown = seen.has(text);
  seen.add(text);
  return isKnown;
}

/** Of goods that are edited: the request needs a stock, and 0 would take away what is there. */
const stockRow = (stock: ProductModel, now: number | null | undefined): Row[] =>
  now == null ? [[stock, { itemTitle: '库存', placeholder: '', isForceInput: true }]] : [];

const rowsOf = ({ sku, name, price, stock }: SkuCreatItemState): Row[] => [
  [name, infoModels.specificationName],
  [price, infoModels.price],
  ...(sku ? stockRow(stock, sku.stock) : []),
];

/** Of goods without specifications. */
const plainRowsOf = ({ goodsInfoModel: goods, price, stock }: GoodsForm): Row[] => [
  [price, infoModels.price],
  ...(goods ? stockRow(stock, goods.offlineChannel?.itemStockV2Param?.totalStock) : []),
];

/** Why the goods cannot be saved as it is, or null. */
export function refusalOf(form: GoodsForm): string | null {
  const { name, barcode, specifications } = form;
  if (specifications.length > MOST_SPECIFICATIONS) return `sku不可超过${MOST_SPECIFICATIONS}个`;
  const plainRows = specifications.length === 0 ? plainRowsOf(form) : [];
  const missing = missingIn([[name, infoModels.name], ...plainRows], (title) => title);
  if (missing) return missing;
  const barcodes = new Set([barcode.value]);
  const names = new Set<string>();
  for (const [index, each] of specifications.entries()) {
    const title = `规格${index + 1}`;
    const refusal = missingIn(rowsOf(each), (of) => title + of.replace('规格', ''));
    if (refusal) return refusal;
    if (isRepeated(barcodes, each.barcode.value)) return `${title}条码已存在`;
    if (isRepeated(names, `${each.name.value}/${each.furtherValues}`)) return `${title}名称已存在`;
  }
  return null;
}
