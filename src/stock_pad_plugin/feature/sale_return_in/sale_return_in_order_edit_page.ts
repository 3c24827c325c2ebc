/*
 * Makes the editor page for returned goods out of SaleReturnInConvert.
 */
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { SaleReturnInConvert } from './sale_return_in_convert';

export const SaleReturnInOrderEditPage = orderEditPage(SaleReturnInConvert);
