import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { PurchaseInConvert } from './convert';

export const PurchaseInEditMainPage = orderEditPage(PurchaseInConvert);
