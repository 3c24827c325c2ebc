import { expect, it } from 'vitest';
import { startEditor } from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main/start_editor';
import { type EditorName, orderEditors } from '@/stock_pad_plugin/order_editors';
import { closeStarted } from '@/toolkit/page_store';
import { type Fields, linesIn } from '../lines_in';
import { stockOrders } from '../shop/stock/stock_orders';
import { HERE } from './books';
import { openShop } from './busy_shop';
import { lists } from './lists';
import { Typist } from './typist';

const { SEED = Date.now(), DAYS = 2 } = process.env;
const inLots: EditorName[] = ['其他出库', '其他入库'];
const kinds: EditorName[] = [...inLots, '报损', '采购入库', '退货入库', '盘点', '调拨', '要货'];
const cases = kinds.flatMap((name) =>
  Array.from({ length: Number(DAYS) }, (_, day) => [name, Number(SEED) + day] as const),
);

/** In its replies the server says by another name how much is in a line: there this is what is in stock. */
const replyNames: Record<string, string> = { stock_num_str: 'amount_str' };

/** Half of the last decimal of an amount can be rounded either way. */
const isSame = (one: unknown, other: unknown) =>
  String(one) === String(other) || Math.abs(Number(one) - Number(other)) < 0.00015;

/** The same for texts with amounts in them. */
const isSameText = (one: string, other = '') => {
  const [words, others] = [one.split(' '), other.split(' ')];
  return words.length === others.length && words.every((word, at) => isSame(word, others[at]));
};

/** Quantities and sums that are sent, but don't stand in their lines on the page. */
const unseen = (sent: readonly Fields[], texts: readonly string[]) =>
  sent.flatMap((line) => {
    const text = texts.find((one) => one.includes(`S${line.sku_id ?? line.skuId} `));
    const numbers = text?.match(/[\d.]+/g) ?? [];
    return Object.entries(line)
      .filter(([key, value]) => /(num|amount)_?str$/i.test(key) && !numbers.some((one) => isSame(one, value)))
      .map(([key, value]) => `${key}: ${value} is not in "${text}"`);
  });

/** What the server says otherwise than it was told. */
function differences(sent: readonly Fields[], saved: readonly Fields[]) {
  const keyOf = ({ sku_id, lot_code }: Fields) => `${sku_id} ${lot_code ?? ''}`;
  return sent.flatMap((line) => {
    const others = saved.filter((other) => keyOf(other) === keyOf(line));
    return Object.entries(line).flatMap(([key, value]) => {
      const values = others.flatMap(({ [replyNames[key] ?? key]: other = value }) => other);
      return values.every((other) => isSame(value, other)) ? [] : `${key}: ${value} → ${values}`;
    });
  });
}

it.each(cases)('%s: what a page shows is sent, saved and shown again (SEED=%i)', async (name, seed) => {
  const { counter, books, story } = await openShop(`${name} ${seed}`);
  await counter.set('PRODUCT/product_lot_manage', true);
  // Most goods come in boxes, too, and few of these hold a whole number.
  for (let boxes = 20; boxes > 0; boxes--)
    books.someGoods().orderUnits = [{ id: 2, name: '箱', holds: boxes > 3 ? 12_345 : 24_000 }];
  const { page, argsOf } = orderEditors[name];
  const list = lists[name];
  const lastNo = () => (list?.open(HERE) ?? stockOrders.rows).at(-1)?.billNo ?? 'YH0002';
  const traffic = async (from = 0) => (await counter.calls('qel_net_plugin')).slice(from);
  const open = async (args = {}) => {
    const editor = await startEditor(page, args);
    const tell = (what: string) => void story.push(what);
    return { ...editor, typist: new Typist(page, editor, books, inLots.includes(name), tell) };
  };
  // Nothing can be scanned into these: they begin with some lines.
  const begun: Partial<Record<EditorName, object>> = {
    退货入库: { returnOrderNo: 'TH0002' },
    要货: argsOf(lastNo()),
  };
  let order = await open(begun[name]);
  Object.assign(order.page.state.detail as object, list?.begin?.(HERE));
  try {
    for (let round = 0; round < 3; round++) {
      await order.typist.editSome();
      const { header, ...seen } = order.typist.seen;
      const before = (await traffic()).length;
      story.push('saves');
      await order.draft();
      const sent = (await traffic(before))
        .flatMap(({ args }) => linesIn(args))
        .filter(({ operate_type }) => operate_type !== 3);
      expect(unseen(sent, seen.lines)).toEqual([]);
      // Only purchases send what they cost, and only the first request has all lines.
      if (name === '采购入库' && round === 0) {
        const total = sent.reduce((sum, line) => sum + Number(line.with_tax_amount_str), 0);
        const shown = Number(/合计 (.+) 元/.exec(seen.sum)?.[1]);
        expect(Math.abs(shown - total), `${shown} for ${total}`).toBeLessThan(0.006);
      }
      closeStarted();
      const after = (await traffic()).length;
      order = await open(argsOf(lastNo()));
      const again = order.typist.seen;
      // Halves may have been rounded the other way.
      const lines = seen.lines.map((line, at) =>
        isSameText(line, again.lines[at]) ? again.lines[at] : line,
      );
      // A new header has no names yet.
      expect(again).toMatchObject({ ...seen, lines, ...(round > 0 && { header }) });
      const saved = (await traffic(after)).flatMap(({ reply }) => linesIn(reply));
      expect(saved.length).toBeGreaterThan(0);
      expect(differences(sent, saved)).toEqual([]);
    }
  } catch (cause) {
    throw new Error(story.join('\n'), { cause });
  }
});
