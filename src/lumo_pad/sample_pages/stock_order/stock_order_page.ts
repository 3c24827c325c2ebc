import { orderEditPage } from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main';
import { StockOrderKind } from './stock_order_kind';

/** An order out of stock, as small as one can be. */
export const StockOrderPage = orderEditPage(StockOrderKind);
