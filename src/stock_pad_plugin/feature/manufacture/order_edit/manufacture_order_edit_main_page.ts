/*
 * The page that makes or changes orders as ManufactureConvert describes.
 */
import { orderEditPage } from '../../../common/widget/stock_receipt/edit_main';
import { ManufactureConvert } from './manufacture_convert';

export const ManufactureOrderEditMainPage = orderEditPage(ManufactureConvert);
