import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { SaleReturnInConvert } from './convert';

export const SaleReturnInOrderEditPage = orderEditPage(SaleReturnInConvert);
