import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { OtherInConvert } from './convert';

export const StockOtherInEditMainPage = orderEditPage(OtherInConvert);
