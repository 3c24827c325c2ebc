import { expect, it } from 'vitest';
import { startEditor } from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main/start_editor';
import { type EditorName, orderEditors } from '@/stock_pad_plugin/order_editors';
import { closeStarted } from '@/toolkit/page_store';
import { type Fields, linesIn } from '../lines_in';
import { HERE } from './books';
import { openShop } from './busy_shop';
import { lists } from './lists';
import { Typist } from './typist';

const { SEED = Date.now(), DAYS = 2 } = process.env;
const inLots: EditorName[] = ['其他出库', '其他入库'];
const kinds: EditorName[] = [...inLots, '报损', '采购入库', '盘点', '调拨', '要货'];
const cases = kinds.flatMap((name) =>
  Array.from({ length: Number(DAYS) }, (_, day) => [name, Number(SEED) + day] as const),
);

/** In its replies the server says by another name how much is in a line: there this is what is in stock. */
const replyNames: Record<string, string> = { stock_num_str: 'amount_str' };

/** Half of the last decimal of an amount can be rounded either way. */
const isSame = (one: unknown, other: unknown) =>
  String(one) === String(other) || Math.abs(Number(one) - Number(other)) < 0.00015;

/** What the server says otherwise than it was told. */
function differences(sent: readonly Fields[], saved: readonly Fields[]) {
  const keyOf = ({ sku_id, lot_code }: Fields) => `${sku_id} ${lot_code ?? ''}`;
  return sent.flatMap((line) => {
    const others = line.operate_type === 3 ? [] : saved.filter((other) => keyOf(other) === keyOf(line));
    return Object.entries(line).flatMap(([key, value]) => {
      const values = others.flatMap(({ [replyNames[key] ?? key]: other = value }) => other);
      return values.every((other) => isSame(value, other)) ? [] : `${key}: ${value} → ${values}`;
    });
  });
}

it.each(cases)('%s: what a page shows is sent, saved and shown again (SEED=%i)', async (name, seed) => {
  const { counter, books, story } = await openShop(`${name} ${seed}`);
  await counter.set('PRODUCT/product_lot_manage', true);
  // Some boxes hold no whole number.
  for (const holds of [12_500, 12_500, 24_000, 24_000])
    books.someGoods().orderUnits = [{ id: 2, name: '箱', holds }];
  const { page, argsOf } = orderEditors[name];
  const list = lists[name];
  const lastNo = () => list?.open(HERE).at(-1)?.billNo ?? 'YH0002';
  const traffic = async (from = 0) => (await counter.calls('qel_net_plugin')).slice(from);
  const open = async (args = {}) => {
    const editor = await startEditor(page, args);
    const tell = (what: string) => void story.push(what);
    return { ...editor, typist: new Typist(page, editor, books, inLots.includes(name), tell) };
  };
  // Nothing can be scanned into an application: it begins with some lines.
  let order = await open(list ? {} : argsOf(lastNo()));
  Object.assign(order.page.state.detail as object, list?.begin?.(HERE));
  try {
    for (let round = 0; round < 3; round++) {
      await order.typist.editSome();
      const { header, ...seen } = order.typist.seen;
      const before = (await traffic()).length;
      story.push('saves');
      await order.draft();
      const sent = (await traffic(before)).flatMap(({ args }) => linesIn(args));
      closeStarted();
      const after = (await traffic()).length;
      order = await open(argsOf(lastNo()));
      // A new header has no names yet.
      expect(order.typist.seen).toMatchObject(round > 0 ? { header, ...seen } : seen);
      const saved = (await traffic(after)).flatMap(({ reply }) => linesIn(reply));
      expect(saved.length).toBeGreaterThan(0);
      expect(differences(sent, saved)).toEqual([]);
    }
  } catch (cause) {
    throw new Error(story.join('\n'), { cause });
  }
});
