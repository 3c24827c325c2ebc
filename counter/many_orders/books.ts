import { expect } from 'vitest';
import type { demoHost } from '@/counter/demo_host';
import { dice, type Id } from '../shop/shop';
import { goods } from '../shop/stock/goods';
import { placeOf } from '../shop/stock/holdings';
import { moves } from '../shop/stock/moves';
import { stockOf } from '../shop/stock/stock_of';

export const [HERE, THERE] = [41001, 41002];

/** How much of a SKU, in thousandths. */
export interface Line {
  skuId: Id;
  amount: number;
}

/** The ways to go on with something that was begun. Each gives those of what it has become, if it hasn't ended. */
export type Open = Readonly<Record<string, () => Promise<Open | undefined>>>;

const stocks = () =>
  Object.fromEntries(
    [HERE, THERE].flatMap((store) => goods.rows.map(({ id }) => [placeOf(store, id), stockOf(store, id)])),
  );

/** What must be in stock by what the app has told its clerks, and their chance. */
export class Books {
  readonly roll: (sides: number) => number;
  private readonly _expected = stocks();
  private readonly _byLedger = stocks();
  private _read = moves.rows.length;
  private readonly _counted = goods.rows
    .filter(({ kept, isLocked }) => kept === 'plain' && !isLocked)
    .slice(0, 12);

  constructor(
    private readonly _counter: ReturnType<typeof demoHost>,
    seed: string,
  ) {
    this.roll = dice(seed);
  }

  readonly pick = <One>(list: readonly One[]) => list[this.roll(list.length)] as One;

  readonly someGoods = () => this.pick(this._counted);

  readonly someGoodsInLots = () => this.pick(goods.rows.filter(({ kept }) => kept === 'byLot'));

  /** The same one can be there twice. */
  readonly someLines = (): Line[] =>
    Array.from({ length: 1 + this.roll(3) }, () => ({
      skuId: this.someGoods().id,
      amount: 1 + this.roll(30_000),
    }));

  readonly book = (store: number, lines: readonly Line[], sign: 1 | -1) => {
    for (const { skuId, amount } of lines) {
      const place = placeOf(store, skuId);
      this._expected[place] = (this._expected[place] ?? 0) + amount * sign;
    }
  };

  readonly bookCount = (store: number, { skuId, amount }: Line) => {
    this._expected[placeOf(store, skuId)] = amount;
  };

  /** Of every fourth request the reply gets lost, and it is sent again. */
  readonly send = async <Answer>(path: string, request: () => Promise<Answer>) => {
    if (this.roll(4) === 0) {
      await this._counter.lose(path);
      // Fails also when the app refuses and sends nothing: the loss would wait for another request.
      await expect(async () => request()).rejects.toThrow('网络');
    }
    return request();
  };

  /** Nothing has appeared or vanished. */
  check(told: string) {
    this.checkLedger(told);
    expect(stocks(), told).toEqual(this._expected);
  }

  /** The ledger says why there is what there is, and that is no less than nothing. */
  checkLedger(told: string) {
    const now = stocks();
    for (const { warehouseId, skuId, before, after } of moves.rows.slice(this._read)) {
      const place = placeOf(warehouseId, skuId);
      if (place in now) expect(this._byLedger[place], told).toBe(before);
      this._byLedger[place] = after;
    }
    this._read = moves.rows.length;
    expect(now, told).toEqual(this._byLedger);
    expect(Math.min(...Object.values(now)), told).toBeGreaterThanOrEqual(0);
  }
}
