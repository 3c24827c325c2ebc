import { dice } from '../shop';
import { FAMILIES, GONE, MADE, NEW, SERIES, SHELVES } from './goods_table';

/** One SKU of the untouched shop, with what the current store has of it. */
export interface FirstGood {
  /** Those of one family are one in the goods manager. */
  family: string;
  category: string;
  /** The name and value of each specification. */
  specs: readonly (readonly [name: string, value: string])[];
  unit: string;
  price: number;
  cost: number;
  stock: number;
  box?: number;
  lots?: readonly string[];
  shelfLifeDays?: number;
  serialNos?: readonly string[];
  skuId?: bigint;
  isDeleted?: boolean;
}

function* fromShelves(shelves: typeof SHELVES): Generator<FirstGood> {
  for (const [category, lines] of Object.entries(shelves)) {
    for (const [family, unit, price, cost, stock, more] of lines)
      yield { family, category, specs: [], unit, price, cost, stock, ...more };
  }
}

function* fromSeries(): Generator<FirstGood> {
  const roll = dice('goods');
  const shelved = (price: number) => ({ price, cost: Math.round(price * 0.6), stock: roll(120) * 1000 });
  for (const [category, series] of Object.entries(SERIES)) {
    for (const [name, unit, price, kinds] of series) {
      for (const kind of kinds.split(' '))
        yield { family: kind + name, category, specs: [], unit, ...shelved(price) };
    }
  }
  for (const [family, unit, price, specs] of FAMILIES) {
    for (const chosen of combinations(Object.entries(specs)))
      yield { family, category: '服饰', specs: chosen, unit, ...shelved(price) };
  }
}

type Spec = readonly [name: string, value: string];

/** Every choice of one value for each name. */
function combinations([first, ...others]: [name: string, values: string][]): Spec[][] {
  if (!first) return [[]];
  const [name, values] = first;
  return values
    .split(' ')
    .flatMap((value) => combinations(others).map((rest): Spec[] => [[name, value], ...rest]));
}

/** What the shop has sold for a while. */
export const knownGoods = (): FirstGood[] => [...fromShelves(SHELVES), ...fromSeries(), ...fromShelves(MADE)];

/** New goods stand behind all others, so that these keep their numbers, and the sales of the first days. */
export const firstGoods = (): FirstGood[] => [
  ...knownGoods(),
  ...fromShelves(NEW),
  ...[...fromShelves(GONE)].map((good) => ({ ...good, isDeleted: true })),
];
