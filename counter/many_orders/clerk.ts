import { expect } from 'vitest';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { EditorName } from '@/stock_pad_plugin/order_editors';
import type { Shop } from './busy_shop';
import { type List, lists } from './lists';
import type { newTablet, Question } from './tablet';

type Tablet = Awaited<ReturnType<typeof newTablet>>;
type Order = Awaited<ReturnType<Tablet['open']>>;

/** Each line has a number, which its units end in, however often they are changed. */
const numberOf = (amount: number) => (amount / 1000) % 1000;
const amountsIn = (list: List) => list.all().flatMap(({ lines }) => lines.map(({ quantity }) => quantity));
export const numbersIn = (list: List) => amountsIn(list).map(numberOf);

/** Makes orders of all kinds. When something fails, the clerk presses again, changes the order first, or leaves it. */
export class Clerk {
  declare private _list: List;
  declare private _order: Order;
  /** How many presses have not ended yet. */
  private _pressed = 0;

  constructor(
    private readonly _shop: Shop,
    private readonly _tablet: Tablet,
    /** Whether the clerk adds goods of odd ids, or of even ones: two lines of one goods cannot be told apart. */
    private readonly _parity: 0 | 1,
  ) {
    _tablet.answer = this._answer;
  }

  async work() {
    for (let orders = 0; orders < 12; orders++) await this._makeOrder();
  }

  private get _lines() {
    return this._order.page.state.goodsList;
  }

  /** Looks in the list, as the app says, before an order that may be there goes up again. */
  private readonly _answer = ({ title, allButtons }: Question) => {
    const isThere = this._lines.some(({ appAmount }) => numbersIn(this._list).includes(numberOf(appAmount)));
    const isRefused = title.startsWith('上次提交') && isThere;
    const button = allButtons.find((one) => (one === '取消') === isRefused);
    this._tablet.tell(`${title}? ${button}`);
    return button;
  };

  private async _makeOrder() {
    const { _shop: shop, _tablet: tablet } = this;
    const { roll, pick, someGoods } = shop.books;
    // Often it is what a colleague is at, too.
    if (roll(3) === 0) shop.kind = pick(Object.keys(lists) as EditorName[]);
    this._list = lists[shop.kind] as List;
    const { begin, open } = this._list;
    const billNo = begin && roll(3) === 0 ? undefined : open(tablet.store).at(-1)?.billNo;
    if (!begin && !billNo) return;
    this._tablet.tell(`opens ${shop.kind} ${billNo ?? ''}`);
    this._order = await tablet.open(shop.kind, billNo);
    if (!billNo) Object.assign(this._order.page.state.detail as object, begin?.(tablet.store));
    for (let tries = 1 + roll(5); tries > 0; tries--) {
      if (begin && (roll(2) === 0 || this._lines.length === 0)) await this._change();
      // The server names the lines that it refuses.
      someGoods().isLocked = roll(8) === 0;
      if (await this._press(!billNo)) break;
    }
    tablet.leave();
    this._tablet.tell('leaves');
    await tablet.until(() => this._pressed === 0);
  }

  private async _change() {
    const { roll, pick, someGoods } = this._shop.books;
    const line = roll(3) > 0 && pick(this._lines);
    if (line) return this._count(line, numberOf(line.appAmount));
    let good = someGoods();
    while (Number(good.id) % 2 !== this._parity) good = someGoods();
    const find = () => this._lines.find(({ skuId }) => skuId === good.id);
    if (find()) return;
    await this._end(this._order.scan(good.barcode));
    const added = find();
    if (added) this._count(added, ++this._shop.lines);
  }

  private _count(line: OrderGoods, number: number) {
    this._order.count(line, number + 1000 * this._shop.books.roll(3));
  }

  /** Ends in any case: the clerk is told of a failure. */
  private async _end(doing: unknown) {
    await Promise.resolve(doing).catch(({ message }: Error) => this._tablet.tell(message));
  }

  /** Whether the order has gone through. If the page can be used before the answer has come, that may be open. */
  private async _press(isNew: boolean) {
    const { _order: order, _tablet: tablet } = this;
    const isDraft = this._shop.books.roll(2) === 0;
    const shown = this._lines.map(({ appAmount }) => appAmount);
    this._tablet.tell(`${isDraft ? 'saves' : 'commits'} ${shown.map((amount) => amount / 1000).join(', ')}`);
    tablet.toasts = [];
    this._pressed++;
    void this._end(isDraft ? order.draft() : order.commit()).finally(() => this._pressed--);
    await tablet.until(() => this._pressed === 0 || tablet.isFree());
    const said = tablet.toasts.join();
    if (said) this._tablet.tell(said);
    if (isNew && said === '提交成功') expect(amountsIn(this._list)).toEqual(expect.arrayContaining(shown));
    return said.includes('成功');
  }
}
