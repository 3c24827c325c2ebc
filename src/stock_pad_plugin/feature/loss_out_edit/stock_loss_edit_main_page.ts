import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { type LossOrder, LossOutOrderEditConvert, unansweredOf } from './convert';
import { LossDraft } from './loss_draft';

/** A new report that is left unfinished is offered the next time one begins; an emptied one isn't. */
const effects = effectTable<LossOrder>().on(Lifecycle.dispose, ({ state }) => {
  const { start, detail, goodsList } = state;
  const numbers = unansweredOf(state);
  if (!numbers || !start.value) return;
  const hasContent = goodsList.length > 0 || !!detail.remark || !!detail.attachmentPhotos?.length;
  return hasContent ? LossDraft.write({ detail, goodsList, numbers }) : LossDraft.remove();
});

export const StockLossEditMainPage = orderEditPage(LossOutOrderEditConvert, effects);
