/*
 * Plays a clerk who edits an order through the same cells and header fields that the page draws.
 * `editSome` fills in the header, makes a run of random edits and drops the lines that the page's
 * own check refuses. The edits reach the page's state by dispatch or by a scan, and the next step
 * reads that state anew. `seen` turns the order into plain texts, so that two views of it can be
 * compared. What the clerk does is told through `_tell`.
 */
import { GoodsAction, type GoodsRow } from '@/common_plugin/widget/goods_grid';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { toInOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { GoodsUnit } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import { MultiUnit } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import {
  type AnyKind,
  type AnyOrder,
  OrderEditAction,
} from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main';
import type { startEditor } from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main/start_editor';
import { copyWith, type Page } from '@/toolkit/page_store';
import { moment } from '../shop/shop';
import { type Books, HERE } from './books';
import { type Field, readView } from './read_view';

type Editor = Awaited<ReturnType<typeof startEditor<AnyOrder>>>;
type Line = OrderGoods & { changeUnit?(unit: GoodsUnit): void };

/** The page hands its kind to its view. */
const kindOf = (page: Page<AnyOrder>) =>
  (page.definition.view({} as never) as unknown as { props: { kind: AnyKind } }).props.kind;

/** Changes an order at random, through the fields that its page shows. */
export class Typist {
  private readonly _kind: AnyKind;

  constructor(
    page: Page<AnyOrder>,
    private readonly _editor: Editor,
    private readonly _books: Books,
    /** Whether lines can have lots. */
    private readonly _takesLots: boolean,
    private readonly _tell: (what: string) => void,
  ) {
    this._kind = kindOf(page);
  }

  private get _order() {
    // Read at each use and not kept, because a dispatch may put a new state in its place.
    return this._editor.page.state;
  }

  /** What the page says. The server may give the lines in another order. */
  get seen() {
    const columns = this._kind.initGoodsSegment(this._order);
    // Joins what each column shows for a line, so a difference in any cell shows up in the line's
    // text.
    const textsOf = (line: Line) =>
      columns.map(({ cell }) => readView(cell(line, this._rowOf(line))).join(' '));
    return {
      header: this._kind.buildBasicInfo(this._order),
      sum: this._kind.bottomBar(this._order).desc,
      lines: this._order.goodsList.map((line) => textsOf(line).join(' | ')).sort(),
    };
  }

  /** Edits some more, and takes out what cannot be saved. */
  async editSome() {
    const isReady = (line: Line) => this._kind.orderItemIsMatchCheck(this._order, line, true);
    this._editHeader();
    // When the check leaves no line at all, another round of edits starts, so the order is not
    // empty at the end.
    do {
      for (let edits = 2 + this._books.roll(40); edits > 0; edits--) await this._edit();
      // The list is read again here, since the edits above have changed it.
      const goodsList = this._order.goodsList.filter(isReady);
      this._editor.page.dispatch(OrderEditAction.update({ goodsList }));
    } while (this._order.goodsList.length === 0);
  }

  private async _edit() {
    const { roll, pick } = this._books;
    const { goodsList } = this._order;
    // An empty order has no line to pick, so the only possible edit is a scan.
    if (goodsList.length === 0 || roll(5) === 0) return this._scan();
    const line: Line = pick(goodsList);
    if (roll(4) === 0 && line.isMultiUnit && line.changeUnit) return this._changeUnit(line);
    // A line of lots gets lots before anything is typed into it. A lot that is picked twice is not
    // added, so the line may come here again until it has two.
    if (line instanceof StockInOutOrderGoods && line.isLotCodeItem && line.appLotCodes.length < 2)
      return this._addLot(line);
    const fields: Field[] = [];
    // With an array as second argument, `readView` collects the fields of the cell in it.
    for (const { cell } of this._kind.initGoodsSegment(this._order))
      readView(cell(line, this._rowOf(line)), fields);
    // Only an explicit `false` locks a field; one that says nothing about it counts as open.
    const open = fields.filter(({ isEnable }) => isEnable !== false);
    if (open.length > 0) this._fillIn(pick(open), String(line.skuId));
  }

  private _editHeader() {
    const fields: Field[] = [];
    // The view gets `_changeHeader`, so what is typed into its fields comes back to this class.
    readView(this._kind.initReceiptView(this._order, this._changeHeader).rows, fields);
    for (const field of fields) if (!field.isGray) this._fillIn(field, 'the header');
  }

  private _fillIn(field: Field, place: string) {
    const entry = this._entryFor(field);
    this._tell(`enters "${entry}" for ${place}`);
    field.onChanged(entry);
  }

  private _entryFor({ maxValue, value, urls }: Field) {
    const { roll, pick } = this._books;
    if (maxValue !== undefined) {
      // Gives amounts with up to three decimals. With `decimals` at 100 and a roll of 1249, the
      // entry is 1250 / 100, or "12.5"; a `maxValue` of 10 would lower it to "10".
      const decimals = 10 ** roll(4);
      return String(Math.min((1 + roll(50 * decimals)) / decimals, Number(maxValue)));
    }
    // Adds one picture and keeps the last three, so a fourth pushes out the first.
    if (urls) return [...urls, `https://example.com/${roll(1000)}.jpg`].slice(-3);
    // A field without a value is taken for free text, and one that has a value for a time.
    return value === undefined ? pick(['', '急', '第二车']) : moment(-1 - roll(30));
  }

  private async _scan() {
    const { roll, someGoods, someGoodsInLots } = this._books;
    const good = this._takesLots && roll(3) === 0 ? someGoodsInLots() : someGoods();
    this._tell(`scans ${good.id}`);
    // The wrapper gives a promise even if `scan` returns a plain value. A refused scan is told in
    // the story and does not stop the editing.
    const scan = Promise.resolve(this._editor.scan(good.barcode));
    await scan.catch(({ message }: Error) => this._tell(message));
  }

  private _changeUnit(line: Line) {
    const unit = this._books.pick(MultiUnit.appUnits(line));
    this._tell(`counts ${line.skuId} in ${unit.name}`);
    this._change(line, (now) => now.changeUnit?.(unit));
  }

  private async _addLot(line: StockInOutOrderGoods) {
    const lot = toInOutLotCode(this._books.pick(await LotCodeService.queryAllLotCode(line.skuId, HERE)));
    this._tell(`adds lot ${lot.lotCode} of ${line.skuId}`);
    // A lot stands in a line once at most.
    if (line.appLotCodes.some(({ lotCode }) => lotCode === lot.lotCode)) return;
    // Builds a new array, so the one that the line held before stays as it was.
    this._change(line, (now) => Object.assign(now, { appLotCodes: [...now.appLotCodes, lot] }));
  }

  private _change(line: Line, edit: (now: Line) => unknown) {
    // `edit` changes the line in place and its own result is ignored; the line itself is handed
    // back as the new one.
    this._rowOf(line).change((now) => {
      edit(now);
      return now;
    });
  }

  /**
   * Stands in for the row that the goods grid gives to a cell. Changes find their line by
   * `uniqueId`, not by its place in the list.
   */
  private _rowOf({ uniqueId }: Line): GoodsRow<Line> {
    const change = (edit: (now: never) => never) =>
      void this._editor.page.dispatch(GoodsAction.updateItem({ uniqueId, edit: edit as never }));
    return { showError: false, change: change as never };
  }

  /**
   * An arrow function, so it keeps its `this` when the view calls it. Without fields, `detail` is
   * copied with nothing changed.
   */
  private readonly _changeHeader = (fields: object | null | undefined) => {
    const detail = copyWith(this._order.detail as object, fields ?? {});
    this._editor.page.dispatch(OrderEditAction.update({ detail }));
  };
}
