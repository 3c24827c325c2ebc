import { isRefusal } from '@/qel_net_plugin';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { sendFrom } from '../sending';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';
import { hasSameLines, savedNumber } from './saved_lines';
import { secondaryListOf } from './secondary_goods';
import { copiesOf } from './with_saved_lines';

type Context = EffectContext<AnyOrder>;

/** An order as it was sent. */
interface SentOrder {
  isDraft: boolean;
  order: AnyOrder;
  /** With those of the second table. */
  lines: readonly OrderGoods[];
}

export const sentOrder = (kind: AnyKind, order: AnyOrder, isDraft: boolean): SentOrder => ({
  isDraft,
  lines: [...order.goodsList, ...secondaryListOf(kind, order)],
  // A line that is changed takes its place in the same list.
  order: copyWith(order, { goodsList: [...order.goodsList] }),
});

export const isSameOrder = (one: SentOrder, other: SentOrder) =>
  one.isDraft === other.isDraft &&
  one.order.detail === other.order.detail &&
  one.lines.length === other.lines.length &&
  one.lines.every((line, at) => line === other.lines[at]);

/** What each page has sent last. */
const lastSent = new WeakMap<object, SentOrder>();

/** What the page has sent last, as long as nobody knows whether the server has it. */
export const openOrder = (context: Context) =>
  context.state.openRequests.isLastOpen ? lastSent.get(context) : undefined;

/** Sends an order, and gives what to tell the clerk. */
export const sendOrder = (kind: AnyKind, context: Context, sent: SentOrder): Promise<string | null> =>
  sendFrom(context, async () => {
    const { order, isDraft } = sent;
    lastSent.set(context, sent);
    const done = await kind.createCommitRequest(order, isDraft);
    if (isDraft) context.dispatch(OrderEditAction.update({ originalItems: copiesOf(order.goodsList) }));
    return done;
  });

/**
 * An update says what differs from the saved lines. After a draft that nobody has answered only the server knows these:
 * what it has added already would come in a second time. So that draft goes once more, as it was, before the `next`.
 */
export async function settleDraft(kind: AnyKind, context: Context, next: SentOrder) {
  const last = openOrder(context);
  if (!last?.isDraft || !kind.lineChanges || !savedNumber(kind, last.order) || isSameOrder(last, next))
    return;
  await sendOrder(kind, context, last).catch(async (error) => {
    // Then it has changed nothing.
    if (!openOrder(context)) return;
    // Refused for its header, which the clerk has mended since, it would be refused each time.
    if (!isRefusal(error) || !(await sendFrom(context, () => hasSameLines(kind, context)))) throw error;
  });
}
