import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { OtherOutConvert } from './convert';

export const StockotherOutEditMainPage = orderEditPage(OtherOutConvert);
