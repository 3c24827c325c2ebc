import { records } from '../shop';
import { type FirstGood, firstGoods } from './first_goods';
import { type Spec, specOf } from './specs';
import { spus } from './spus';

/** One SKU of the demo shop. Amounts in fen, quantities in thousandths of the unit. */
export interface Good {
  /** The SKU id; one is beyond 2^53. */
  id: number | bigint;
  spuId: number;
  skuNo: string;
  barcode: string;
  specs: Spec[];
  unit: string;
  /** Further units that it is ordered in, with how much of the unit one of them holds. */
  orderUnits: { id: number; name: string; holds: number }[];
  kept: 'plain' | 'byLot' | 'bySerialNo';
  /** 0 for goods whose shelf life nobody watches. */
  shelfLifeDays: number;
  /** Sold by weight. */
  isWeighed: boolean;
  price: number;
  cost: number;
  /** What the headquarters asks for it: more than it has paid. */
  deliveryPrice: number;
  /** A check that the headquarters has set is under way, and nobody else can move the goods meanwhile. */
  isLocked: boolean;
  /** Deleted goods stay, as old orders name them. */
  isDeleted: boolean;
}

/** A barcode as scanners check it: the last digit makes the weighted sum a multiple of ten. */
export function barcodeOf(number: number) {
  const digits = `690712${String(number).padStart(6, '0')}`;
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

function keptOf({ lots, serialNos }: FirstGood): Good['kept'] {
  if (serialNos) return 'bySerialNo';
  return lots ? 'byLot' : 'plain';
}

const LOCKED = ['银色中性笔', '荧光黄中性笔'];

export const goods = records<Good>('goods', () => {
  const spuIds = new Map(spus.rows.map(({ name, id }) => [name, id]));
  return firstGoods().map((first, index) => ({
    id: first.skuId ?? 800001 + index,
    spuId: spuIds.get(first.family) ?? 0,
    skuNo: `S${800001 + index}`,
    barcode: barcodeOf(index + 1),
    specs: first.specs.map(([name, value]) => specOf(name, value)),
    unit: first.unit,
    orderUnits: first.box ? [{ id: 2, name: '箱', holds: first.box * 1000 }] : [],
    kept: keptOf(first),
    shelfLifeDays: first.shelfLifeDays ?? (first.lots ? 21 : 0),
    isWeighed: first.unit === '千克',
    price: first.price,
    cost: first.cost,
    deliveryPrice: Math.round(first.cost * 1.1),
    isLocked: LOCKED.includes(first.family),
    isDeleted: first.isDeleted ?? false,
  }));
});

/** What there is to find: all searches read these. */
export const listedGoods = () => goods.rows.filter((good) => !good.isDeleted);

/** The stock unit, then those that it is ordered in. */
export const unitsOf = ({ unit, orderUnits }: Good) => [{ id: 1, name: unit, holds: 1000 }, ...orderUnits];

export const specText = ({ specs }: Good) => specs.map(({ v }) => v).join(',');

/** "棉袜 白色" */
export const nameOf = (good: Good) => [spus.find(good.spuId)?.name, specText(good)].filter(Boolean).join(' ');
