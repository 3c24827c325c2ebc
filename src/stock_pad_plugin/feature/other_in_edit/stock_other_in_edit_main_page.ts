/*
 * Builds the edit page by handing the order kind to the shared page factory.
 */
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { OtherInConvert } from './other_in_convert';

export const StockOtherInEditMainPage = orderEditPage(OtherInConvert);
