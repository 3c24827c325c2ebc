import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { PriceStringUtils } from '../../common/utils/price_string_utils';
import type { ChangePriceRequest, ChangePriceWindow, GoodsItem } from './change_price_service';

export type ChangeType = 'add' | 'reduce';

/** What the clerk has typed, in yuan; null: nothing yet. */
export interface PriceChange {
  readonly changeType: ChangeType;
  readonly typed: string | null;
}

const noChange: PriceChange = { changeType: 'reduce', typed: null };

/** What was typed for a goods or the whole order, and for the postage. */
export interface EnteredPrices<Change> {
  readonly change: Change;
  /** Null: as it was. */
  readonly postage: string | null;
}

/** The changes of single lines, by their ids. */
export type LineChanges = Readonly<Record<string, PriceChange>>;

const fen = (text: string | null) => Number(text ?? '0');
const { yuan2Fen } = PriceStringUtils;

/** Fen as a text, in yuan. */
export const yuanOf = (text: string | null) => AmountUtils.toYuanByFen(fen(text));

const signed = ({ changeType, typed }: PriceChange) =>
  (changeType === 'add' ? 1 : -1) * yuan2Fen(typed ?? '') || 0;

/** As a text of fen; null where nobody knows it. */
const postageOf = (window: ChangePriceWindow, { postage }: EnteredPrices<unknown>) =>
  postage === null ? window.postage : String(yuan2Fen(postage));

export const changeOf = ({ change }: EnteredPrices<LineChanges>, { itemId }: GoodsItem) =>
  change[itemId ?? ''] ?? noChange;

/** The most that can be taken off a line, in yuan. */
export const maxReduction = ({ price, num }: GoodsItem) =>
  AmountUtils.toYuanByFen(Math.round(fen(price) * num));

/** What is to be paid after the changes of single lines, in fen. */
export const goodsTotal = (window: ChangePriceWindow, entered: EnteredPrices<LineChanges>) =>
  window.items.reduce(
    (sum, item) => sum + signed(changeOf(entered, item)),
    fen(window.editOriginalItemsPrice) + fen(postageOf(window, entered)),
  );

/** What the buyer has to pay now, in fen; null where it is the total that the page begins with. */
export function dueNow(window: ChangePriceWindow) {
  const { realPrice } = window;
  const total = goodsTotal(window, { change: {}, postage: null });
  return realPrice && fen(realPrice) !== total ? fen(realPrice) : null;
}

/** The change that the whole order has already. */
export function startingChange({ changePrice }: ChangePriceWindow): PriceChange {
  const now = fen(changePrice);
  return { changeType: now > 0 ? 'add' : 'reduce', typed: AmountUtils.toYuanByFen(Math.abs(now)) };
}

/** What is to be paid after a change of the whole order, in fen. */
export const orderTotal = (window: ChangePriceWindow, entered: EnteredPrices<PriceChange>) =>
  fen(window.realPrice) +
  signed(entered.change) -
  fen(window.changePrice) +
  fen(postageOf(window, entered)) -
  fen(window.postage);

type Change = Omit<ChangePriceRequest, 'order_no'>;

/**
 * Every line goes along: one that is left out would keep its change of before. Only by their ids does the server tell
 * them apart.
 */
export const goodsRequest = (window: ChangePriceWindow, entered: EnteredPrices<LineChanges>): Change => ({
  delta_modified_price_detail_json: window.items.flatMap((item) =>
    item.itemId ? { orderItemId: item.itemId, deltaModifiedPrice: signed(changeOf(entered, item)) } : [],
  ),
  modified_postage: postageOf(window, entered),
});

export const orderRequest = (window: ChangePriceWindow, entered: EnteredPrices<PriceChange>): Change => ({
  delta_modified_price: signed(entered.change),
  modified_postage: postageOf(window, entered),
});
