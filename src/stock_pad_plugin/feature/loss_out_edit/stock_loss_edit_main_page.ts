/*
 * Builds the loss editor page from its order kind and adds the keeping of drafts. A report that
 * isn't opened for editing gets a draft at the start; it is kept when the app turns inactive and
 * when the page is disposed.
 */
import { SupplyReceiptAddGoodsTracker } from '@/stock_common_plugin/common/utils/event_tracker/supply_receipt_add_goods_track';
import { appLifecycle } from '@/toolkit/page_container';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { LossDraft } from './loss_draft';
import { draftsOfNew, type LossOrder, LossOutOrderEditConvert } from './loss_out_order_edit_convert';
import { bringPrices } from './loss_stock';

/**
 * Does nothing until start has a value, nor where the map has no entry, as for an edited order or
 * one already submitted.
 */
async function keepDraft({ state }: EffectContext<LossOrder>) {
  if (state.start.value) await draftsOfNew.get(state.scans)?.keep(state);
}

/**
 * The effect table is shared by all openings of the page, so each context needs its own
 * unsubscribe function.
 */
const subscriptions = new WeakMap<EffectContext<LossOrder>, () => void>();

const effects = effectTable<LossOrder>()
  .on(Lifecycle.initState, (context) => {
    Object.assign(SupplyReceiptAddGoodsTracker, { receiptBizType: 'lossOut', receiptSubBizType: 'loss_out' });
    const { editType, scans, detail, openRequests } = context.state;
    if (editType !== StockReceiptOrderEditType.edit)
      draftsOfNew.set(scans, new LossDraft(openRequests, detail));
    // From the background the tablet may end the app without a word.
    const onChange = (app: string) => app === 'inactive' && keepDraft(context);
    subscriptions.set(context, appLifecycle.subscribe(onChange));
    // The list is read only once ready has resolved, so that lines which came with the opened
    // order are priced too.
    void context.state.ready.then(() => bringPrices(context, context.state.goodsList));
  })
  .on(Lifecycle.dispose, (context) => {
    subscriptions.get(context)?.();
    return keepDraft(context);
  });

export const StockLossEditMainPage = orderEditPage(LossOutOrderEditConvert, effects);
