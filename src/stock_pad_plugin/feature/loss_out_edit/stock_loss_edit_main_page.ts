import { triesOfPage } from '@/common_plugin/service/earlier_tries';
import { appLifecycle } from '@/toolkit/page_container';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { LossDraft } from './loss_draft';
import { type LossOrder, LossOutOrderEditConvert, triesOfNew } from './loss_out_order_edit_convert';

/** A new report that is left unfinished is offered the next time one begins; an emptied one isn't. */
async function keepDraft({ state }: EffectContext<LossOrder>) {
  const { start, detail, goodsList, scans } = state;
  const tries = triesOfNew.get(scans);
  if (!tries || !start.value) return;
  const hasContent = goodsList.length > 0 || !!detail.remark || !!detail.attachmentPhotos?.length;
  await (hasContent ? LossDraft.write({ detail, goodsList, tries }) : LossDraft.remove());
}

const subscriptions = new WeakMap<EffectContext<LossOrder>, () => void>();

const effects = effectTable<LossOrder>()
  .on(Lifecycle.initState, (context) => {
    const { editType, scans } = context.state;
    if (editType !== StockReceiptOrderEditType.edit) triesOfNew.set(scans, triesOfPage());
    // From the background the tablet may end the app without a word.
    const onChange = (app: string) => app === 'inactive' && keepDraft(context);
    subscriptions.set(context, appLifecycle.subscribe(onChange));
  })
  .on(Lifecycle.dispose, (context) => {
    subscriptions.get(context)?.();
    return keepDraft(context);
  });

export const StockLossEditMainPage = orderEditPage(LossOutOrderEditConvert, effects);
