/*
 * Makes the edit page for other stock-out orders from OtherOutConvert.
 */
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { OtherOutConvert } from './other_out_convert';

export const StockotherOutEditMainPage = orderEditPage(OtherOutConvert);
