import { shortDecimal } from '@/common_plugin/utils/number_text';
import type { Id } from '@/toolkit/model';
import type {
  ComboGoodsPropertyModel,
  ComboGoodsPropertyValueModel,
  ComboSkuItem,
  ComboSubItem,
  ComboSubPropertiesItem,
} from './combo_sub_item';

/** The chosen value of each specification by its key, in the order of choosing. */
export type ComboChoices = Readonly<Record<string, ComboSubPropertiesItem | null>>;

/** What is chosen of a goods. */
export interface ComboSelection {
  readonly subItem: ComboSubItem;
  readonly selectedPropItemMap: ComboChoices;
  /** Values of attributes. Each kind of the goods has its own, and keeps what was chosen there. */
  readonly selectedValues: ReadonlySet<ComboGoodsPropertyValueModel>;
}

type Ids = readonly [Id, Id, Id];

export const getPropItemKey = (index: number) => `s${index + 1}`;

/** What a kind is named by; 0 where nothing is chosen. */
const chosenIds = ({
  selectedPropItemMap: { s1, s2, s3 },
}: Pick<ComboSelection, 'selectedPropItemMap'>): Ids => [s1?.dictId ?? 0, s2?.dictId ?? 0, s3?.dictId ?? 0];

const withId = (ids: Ids, index: number, dictId: Id) => ids.map((id, at) => (at === index ? dictId : id));

const findSku = ({ availableSkus }: ComboSubItem, [one, two, three]: readonly Id[]): ComboSkuItem | null =>
  availableSkus.find(({ s1, s2, s3 }) => s1 === one && s2 === two && s3 === three) ?? null;

/** The kind that the chosen values name together. */
export const selectedSku = (selection: Pick<ComboSelection, 'subItem' | 'selectedPropItemMap'>) =>
  findSku(selection.subItem, chosenIds(selection));

/** The kind to begin with: the one that the shop prefers, else the cheapest that there is. */
function defaultSku({ availableSkus }: ComboSubItem) {
  const preferred = availableSkus.find(({ defaultChoose }) => defaultChoose === 1);
  if (preferred && (preferred.stockNum === null || preferred.stockNum > 0)) return preferred;
  const inStock = availableSkus.filter(({ stockNum }) => (stockNum ?? 0) > 0);
  return [...inStock].sort((one, other) => (one.appendPrice ?? 0) - (other.appendPrice ?? 0))[0];
}

export function defaultChoices(subItem: ComboSubItem): ComboChoices {
  const sku = defaultSku(subItem);
  if (!sku) return {};
  const chosen = (subItem.propModels ?? []).flatMap(({ subProperties }, index) => {
    const wanted = [sku.s1, sku.s2, sku.s3][index] ?? 0;
    const value = wanted > 0 && subProperties.find(({ dictId }) => dictId === wanted);
    return value ? [[getPropItemKey(index), value] as const] : [];
  });
  return Object.fromEntries(chosen);
}

/** The attributes to choose from: those of the chosen kind, where each has its own. */
export function propertyList(
  selection: Pick<ComboSelection, 'subItem' | 'selectedPropItemMap'>,
): ComboGoodsPropertyModel[] {
  const { skuProperties, properties } = selection.subItem;
  if (!skuProperties?.length) return properties ?? [];
  const sku = selectedSku(selection);
  return skuProperties.find(({ skuId }) => skuId === sku?.skuId)?.propList ?? [];
}

/** Whether some kind has this value together with what is chosen of the other specifications. */
export function isPropEnabled(selection: ComboSelection, dictId: Id, index: number): boolean {
  const { disableSKUSelect, availableSkus } = selection.subItem;
  const ids = withId(chosenIds(selection), index, dictId);
  const agrees = ({ s1, s2, s3 }: ComboSkuItem) =>
    [s1, s2, s3].every((own, at) => Number(ids[at]) === 0 || own === ids[at]);
  return !disableSKUSelect && availableSkus.some(agrees);
}

/** " +¥5.0", or nothing where nothing is added. */
export function surcharge(fen: number | null): string {
  if (!fen) return '';
  return ` ${fen > 0 ? '+' : '-'}¥${shortDecimal(Math.abs(fen) / 100)}`;
}

/** What a value adds to the price. Only those of the last specification complete a kind, and say so. */
export function textForSkuItem(
  selection: ComboSelection,
  { dictId }: ComboSubPropertiesItem,
  index: number,
): string {
  const { subItem } = selection;
  const before = chosenIds(selection).slice(0, index);
  if (index !== (subItem.propModels?.length ?? 0) - 1 || before.some((id) => Number(id) === 0)) return '';
  const sku = findSku(subItem, [...before, dictId, 0, 0].slice(0, 3));
  return surcharge(sku?.appendPrice ?? null);
}

const stockText = (thousandths: number) => `库存：${Math.round(thousandths / 1000)}`;

/** The stock below a value, where each value is a kind of its own. Blank, it keeps its line. */
export function descForSkuItem(
  { subItem }: ComboSelection,
  { dictId }: ComboSubPropertiesItem,
): string | null {
  if (!subItem.showStock || subItem.propModels?.length !== 1) return null;
  const stockNum = subItem.availableSkus.find(({ s1 }) => s1 === dictId)?.stockNum ?? null;
  return stockNum === null ? ' ' : stockText(stockNum);
}

/** The stock of the chosen kind, where it takes several values to name one. */
export function getSelectedSkuStockText(selection: ComboSelection): string {
  const { showStock, propModels } = selection.subItem;
  const stockNum = selectedSku(selection)?.stockNum ?? null;
  return showStock && (propModels?.length ?? 0) > 1 && stockNum !== null ? stockText(stockNum) : '';
}

/** What is chosen, in words. */
export function selectedPropNames(selection: ComboSelection): string {
  const values = Object.values(selection.selectedPropItemMap).map((value) => value?.text ?? '');
  const attributes = propertyList(selection)
    .flatMap(({ propertyValues }) => propertyValues)
    .filter((value) => selection.selectedValues.has(value))
    .map(({ valueName }) => valueName);
  return [values, attributes]
    .filter((names) => names.length > 0)
    .map((names) => names.join(','))
    .join('；');
}
