/*
 * Ties the rules of purchase receipts to the shared order editor.
 */
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { PurchaseInConvert } from './purchase_in_convert';

export const PurchaseInEditMainPage = orderEditPage(PurchaseInConvert);
