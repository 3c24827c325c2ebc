import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { StockCheckConvert } from './stock_check_convert';

export const StockCheckOrderEditMainPage = orderEditPage(StockCheckConvert);
