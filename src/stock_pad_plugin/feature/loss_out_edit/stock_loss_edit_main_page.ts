import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { isBooked, type LossOrder, LossOutOrderEditConvert } from './convert';
import { LossDraft } from './loss_draft';

/** A new report that is left unfinished is offered the next time one begins; an emptied one isn't. */
const effects = effectTable<LossOrder>().on(Lifecycle.dispose, ({ state }) => {
  const { editType, start, detail, goodsList } = state;
  if (editType !== StockReceiptOrderEditType.create || !start.value || isBooked(state)) return;
  const hasContent = goodsList.length > 0 || !!detail.remark || !!detail.attachmentPhotos?.length;
  return hasContent ? LossDraft.write({ detail, goodsList }) : LossDraft.remove();
});

export const StockLossEditMainPage = orderEditPage(LossOutOrderEditConvert, effects);
